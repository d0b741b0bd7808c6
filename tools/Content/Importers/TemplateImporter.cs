using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>Objects saved as files: templates/ui/mainmenu/coinlackui.xml is found as "UI/MainMenu/CoinLackUI.prefab".</summary>
public sealed class TemplateImporter() : MarkupImporter<Template>(Root, "template", ".prefab")
{
    const string Root = "templates";

    static readonly Dictionary<Type, (NameKind Kind, Func<string, string> Path)> references = new()
    {
        [typeof(Sprite)] = (NameKind.Sprite, AssetPath.OfSprite),
        [typeof(Texture)] = (NameKind.Texture, AssetPath.Picture),
        [typeof(AnimationClip[])] = (NameKind.Clip, AssetPath.Clip),
    };

    readonly Stack<ContentFile> around = [];

    protected override MarkupReader<Template> Open(ContentFile file, ContentTree content, ISet<string> needs) => new TemplateReader(file.Name, path =>
    {
        var included = content.Below(Root, ".xml").FirstOrDefault(other => other.PathIn(Root).Equals(path, StringComparison.OrdinalIgnoreCase));
        if (included == null || included == file || around.Contains(included))
            return null;
        needs.Add(AssetPath.Template(path));
        around.Push(file);
        var template = Read(included, content, needs, new());
        around.Pop();
        return template;
    });

    protected override void Check(ContentFile file, Template asset, Catalogue catalogue, ISet<string> needs)
    {
        catalogue.Add(NameKind.Template, file.PathIn(Root));
        foreach (var named in asset.Assets)
            if (references.TryGetValue(named.Type, out var reference))
                foreach (var name in named.Type.IsArray ? named.Name.Split(' ') : [named.Name])
                {
                    catalogue.Refer(reference.Kind, name, file, file.LineOf(named.Name));
                    needs.Add(reference.Path(name));
                }
    }
}
