using System.Numerics;
using Zoqa.Engine.UI;

namespace Zoqa.Items;

/// <summary>The icon and the count of an item, for lists of rewards and prices.</summary>
public sealed class IconNumItem : BaseItem
{
    Image icon = null!;
    Text text = null!;
    RewardData shown = new(0, 0);

    public void SetData(int item, long count) => Show(item, count, $"×{count}");

    /// <summary>Shows the item with its name.</summary>
    public void SetDataS(int item, long count) => Show(item, count, ItemPictures.NameAndAmount(item, $"{count}"));

    /// <summary>Shows twice the count, with an animation.</summary>
    public void DoubleAni() => text.PopDouble(shown.itemId, shown.itemCount);

    public void SetIconScale(float scale) => icon.Transform.LocalScale = new Vector3(scale);

    public void SetAlpha(float alpha)
    {
        icon.Color = icon.Color.WithAlpha(alpha);
        text.Color = text.Color.WithAlpha(alpha);
    }

    protected override void InitializeComponent()
    {
        icon = Get<Image>("img_icon");
        text = Get<Text>("txt_num");
    }

    void Show(int item, long count, string countText)
    {
        shown = new(item, count);
        if (ItemhControl.I.GetItemType(item) == ItemhType.SkinTitle)
            icon.SetSpriteNew("cj_img_ch", "AchieveUI");
        else
            icon.SetItemIcon(item);
        text.Value = countText;
    }
}
