using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>A festival's stall: one shelf, paid for in the festival's currency.</summary>
/// <param name="storeId">In the table of stores.</param>
/// <param name="lackText">Said when there is too little of the currency.</param>
public abstract class FestivalStoreUI(int storeId, int currency, string lackText) : BaseUI
{
    const string CloseClip = "zoqa_eff_TabStore2UI_end";

    /// <summary>Of the clock's hand in a second.</summary>
    const float HandStep = -30;

    GoodsCells<Shop2Item> cells = null!;
    GoodChoice choice = null!;
    ScrollRect list = null!;
    long left = long.MaxValue / 2;

    /// <summary>Until the stall closes.</summary>
    protected abstract long TimeLeft { get; }

    Animation Clips => gameObject.GetComponent<Animation>()!;

    public override void Refresh()
    {
        base.Refresh();
        ShowGoods([]);
        ShowPurse([]);
        EverySecond(Tick);
    }

    public override void Dispose()
    {
        cells?.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        (OpenAnim, CloseAnim) = (EUIAnim.Customize, EUIAnim.Customize);
        choice = new(this, canChooseAmount: true, lackText);
        cells = new(() => new(choice.Show), Get("Shop2Item"), Get("content").Transform);
        list = Get<ScrollRect>("ShopPage");
        list.Enabled = false;
        var bar = Get<ScrollViewVerticalBar>("HandleBar");
        list.ValueChanged += position => bar.UpdateBar(position.Y);
        bar.ScrollEvent += position => list.NormalizedPosition = new(0, position);
        CloseBy("btnClose");
        Listen(GlobalEventType.Item_ItemChange, ShowPurse);
        Listen(GlobalEventType.ItemUI_ProductReward, ShowGoods);
        Listen(GlobalEventType.ItemUI_ProductReset, ShowGoods);
        Listen(GlobalEventType.CommonGameModule_Store_RefreshShopList, ShowGoods);
    }

    protected override IEnumerator OpenAnimCustomize()
    {
        yield return Wait.For(() => !Clips.IsPlaying);
        list.Enabled = true;
    }

    protected override IEnumerator CloseAnimCustomize()
    {
        Clips.Play(CloseClip);
        yield return Wait.For(() => !Clips.IsPlaying);
    }

    /// <summary>Else it is not offered.</summary>
    protected virtual bool IsOfUse(Product good) => true;

    /// <summary>After the last midnight the festival has the dates of the next year.</summary>
    void Tick()
    {
        var before = left;
        left = TimeLeft;
        if (left <= 0 || left > before + TimeSpan.MillisecondsPerDay)
        {
            CloseSelf();
            return;
        }
        Get<Text>("txt_time").Value = ExtesionMethod.GetMinSecStr_H(left, true);
        Get("pointer").Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, HandStep * MathF.PI / 180);
    }

    /// <summary>What can be bought comes first.</summary>
    void ShowGoods(object[] args) => cells.Show((ShopControl.I.GetStore(storeId)?.Goods ?? []).Where(IsOfUse).OrderBy(static good => good.Way == null).ThenBy(static good => good.Config.order));

    void ShowPurse(object[] args) => Get<Text>("txt_tzNum").Value = ItemhControl.I.GetItemCount(currency).ToBigNumExtension();
}
