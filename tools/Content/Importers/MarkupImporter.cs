using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>XML files of one folder, each an asset. The reader that the game uses says what is wrong with them.</summary>
/// <param name="kind">The kind of asset in the bundle.</param>
/// <param name="suffix">Ends the path by which the game asks for it.</param>
/// <param name="name">What others refer to it as.</param>
public abstract class MarkupImporter<T>(string root, string kind, string suffix, NameKind name) : Importer where T : class
{
    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        foreach (var file in content.Below(root, ".xml"))
        {
            var needs = new HashSet<string>();
            catalogue.Add(name, file.PathIn(root));
            var asset = Read(file, content, needs, problems);
            AssetReferences.Follow(AssetsOf(asset), file, catalogue, needs);
            foreach (var key in TextsOf(asset))
                catalogue.Refer(NameKind.Text, key, file, file.LineOf($"\"{key}\""));
            yield return new(file.PathIn(root) + suffix, [file], _ => [(kind, file.Name, file.Bytes)]) { Needs = [.. needs] };
        }
    }

    /// <param name="needs">Takes the paths of the bundles that the asset refers to.</param>
    protected abstract MarkupReader<T> Open(ContentFile file, ContentTree content, ISet<string> needs);

    /// <summary>Everything that it names outside itself.</summary>
    protected abstract IEnumerable<AssetName> AssetsOf(T asset);

    /// <summary>The keys of the texts that it shows.</summary>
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
