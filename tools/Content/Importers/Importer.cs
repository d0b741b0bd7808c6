namespace Zoqa.Content.Importers;

/// <summary>Imports one kind of content. Each subclass decides which bundles its files become.</summary>
public abstract class Importer
{
    /// <summary>Lists the bundles, and adds names to the catalogue. <see cref="BundlePlan.Make"/> builds them later.</summary>
    public abstract IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems);
}
