using System.Text.Json.Serialization;
using GameFrame;
using Zoqa.Engine.Assets;

namespace Zoqa.Content;

/// <summary>The assets that are left out of a release for a platform.</summary>
/// <param name="assetPath">Paths of assets, or of whole folders if they end with "/".</param>
sealed record RemoveABRecordAssetData(
    [property: JsonConverter(typeof(JsonStringEnumConverter<EReleasePlatform>))] EReleasePlatform releasePlatform, string[] assetPath)
{
    public bool Names(string bundle) => assetPath.Any(path => path.EndsWith('/')
        ? bundle.StartsWith(path, StringComparison.OrdinalIgnoreCase)
        : bundle == AssetPath.Bundle(path));
}

static class RemoveABRecordAsset
{
    /// <summary>The name of the list in the content folder.</summary>
    const string ResPath = "RemoveABRecordAsset.json";

    public static IEnumerable<string> Filter(IEnumerable<string> bundles, string contentFolder, EReleasePlatform platform)
    {
        var removed = GameFrame.Json.ToObject<RemoveABRecordAssetData[]>(FileManager.ReadFileText(Path.Combine(contentFolder, ResPath))) ?? [];
        return bundles.Where(bundle => !removed.Any(data => data.releasePlatform == platform && data.Names(bundle)));
    }
}
