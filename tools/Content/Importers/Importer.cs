namespace Zoqa.Content.Importers;

/// <summary>One class for each kind of content: says which bundles the authored files become.</summary>
public abstract class Importer
{
    /// <summary>Also enters into the catalogue what others may refer to. Leaves the work to <see cref="BundlePlan.Make"/>.</summary>
    public abstract IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems);
}
