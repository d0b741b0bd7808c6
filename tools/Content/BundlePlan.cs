using Zoqa.Engine.Assets;

namespace Zoqa.Content;

/// <summary>Describes a bundle and how to build it.</summary>
/// <param name="Path">The path by which the game loads it, such as "UIAtlas/ui.spriteatlas".</param>
/// <param name="Inputs">All files that the result depends on.</param>
/// <param name="Make">Builds the assets, and reports errors. Runs on any thread, and only if something has changed.</param>
public sealed record BundlePlan(string Path, IReadOnlyList<ContentFile> Inputs, Func<Problems, IReadOnlyList<StoredAsset>> Make)
{
    /// <summary>Paths of the bundles that its assets refer to.</summary>
    public IReadOnlyList<string> Needs { get; init; } = [];

    /// <summary>Anything else that the result depends on, besides the content of the input files.</summary>
    public string Recipe { get; init; } = "";

    public string Name => AssetPath.Bundle(Path);
}
