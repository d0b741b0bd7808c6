using System.Xml.Linq;
using Zoqa.Content.Art;
using Zoqa.Engine.Assets;

namespace Zoqa.Content.Importers;

/// <summary>Imports large pictures, each as a separate texture: the drawings in "textures", and the drinks.</summary>
public sealed class TextureImporter : Importer
{
    const string Root = "textures";
    const string DrinkFolder = "MilkTeaRes";
    const string Landmark = "class=\"landmark\"", Bare = "-bare";

    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        var drawn = content.Below(Root, ".svg").SelectMany(Draw);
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

    /// <summary>
    /// Lists the pictures of a drawing. A view with a landmark is also built without it, for screens that show the landmark
    /// larger in front, or something else in its place.
    /// </summary>
    static IEnumerable<(string Path, Picture Picture, IReadOnlyList<ContentFile> Inputs)> Draw(ContentFile file)
    {
        yield return (file.PathIn(Root), Picture.Of(file), [file]);
        if (file.LineOf(Landmark) > 0)
            yield return (file.PathIn(Root) + Bare, new(file.Name + Bare, file.Path, () => WithoutLandmark(file.Text)), [file]);
    }

    static string WithoutLandmark(string svg)
    {
        var drawing = XDocument.Parse(svg);
        drawing.Descendants().Where(static part => part.Attribute("class")?.ToString() == Landmark).Remove();
        return drawing.ToString();
    }
}
