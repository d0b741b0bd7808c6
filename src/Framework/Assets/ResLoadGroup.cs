namespace GameFrame;

/// <summary>Loads several assets and reports the progress.</summary>
/// <param name="onProgress">Called with the progress whenever an asset has been loaded.</param>
public sealed class ResLoadGroup(Action<float>? onProgress = null)
{
    readonly Dictionary<string, ResourcesInfo> loads = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The requests by the paths of their assets.</summary>
    public IReadOnlyDictionary<string, ResourcesInfo> LoadDict => loads;

    public void AddResLoad(string assetName)
    {
        if (!loads.ContainsKey(assetName))
            loads.Add(assetName, GameFrameEntry.GetModule<ResourcesModule>().LoadAsset(assetName, _ => onProgress?.Invoke(Progress)));
    }

    /// <summary>Task that ends when all assets that have been requested so far are loaded.</summary>
    public Task WaiteComplete() => Task.WhenAll(loads.Values.Select(static load => load.Loading));

    float Progress => (float)loads.Values.Count(static load => load.isReady) / loads.Count;
}
