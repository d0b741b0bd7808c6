using Zoqa.Engine;

namespace GameFrame;

/// <summary>Handle for an asset that is loading or loaded. The caller who has requested it must release it.</summary>
public sealed class AssetHandle
{
    readonly ResourcesInfo info;

    internal AssetHandle(ResourcesInfo info, object[] args)
    {
        this.info = info;
        Args = args;
        Task = Wait();
    }

    /// <summary>Arguments that the caller passed with the request.</summary>
    public object[] Args { get; }

    /// <summary>Task that ends when the asset is loaded or loading has failed.</summary>
    public Task<AssetHandle> Task { get; }

    public bool IsDone => info.isReady;

    /// <summary>The asset; null while it is loading, and if that has failed.</summary>
    public object? mainObject => info.mainObject;

    /// <summary>
    /// All assets of the bundle, including <see cref="mainObject"/>. Empty while it is loading, and if that has failed.
    /// </summary>
    public IReadOnlyList<object> AllAssets => info.MyAssetBundle?.LoadAll() ?? [];

    /// <summary>Calls back once when loading has ended: immediately if it already has.</summary>
    public void OnCompleted(Action<AssetHandle>? callback) => Task.Then(callback);

    public GameObject? Instantiate() => info.Instantiate();

    public void Release() => GameFrameEntry.GetModule<ResourcesModule>().UnloadUnusedBundle(info);

    async Task<AssetHandle> Wait()
    {
        await info.Loading;
        return this;
    }
}
