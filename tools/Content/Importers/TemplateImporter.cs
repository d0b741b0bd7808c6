using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>Objects saved as files: templates/ui/mainmenu/coinlackui.xml is found as "UI/MainMenu/CoinLackUI.prefab".</summary>
public sealed class TemplateImporter() : MarkupImporter(Root, "template", ".prefab")
{
    const string Root = "templates";

    protected override void Check(ContentFile file, ContentTree content, Catalogue catalogue, ISet<string> needs, Problems problems)
    {
        catalogue.Add(NameKind.Template, file.PathIn(Root));
        foreach (var asset in Read(file, [], content, needs, problems).Assets.Where(asset => asset.Type == typeof(Sprite)))
        {
            catalogue.Refer(NameKind.Sprite, asset.Name, file, file.LineOf($"\"{asset.Name}\""));
            needs.Add(asset.Name.StartsWith(AssetPath.TextureFolder, StringComparison.OrdinalIgnoreCase)
                ? asset.Name + ".png"
                : AssetPath.Atlas(asset.Name[..Math.Max(asset.Name.LastIndexOf('/'), 0)]));
        }
    }

    /// <param name="around">The templates that include this one.</param>
    static Template Read(ContentFile file, ContentFile[] around, ContentTree content, ISet<string> needs, Problems problems)
    {
        var reader = new TemplateReader(file.Name, path =>
        {
            var included = content.Below(Root, ".xml").FirstOrDefault(other => other.PathIn(Root).Equals(path, StringComparison.OrdinalIgnoreCase));
            if (included == null || included == file || around.Contains(included))
                return null;
            needs.Add(AssetPath.Template(path));
            return Read(included, [.. around, file], content, needs, new());
        });
        var template = reader.Read(file.Text);
        foreach (var (line, message) in reader.Problems)
            problems.Add(file.Path, line, message);
        return template;
    }
}
