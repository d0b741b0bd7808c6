namespace Zoqa.Content.Importers;

/// <summary>Imports the files in "data" unchanged. The game loads data/Config/ABMapping.json as "Config/ABMapping".</summary>
public sealed class DataImporter : Importer
{
    const string Root = "data";

    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems) =>
        content.Below(Root).Select(file => new BundlePlan(file.PathIn(Root), [file], _ => [("text", file.Name, file.Bytes)]));
}
