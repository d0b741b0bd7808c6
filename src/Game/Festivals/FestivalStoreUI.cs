using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>A festival's stall: one shelf, paid for in the festival's currency.</summary>
/// <param name="storeId">In the table of stores.</param>
/// <param name="offer">Asks whether a good is to be bought.</param>
/// <param name="lackText">Said when there is too little of the currency.</param>
public abstract class FestivalStoreUI(int storeId, int currency, string offer, string lackText) : StallUI("zoqa_eff_TabStore2UI_end")
{
    /// <summary>Of the clock's hand in a second.</summary>
    const float HandStep = -30;

    /// <summary>All stalls go by the name of the first.</summary>
    internal const string ReportName = "midaut_store";

    GoodsCells<Shop2Item> cells = null!;
    long left = long.MaxValue / 2;

    /// <summary>Whose goods stand on the shelf.</summary>
    protected virtual int[] Stores => [storeId];

    /// <summary>Until the stall closes.</summary>
    protected abstract long TimeLeft { get; }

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
        base.Awake();
        Choice = new(this, canChooseAmount: true) { Offer = offer, LackText = lackText };
        cells = new(() => new(Ask), Get("Shop2Item"), Get("content").Transform);
        CloseBy("btnClose");
        AdControl.I.ReportActivityEnter(ReportName);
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

    protected override void ShowGoods(object[] args) =>
        cells.Show(Stores.Select(ShopControl.I.GetStore).OfType<Store>().SelectMany(static store => store.Goods).Where(IsOfUse).OrderBy(Rank).ThenBy(static good => good.Config.order));

    protected override void ShowPurse(object[] args) => Get<Text>("txt_tzNum").Value = ItemhControl.I.GetItemCount(currency).ToString();

    /// <summary>What can be bought comes first, then what will be some day.</summary>
    static int Rank(Product good) => good.Way == null || !ShopControl.IsOffered(good.Config) ? 2 : ShopControl.I.IsUnlocked(good.Config) ? 0 : 1;
}
