using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>When the app store delivers a pack of assets: with the program, right after it, or on request.</summary>
public enum GPAssetPackType { Disable, InstallTime, FastFollow, Ondemand }

/// <summary>The files of a pack of assets in its own folder.</summary>
public class PatchManifestReader(string text, string basePath, GPAssetPackType packType)
{
    readonly PatchManifest manifest = new(text);

    bool IsInApp => packType == GPAssetPackType.InstallTime;

    /// <summary>Whether a file exists and is undamaged.</summary>
    public bool CheckContentIntegrity(string name)
    {
        if (!manifest.TryGetValue(name, out var element) || !File.Exists(PathOf(element)))
            return false;
        var md5 = MD5Utils.MD5File(PathOf(element), out var size);
        return md5 == element.MD5 && (ulong)size == element.Size;
    }

    public BundleAssetInfo GetAssetBundleInfo(string bundleName) => Find(bundleName) is { } element
        ? new(bundleName, PathOf(element), "", element.Version, manifest.IsEncrypAB, element.ObfuscatorName, manifest.RandomSeed, IsInApp)
        : new(bundleName, "");

    public RawAssetInfo GetRawAssetInfo(string assetName) => Find(assetName) is { } element
        ? new(assetName, PathOf(element), "", element.Version, IsInApp)
        : new(assetName, "");

    public bool CheckHaveLocalAsset(string bundleName) => manifest.ContainsByBundleName(bundleName);

    string PathOf(PatchElement element) => Path.Combine(basePath, element.ObfuscatorName);

    PatchElement? Find(string name)
    {
        if (!manifest.TryGetValue(name, out var element))
            CLog.Warning("Not found element in patch manifest : " + name);
        return element;
    }
}

/// <summary>The files that were installed with the program.</summary>
public sealed class CachePatchManifestReader(string text) : PatchManifestReader(text, BundleStore.Content.Folder, GPAssetPackType.InstallTime);
