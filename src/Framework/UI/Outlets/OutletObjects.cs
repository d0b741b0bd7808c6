/*
 * Reads the outlet's name table once, on construction, and answers lookups from it; with a
 * UIOutlet, objects added or renamed later are not found.
 */
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Finds objects by their names below any object that has an <see cref="IUIoutlet"/>.</summary>
public sealed class OutletObjects
{
    string owner = "";
    IReadOnlyDictionary<string, GameObject> objects = new Dictionary<string, GameObject>();

    /// <summary>
    /// Without an object or outlet the table stays empty, so each lookup logs a warning and returns
    /// null.
    /// </summary>
    public OutletObjects(GameObject? gameObject)
    {
        if (!gameObject.Exists())
            return;
        if (gameObject.GetComponent<IUIoutlet>() is { } outlet)
        {
            owner = gameObject.Name;
            objects = outlet.OutletInfos;
        }
        else
            CLog.Warning($"[{gameObject.Name}]对象未挂载Outlet组件");
    }

    public GameObject? GetGameObject(string name)
    {
        if (objects.TryGetValue(name, out var found))
            return found;
        CLog.Warning($"在[{owner}]未找到GameObject对象,请在UIOutlet中设置:{name}");
        return null;
    }

    public T? GetComponen<T>(string name) where T : class => GetGameObject(name)?.GetComponent<T>();

    /// <summary>
    /// Drops the references without destroying the objects; later lookups find nothing.
    /// </summary>
    public void Dispose()
    {
        owner = "";
        objects = new Dictionary<string, GameObject>();
    }
}
