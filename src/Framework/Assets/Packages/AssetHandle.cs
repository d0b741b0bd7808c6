using Zoqa.Engine;

namespace GameFrame;

/// <summary>A load from the package, under way or ended. Whoever asked for it releases it.</summary>
public sealed class AssetHandle
{
    readonly ResourcesInfo info;

    internal AssetHandle(ResourcesInfo info, object[] args)
    {
        (this.info, Args) = (info, args);
        Task = Wait();
    }

    /// <summary>What the caller passed with the load.</summary>
    public object[] Args { get; }

    /// <summary>Ends with the load, well or badly.</summary>
    public Task<AssetHandle> Task { get; }

    public bool IsDone => info.isReady;

    /// <summary>Null while the load is under way and when it failed.</summary>
    public object? mainObject => info.mainObject;

    /// <summary>The main object and all others of its bundle; none while the load is under way and when it failed.</summary>
    public IReadOnlyList<object> AllAssets => info.MyAssetBundle?.LoadAll() ?? [];

    /// <summary>Calls back once when the load ends: within this call if it has.</summary>
    public void OnCompleted(Action<AssetHandle>? callback) => Task.Answer(callback);

    public GameObject? Instantiate() => info.Instantiate();

    public void Release() => GameFrameEntry.GetModule<ResourcesModule>().UnloadUnusedBundle(info);

    async Task<AssetHandle> Wait()
    {
        await info.Loading;
        return this;
    }
}
