using Zoqa.Engine.Assets;

namespace Zoqa.Gallery;

/// <summary>All drinks that there are pictures of.</summary>
static class DrinkPictures
{
    const string Folder = "textures/milkteares/", Ending = ".png" + AssetPath.BundleSuffix;

    public static IReadOnlyList<string> Names => field ??=
        [.. BundleStore.Content.Manifest.Bundles.Select(bundle => bundle.Name).Where(name => name.StartsWith(Folder)).Select(name => name[Folder.Length..^Ending.Length])];

    /// <summary>"strawberry-cloud" is called "Strawberry Cloud".</summary>
    public static string TitleOf(string picture) =>
        string.Join(' ', picture.Split('-').Select(word => char.ToUpperInvariant(word[0]) + word[1..]));
}
