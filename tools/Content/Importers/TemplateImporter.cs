using GameFrame;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>Objects saved as files: templates/ui/mainmenu/coinlackui.xml is found as "UI/MainMenu/CoinLackUI.prefab".</summary>
public sealed class TemplateImporter() : MarkupImporter<Template>(Root, "template", ".prefab", NameKind.Template)
{
    const string Root = "templates";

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

    protected override IEnumerable<AssetName> AssetsOf(Template template) => template.Assets;

    protected override IEnumerable<string> TextsOf(Template template) => template.ValuesOf<UILangText>(nameof(UILangText.Key)).Cast<string>();
}
