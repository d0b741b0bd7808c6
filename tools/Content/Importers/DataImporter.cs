namespace Zoqa.Content.Importers;

/// <summary>Files below "data" go into bundles as they are: data/Config/Words.json is found as "Config/Words".</summary>
public sealed class DataImporter : Importer
{
    const string Root = "data";

    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems) =>
        content.Below(Root).Select(file => new BundlePlan(file.PathIn(Root), [file], _ => [("text", file.Name, file.Bytes)]));
}
