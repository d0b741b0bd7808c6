using Zoqa.Engine.Assets;

namespace Zoqa.Gallery;

/// <summary>Opens the game's tables for pages that need them, unless they are open already.</summary>
static class ShopTables
{
    public static void Open() => ConfigRead.Source ??= BundleStore.Content.Open("data/config.bundle")!.Load<TextAsset>;
}
