using Zoqa.Engine;

namespace GameFrame;

/// <summary>The game's scene objects by the path of their template: used ones first, new ones when none is free.</summary>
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

    /// <summary>Calls back within the call when an object is free or its template is loaded; with null when there is no template.</summary>
    public void Spawn(string assetName, Action<GameObject?>? callback)
    {
        if (pool.Spawn(assetName) is not { } free)
            Make(assetName).Answer(callback);
        else if (callback != null)
            Safely.Call(callback, free.Instance, static (callback, instance) => callback(instance));
    }

    /// <inheritdoc cref="Spawn(string, Action{GameObject?}?)"/>
    public async Task<GameObject?> Spawn(string assetName) => pool.Spawn(assetName)?.Instance ?? await Make(assetName);

    /// <summary>Switches the object off and keeps it for the next who asks; he gets it where it was.</summary>
    public void UnSpawn(GameObject? instance) => pool.Unspawn(instance.Exists() ? instance : throw new GameFrameException("Target is invalid."));

    async Task<GameObject?> Make(string assetName)
    {
        var instance = await GameFrameEntry.GetModule<AssetbundleModule>().LoadPrefab(assetName);
        if (instance != null)
            pool.Register(new(assetName, instance, parking), spawned: true);
        return instance;
    }
}
