using Zoqa.Engine;

namespace GameFrame;

/// <summary>Scene objects by the path of their template: used ones first, new ones when none is free.</summary>
public sealed class NormalPool
{
    ObjectPool<UIFormInstanceObject>? pool;
    Transform? root;

    /// <param name="capacity">Beyond this many, free objects go at once.</param>
    /// <param name="time">Seconds after which a free object goes.</param>
    /// <param name="root">Where free objects wait.</param>
    public void CreateObjectPool(string name, int capacity, float time, Transform root)
    {
        pool = GameFrameEntry.GetModule<ObjectPoolManager>().CreateSingleSpawnObjectPool<UIFormInstanceObject>(name, capacity, time);
        this.root = root;
    }

    /// <summary>Calls back within the call when an object is free or its template is loaded; with null when there is no template.</summary>
    public void Spawn(string assetName, Action<GameObject?>? callback)
    {
        if (pool?.Spawn(assetName) is { } free)
            callback?.Invoke(free.Instance);
        else
            Make(assetName).Answer(callback);
    }

    /// <inheritdoc cref="Spawn(string, Action{GameObject?}?)"/>
    public async Task<GameObject?> Spawn(string assetName) => pool?.Spawn(assetName)?.Instance ?? await Make(assetName);

    /// <summary>Switches the object off and keeps it for the next who asks.</summary>
    public void UnSpawn(GameObject? instance)
    {
        if (instance.Exists())
            pool?.Unspawn(instance);
    }

    /// <summary>Destroys all objects, also those in use.</summary>
    public void DestroyObjectPool()
    {
        if (pool != null)
            GameFrameEntry.GetModule<ObjectPoolManager>().DestroyObjectPool(pool);
        pool = null;
    }

    async Task<GameObject?> Make(string assetName)
    {
        var instance = await GameFrameEntry.GetModule<AssetbundleModule>().LoadPrefab(assetName);
        if (instance != null)
            pool?.Register(new(assetName, instance, root), spawned: true);
        return instance;
    }
}
