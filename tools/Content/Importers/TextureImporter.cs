using Zoqa.Content.Art;
using Zoqa.Engine.Assets;

namespace Zoqa.Content.Importers;

/// <summary>Drawings below "textures", and the drinks, become pictures for themselves, found by their path.</summary>
public sealed class TextureImporter : Importer
{
    const string Root = "textures";
    const string DrinkFolder = "MilkTeaRes";

    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        var drawn = content.Below(Root, ".svg").Select(file => (Path: file.PathIn(Root), Picture: Picture.Of(file), Inputs: (IReadOnlyList<ContentFile>)[file]));
        var kit = new DrinkKit();
        IReadOnlyList<ContentFile> parts = [.. kit.Inputs(content)];
        var drinks = kit.Pictures(content, problems).Select(picture => (Path: $"{DrinkFolder}/{picture.Name}", Picture: picture, Inputs: parts));
        foreach (var (path, picture, inputs) in drawn.Concat(drinks))
        {
            catalogue.Add(NameKind.Texture, path);
            catalogue.Add(NameKind.Sprite, AssetPath.TextureFolder + path);
            yield return new(AssetPath.Picture(path), inputs, problems => AtlasMaker.MakeTexture(picture, problems));
        }
    }
}
