using Zoqa.Engine.Assets;

namespace Zoqa.Gallery;

/// <summary>Finds the drinks that have an image.</summary>
static class DrinkPictures
{
    const string Folder = "textures/milkteares/", Ending = ".png" + AssetPath.BundleSuffix;

    /// <summary>Names of the images, such as "strawberry-cloud".</summary>
    public static IReadOnlyList<string> Names => field ??=
    [
        .. BundleStore.Content.Manifest.Bundles.Select(static bundle => bundle.Name)
            .Where(static name => name.StartsWith(Folder))
            .Select(static name => name[Folder.Length..^Ending.Length]),
    ];

    /// <summary>Title of a drink: "Strawberry Cloud" for the image "strawberry-cloud".</summary>
    public static string TitleOf(string picture) =>
        string.Join(' ', picture.Split('-').Select(word => char.ToUpperInvariant(word[0]) + word[1..]));
}
