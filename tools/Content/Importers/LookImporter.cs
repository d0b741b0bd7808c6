/*
 * Plans one bundle for each ".look" file, which holds the bytes of the file unchanged, and
 * registers its path as a name that others can refer to.
 */
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>
/// Imports looks that several objects share. The game loads looks/words/gold.look as "Materials/words/gold.mat".
/// </summary>
public sealed class LookImporter : Importer
{
    const string Root = "looks";

    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        foreach (var file in content.Below(Root, ".look"))
        {
            catalogue.Add(NameKind.Look, file.PathIn(Root));
            try
            {
                // The result is dropped: parsing only serves to report a malformed look during
                // planning, and the bundle is planned even then.
                Values.Read(typeof(Look), file.Text.Trim());
            }
            catch (FormatException error)
            {
                problems.Add(file.Path, 1, error.Message);
            }
            yield return new(AssetPath.Look(file.PathIn(Root)), [file], _ => [("look", file.Name, file.Bytes)]);
        }
    }
}
