/*
 * Reads each template once and checks those that no other includes. Plan passes on the plans of
 * the base class, then runs TemplateChecks over the templates that Read has cached; as an
 * iterator, it gets there only if the caller takes all plans. For an included template, the
 * callback in Open calls Read again, which adds the needs of the part to those of the template
 * around it.
 */
using GameFrame;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>Imports templates. The game loads templates/ui/mainmenu/coinlackui.xml as "UI/MainMenu/CoinLackUI.prefab".</summary>
public sealed class TemplateImporter() : MarkupImporter<Template>(Root, "template", ".prefab", NameKind.Template)
{
    const string Root = "templates";

    readonly Dictionary<ContentFile, Entry> known = [];
    /// <summary>
    /// A file that is still being read is not included again, which ends circles of includes.
    /// </summary>
    readonly HashSet<ContentFile> reading = [], included = [];

    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        foreach (var plan in base.Plan(content, catalogue, problems))
            yield return plan;
        // Templates that others include are only checked there, because they may refer to objects around them.
        var checks = new TemplateChecks(content, problems);
        foreach (var (file, entry) in known.Where(entry => !included.Contains(entry.Key)))
            checks.Run(file, entry.Template);
    }

    protected override Template Read(ContentFile file, ContentTree content, ISet<string> needs, Problems problems)
    {
        if (!known.TryGetValue(file, out var entry))
        {
            reading.Add(file);
            // Collected apart from the caller's, so that the cached entry can repeat them for each
            // later caller.
            var ownNeeds = new HashSet<string>();
            var ownProblems = new Problems();
            known.Add(file, entry = new(base.Read(file, content, ownNeeds, ownProblems), ownNeeds, ownProblems));
            reading.Remove(file);
        }
        needs.UnionWith(entry.Needs);
        problems.Add(entry.Problems);
        return entry.Template;
    }

    protected override MarkupReader<Template> Open(ContentFile file, ContentTree content, ISet<string> needs) => new TemplateReader(file.Path, path =>
    {
        var part = content.Below(Root, ".xml").FirstOrDefault(other => other.PathIn(Root).Equals(path, StringComparison.OrdinalIgnoreCase));
        if (part == null || reading.Contains(part))
            return null;
        included.Add(part);
        needs.Add(AssetPath.Template(path));
        // The part's problems are dropped here, but its entry keeps them for other calls of Read.
        return Read(part, content, needs, new());
    });

    protected override IEnumerable<AssetName> AssetsOf(Template template) => template.Assets;

    protected override IEnumerable<string> TextsOf(Template template) =>
        template.Parts<UILangText>().Select(static part => part[nameof(UILangText.Key)]).OfType<string>();

    /// <summary>A template that was already read.</summary>
    /// <param name="Needs">Paths of the bundles that it refers to.</param>
    sealed record Entry(Template Template, HashSet<string> Needs, Problems Problems);
}
