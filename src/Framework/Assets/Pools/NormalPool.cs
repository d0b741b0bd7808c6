using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Pool for scene objects, which are requested by the path of their template. Creates a new object if none is free.
/// </summary>
public sealed class NormalPool
{
    const int Capacity = 1000;
    const float SecondsToKeep = 10;

    readonly ObjectPool<UIFormInstanceObject> pool;
    readonly Transform parking;

    internal NormalPool(ObjectPoolManager manager)
    {
        pool = manager.CreateSingleSpawnObjectPool<UIFormInstanceObject>(nameof(NormalPool), Capacity, SecondsToKeep);
        var place = new GameObject(nameof(NormalPool));
        place.KeepAcrossScenes();
        place.SetActive(false);
        parking = place.Transform;
    }

    /// <summary>
    /// Requests an object. Calls back immediately if one is free or the template is loaded, otherwise later. The callback
    /// receives null if there is no such template.
    /// </summary>
    public void Spawn(string assetName, Action<GameObject?>? callback)
    {
        if (pool.Spawn(assetName) is not { } free)
            Make(assetName).Then(callback);
        else if (callback != null)
            Safely.Call(callback, free.Instance, static (callback, instance) => callback(instance));
    }

    /// <inheritdoc cref="Spawn(string, Action{GameObject?}?)"/>
    public async Task<GameObject?> Spawn(string assetName) => pool.Spawn(assetName)?.Instance ?? await Make(assetName);

    /// <summary>
    /// Deactivates an object and keeps it for the next request, which will get it with its current parent and position.
    /// </summary>
    public void UnSpawn(GameObject? instance) => pool.Unspawn(instance.Exists() ? instance : throw new GameFrameException("Target is invalid."));

    async Task<GameObject?> Make(string assetName)
    {
        var instance = await GameFrameEntry.GetModule<AssetbundleModule>().LoadPrefab(assetName);
        if (instance != null)
            pool.Register(new(assetName, instance, parking), spawned: true);
        return instance;
    }
}
