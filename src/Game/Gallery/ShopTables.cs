using Zoqa.Engine.Assets;

namespace Zoqa.Gallery;

/// <summary>The shop's tables, for pages that show what needs them. In the game they are there already.</summary>
static class ShopTables
{
    public static void Open() => ConfigRead.Source ??= BundleStore.Content.Open("data/config.bundle")!.Load<TextAsset>;
}
