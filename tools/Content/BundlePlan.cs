using Zoqa.Engine.Assets;

namespace Zoqa.Content;

/// <summary>A bundle to be: what goes in, and how it is made when any of that has changed.</summary>
/// <param name="Path">The path by which the game asks for it, such as "UIAtlas/ui.spriteatlas".</param>
/// <param name="Inputs">Every file that the result depends on.</param>
/// <param name="Make">Runs on any thread; whatever is wrong goes to the problems.</param>
public sealed record BundlePlan(string Path, IReadOnlyList<ContentFile> Inputs, Func<Problems, IReadOnlyList<StoredAsset>> Make)
{
    /// <summary>Paths of the bundles that its assets refer to.</summary>
    public IReadOnlyList<string> Needs { get; init; } = [];

    /// <summary>What the result depends on beside the contents of its inputs.</summary>
    public string Recipe { get; init; } = "";

    public string Name => AssetPath.Bundle(Path);
}
