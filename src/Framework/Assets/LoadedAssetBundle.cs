using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>An open bundle, and how many still need it.</summary>
public sealed class LoadedAssetBundle(string name, Bundle bundle)
{
    public string m_assetBundleName => name;

    public Bundle m_AssetBundle => bundle;

    public int m_ReferencedCount { get; internal set; }

    /// <summary>Seconds of game time until it closes, counted while nobody needs it.</summary>
    public float m_retrieveStartTime { get; internal set; }

    /// <summary>When it was opened, on the game's clock.</summary>
    public double m_SpawnTime { get; } = Time.RealNow;

    /// <summary>The bundles that its assets refer to; null until somebody asked for this one by itself.</summary>
    internal IReadOnlyList<LoadedAssetBundle>? Dependencies { get; set; }
}
