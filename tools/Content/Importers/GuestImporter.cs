using System.Text;
using Zoqa.Board;
using Zoqa.Content.Art;

namespace Zoqa.Content.Importers;

/// <summary>Tells the game where the heads of its guests are: hats, ears and small people differ.</summary>
public sealed class GuestImporter : Importer
{
    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        var kit = new CustomerKit();
        ContentFile[] inputs = [.. kit.Inputs(content)];
        if (inputs.Length > 0)
            yield return new(nameof(CharacterInfoSO), inputs, problems =>
                [("text", nameof(CharacterInfoSO), Encoding.UTF8.GetBytes(GameFrame.Json.ToJson(kit.Places(content, problems))))]);
    }
}
