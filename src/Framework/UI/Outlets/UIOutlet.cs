using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Belongs on the root of a screen or cell, and finds all objects below it by their names. If several objects have the same name,
/// the first one counts. Objects below another outlet belong to that one.
/// </summary>
public sealed class UIOutlet : Component, IUIoutlet
{
    public GameObject MgameObject => GameObject;

    /// <summary>All objects by their names. They are searched again on each access.</summary>
    public IReadOnlyDictionary<string, GameObject> OutletInfos => NamesBelow(GameObject);

    internal static Dictionary<string, GameObject> NamesBelow(GameObject root)
    {
        var names = new Dictionary<string, GameObject>();
        Add(root.Transform, names);
        return names;
    }

    static void Add(Transform parent, Dictionary<string, GameObject> names)
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            var child = parent.GetChild(i).GameObject;
            if (child.IsDestroyed)
                continue;
            names.TryAdd(child.Name, child);
            if (child.GetComponent<IUIoutlet>() == null)
                Add(child.Transform, names);
        }
    }
}
