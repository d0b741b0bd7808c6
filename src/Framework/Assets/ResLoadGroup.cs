namespace GameFrame;

/// <summary>Loads several assets and tells how far it has got.</summary>
/// <param name="onProgress">Called with the part that is done, whenever an asset arrives.</param>
public sealed class ResLoadGroup(Action<float>? onProgress = null)
{
    readonly Dictionary<string, ResourcesInfo> loads = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The loads by the paths of their assets.</summary>
    public IReadOnlyDictionary<string, ResourcesInfo> LoadDict => loads;

    public void AddResLoad(string assetName)
    {
        if (!loads.ContainsKey(assetName))
            loads.Add(assetName, GameFrameEntry.GetModule<ResourcesModule>().LoadAsset(assetName, _ => onProgress?.Invoke(Progress)));
    }

    /// <summary>Ends when everything is there that was asked for by then.</summary>
    public Task WaiteComplete() => Task.WhenAll(loads.Values.Select(static load => load.Loading));

    float Progress => (float)loads.Values.Count(static load => load.isReady) / loads.Count;
}
