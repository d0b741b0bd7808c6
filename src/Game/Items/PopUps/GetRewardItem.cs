using System.Numerics;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Items;

/// <summary>A thing that the player gets, on a plate of its colour.</summary>
public sealed class GetRewardItem(RewardData reward) : BaseItem
{
    /// <summary>From a tap until it has reached its counter.</summary>
    public const float FlightTime = 0.8f;

    const float Grown = 1.3f, GrowTime = 0.3f, Shrunk = 0.2f, WayTime = 0.6f;

    Text text = null!;

    /// <summary>Twice as many pop up.</summary>
    public void DoubleAni() => text.PopDouble(reward.itemId, reward.itemCount);

    /// <summary>Grows, then gets small on its way, and is gone. Its words go at once, with the panel that they were written on.</summary>
    public Tween FlyTo(Vector3 counter)
    {
        Get("words").SetActive(false);
        return Tween.Sequence()
            .Append(transform.ScaleTo(Grown, GrowTime))
            .Insert(FlightTime - WayTime, transform.MoveTo(counter, WayTime))
            .Insert(GrowTime, transform.ScaleTo(Shrunk, FlightTime - GrowTime).OnComplete(() => gameObject.SetActive(false)));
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
