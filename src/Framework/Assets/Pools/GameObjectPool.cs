using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace GameFrame.ObjectPool;

/// <summary>
/// Pool for objects that are requested by their own name. The one that has been unused for longest is reused first.
/// </summary>
public sealed class GameObjectPool
{
    static GameObjectPool? instance;

    readonly Dictionary<string, Queue<GameObject>> idleByName = [];

    public static GameObjectPool GetInstance() => instance ??= new();

    /// <param name="folder">Folder with the template of this name, such as "gallery/".</param>
    public GameObject GetObj(string name, Vector3 position, string folder = "")
    {
        GameObject? found = null;
        while (!found.Exists() && idleByName.GetValueOrDefault(name)?.TryDequeue(out found) == true) { }
        if (!found.Exists())
        {
            found = BundleStore.Content.Load<Template>(AssetPath.Template(folder + name)).Instantiate();
            found.Name = name;
        }
        found.Transform.Position = position;
        found.SetActive(true);
        return found;
    }

    public void RecycleObj(GameObject used)
    {
        used.SetActive(false);
        if (!idleByName.TryGetValue(used.Name, out var idle))
            idle = idleByName[used.Name] = [];
        if (!idle.Contains(used))
            idle.Enqueue(used);
    }
}
