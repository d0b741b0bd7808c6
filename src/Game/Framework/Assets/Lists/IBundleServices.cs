namespace GameFrame;

/// <summary>Knows where the game's files lie.</summary>
public interface IBundleServices
{
    /// <summary>Whether the file is there as it should be.</summary>
    bool CheckContentIntegrity(string name);

    BundleAssetInfo GetAssetBundleInfo(string bundleName);

    RawAssetInfo GetRawAssetInfo(string assetName);

    bool CheckHaveLocalAsset(string bundleName);
}
