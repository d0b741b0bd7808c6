using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Items;

/// <summary>Shows the icons and names of items.</summary>
public static class ItemPictures
{
    const float DoublingTime = 0.35f, DoublingOvershoot = 5;

    public static void SetItemIcon(this Image image, int item) =>
        image.SetSpriteNew(ItemhControl.I.GetItemIcon(item), ItemhControl.I.GetItemAltName(item));

    /// <summary>Shows the frame of a portrait; 0 for none.</summary>
    public static void ShowFrame(this Image image, int frame)
    {
        image.GameObject.SetActive(frame > 0);
        if (frame > 0)
            image.SetItemIcon(frame);
    }

    /// <summary>Shows an item as the currency of a price, with its small icon.</summary>
    public static void SetPriceIcon(this Image image, int item) => image.SetSpriteNew(ItemhControl.I.GetItemIcon(item), UIAtlas.PublickIcon);

    /// <summary>Shows a title of the player on its plate; 0 for none.</summary>
    public static void ShowTitle(this GameObject plate, int title)
    {
        plate.SetActive(title > 0);
        if (title <= 0)
            return;
        plate.GetComponent<Image>()!.SetItemIcon(title);
        plate.GetComponentInChildren<Text>(includeInactive: true)!.Value = ItemhControl.I.GetItemLangName(title);
    }

    /// <summary>The name and the count of an item. Coins are shortened, as in "Coins ×1.5K".</summary>
    public static string NameAndCount(int item, long count) =>
        NameAndAmount(item, item == ItemHConst.ItemId_Gold ? count.ToBigNumExtension() : $"{count}");

    /// <summary>The name of an item and an amount, as in "Coins ×50".</summary>
    /// <param name="size">Size of the amount in percent.</param>
    public static string NameAndAmount(int item, string amount, int size = 100) =>
        $"{ItemhControl.I.GetItemLangName(item)}<size={size}%> ×{amount}</size>";

    /// <summary>Shows twice the count behind the item's name, with an animation.</summary>
    public static void PopDouble(this Text text, int item, long count) =>
        Tween.Value(0, 100, DoublingTime, size => text.Value = NameAndAmount(item, (count * 2).ToBigNumExtension(), size))
            .Eased(Ease.OutBack, DoublingOvershoot).Unscaled().OwnedBy(text);
}
