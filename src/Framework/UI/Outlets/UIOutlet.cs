using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Stands on the root of a screen or cell and knows everything below by name. Of equal names the first counts. What lies
/// within another outlet belongs to that one.
/// </summary>
public sealed class UIOutlet : Component, IUIoutlet
{
    public GameObject MgameObject => GameObject;

    /// <summary>As things stand now.</summary>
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
