using System.Text;
using Zoqa.Board;
using Zoqa.Content.Art;

namespace Zoqa.Content.Importers;

/// <summary>Stores where the head of each guest is, since guests differ in size, and some wear hats.</summary>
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
