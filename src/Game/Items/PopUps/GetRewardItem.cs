using System.Numerics;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Items;

/// <summary>An item that the player gets, on a coloured plate.</summary>
public sealed class GetRewardItem(RewardData reward) : BaseItem
{
    /// <summary>Seconds from the tap until the item arrives at its counter.</summary>
    public const float FlightTime = 0.8f;

    const float MaxScale = 1.3f, GrowTime = 0.3f, MinScale = 0.2f, MoveTime = 0.6f;

    Text text = null!;

    /// <summary>Shows twice the count, with an animation.</summary>
    public void DoubleAni() => text.PopDouble(reward.itemId, reward.itemCount);

    /// <summary>
    /// Enlarges the item, and then shrinks it on its way to a counter. Its text disappears immediately, together with the panel.
    /// </summary>
    public Tween FlyTo(Vector3 counter)
    {
        Get("words").SetActive(false);
        return Tween.Sequence()
            .Append(transform.ScaleTo(MaxScale, GrowTime))
            .Insert(FlightTime - MoveTime, transform.MoveTo(counter, MoveTime))
            .Insert(GrowTime, transform.ScaleTo(MinScale, FlightTime - GrowTime).OnComplete(() => gameObject.SetActive(false)));
    }

    protected override void Awake()
    {
        text = Get<Text>("txt_num");
        text.Value = ItemPictures.NameAndCount(reward.itemId, reward.itemCount);
        Get<Text>("txt_use").Value = ItemhControl.I.GetItemLangDetail(reward.itemId);
        Get<Image>("img_icon").SetItemIcon(reward.itemId);
        Get<Image>("img_pan").SetSpriteNew(reward.itemId switch
        {
            ItemHConst.Item_Magnet => "gxhd_img_blue",
            ItemHConst.Item_Sort => "gxhd_img_orange",
            ItemHConst.ItemId_Gold => "gxhd_img_purple",
            _ => "gxhd_img_pink",
        }, "GetItemUI");
    }
}
