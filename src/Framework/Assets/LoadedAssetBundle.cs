using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>Open bundle, with the number of references to it.</summary>
public sealed class LoadedAssetBundle(string name, Bundle bundle)
{
    public string m_assetBundleName => name;

    public Bundle m_AssetBundle => bundle;

    public int m_ReferencedCount { get; internal set; }

    /// <summary>Seconds until the bundle is closed; they only count down while it is unused. The time scale applies.</summary>
    public float m_retrieveStartTime { get; internal set; }

    /// <summary>Time at which the bundle was opened, in seconds since the start.</summary>
    public double m_SpawnTime { get; } = Time.RealNow;

    /// <summary>Dependencies of the bundle. Null if it has only been opened as a dependency itself.</summary>
    internal IReadOnlyList<LoadedAssetBundle>? Dependencies { get; set; }
}
