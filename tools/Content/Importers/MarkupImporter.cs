using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>Imports the XML files of one folder. They are checked with the reader that the game uses.</summary>
/// <param name="kind">The kind of the asset in the bundle, such as "template".</param>
/// <param name="suffix">The end of the path by which the game loads it, such as ".prefab".</param>
/// <param name="name">The kind of name by which other files refer to it.</param>
public abstract class MarkupImporter<T>(string root, string kind, string suffix, NameKind name) : Importer where T : class
{
    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        foreach (var file in content.Below(root, ".xml"))
        {
            var needs = new HashSet<string>();
            catalogue.Add(name, file.PathIn(root));
            var asset = Read(file, content, needs, problems);
            AssetReferences.Add(AssetsOf(asset), file, catalogue, needs);
            foreach (var key in TextsOf(asset))
                if (file.LineOf($"\"{key}\"") is > 0 and var line)
                    catalogue.Refer(NameKind.Text, key, file, line);
            yield return new(file.PathIn(root) + suffix, [file], _ => [(kind, file.Name, file.Bytes)]) { Needs = [.. needs] };
        }
    }

    /// <summary>Creates the reader for a file.</summary>
    /// <param name="needs">Receives the paths of the bundles that the asset refers to.</param>
    protected abstract MarkupReader<T> Open(ContentFile file, ContentTree content, ISet<string> needs);

    /// <summary>The other assets to which this one refers.</summary>
    protected abstract IEnumerable<AssetName> AssetsOf(T asset);

    /// <summary>The keys of the texts that the asset shows.</summary>
    protected virtual IEnumerable<string> TextsOf(T asset) => [];

    protected virtual T Read(ContentFile file, ContentTree content, ISet<string> needs, Problems problems)
    {
        var reader = Open(file, content, needs);
        var asset = reader.Read(file.Text);
        foreach (var (line, message) in reader.Problems)
            problems.Add(file.Path, line, message);
        return asset;
    }
}
