using Zoqa.Engine.UI;

namespace Zoqa.Christmas;

/// <summary>A possible reward in a sock, with its chance.</summary>
public sealed class ChristmasSignRatioItem : BaseItem
{
    /// <summary>Hides the line below the row. Call it for the last row.</summary>
    public void HideLine() => Get("imgLine").SetActive(false);

    public void Show(RewardData reward, int percent)
    {
        var kind = ItemhControl.I.GetItemType(reward.itemId);
        Get<Text>("texRatioDesc").Value = $"{percent}%";
        Get("reward").SetActive(kind != ItemhType.SkinTitle);
        Get("objTitle").ShowTitle(kind == ItemhType.SkinTitle ? reward.itemId : 0);
        if (kind == ItemhType.SkinTitle)
            return;
        Get<Image>("imgItemIcon").SetItemIcon(reward.itemId);
        Get<Text>("texItemNumDesc").Value = kind == ItemhType.SkinHeadFrame
            ? LangConfigHelper.ChristmasSignUI_flg5
            : ItemPictures.NameAndCount(reward.itemId, reward.itemCount);
    }
}
