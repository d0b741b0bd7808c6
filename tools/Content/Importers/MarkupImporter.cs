using System.Xml;
using System.Xml.Linq;

namespace Zoqa.Content.Importers;

/// <summary>XML files of one folder, each an asset. A kind that knows more than that they must be well formed derives from it.</summary>
public class MarkupImporter(string root, string kind, string extension) : Importer
{
    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        foreach (var file in content.Below(root, ".xml"))
        {
            var needs = new HashSet<string>();
            Check(file, content, catalogue, needs, problems);
            yield return new(file.PathIn(root) + extension, [file], _ => [new(kind, file.Name, file.Bytes)]) { Needs = [.. needs] };
        }
    }

    /// <summary>Reports what is wrong, refers to what it names, and adds the paths of the bundles that it needs.</summary>
    protected virtual void Check(ContentFile file, ContentTree content, Catalogue catalogue, ISet<string> needs, Problems problems)
    {
        try
        {
            XDocument.Parse(file.Text);
        }
        catch (XmlException error)
        {
            problems.Add(file.Path, error.LineNumber, error.Message);
        }
    }
}
