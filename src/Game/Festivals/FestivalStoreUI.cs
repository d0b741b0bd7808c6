using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>The stall of a festival, where the player pays with the festival's currency.</summary>
/// <param name="storeId">The number of the stall in the table of stores.</param>
/// <param name="currency">The item number of the currency.</param>
/// <param name="offer">The key of the text that asks whether to buy something.</param>
/// <param name="lackText">The key of the text that tells the player that they have too little of the currency.</param>
public abstract class FestivalStoreUI(int storeId, int currency, string offer, string lackText) : StallUI("zoqa_eff_TabStore2UI_end")
{
    const float HandDegreesPerSecond = -30;

    /// <summary>The name of every festival's stall in reports.</summary>
    internal const string ReportName = "midaut_store";

    ProductCells<Shop2Item> cells = null!;
    long left = long.MaxValue / 2;

    /// <summary>The numbers of the stores whose products are shown.</summary>
    protected virtual int[] Stores => [storeId];

    /// <summary>Milliseconds until the stall closes.</summary>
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
        Dialog = new(this, canChooseAmount: true) { OfferKey = offer, LackText = lackText };
        cells = new(() => new(OnProductTapped), Get("Shop2Item"), Get("content").Transform);
        CloseBy("btnClose");
        AdControl.I.ReportActivityEnter(ReportName);
    }

    /// <summary>Whether the item is of any use to the player; the stall hides the others.</summary>
    protected virtual bool IsOfUse(Product good) => true;

    /// <summary>
    /// Updates the clock. If the time left grows by more than a day, the dates are those of next year, and the stall closes.
    /// </summary>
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
        Get("pointer").Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, HandDegreesPerSecond * MathF.PI / 180);
    }

    protected override void ShowGoods(object[] args)
    {
        var goods = Stores.Select(ShopControl.I.GetStore).OfType<Store>().SelectMany(static store => store.Goods);
        cells.Show(goods.Where(IsOfUse).OrderBy(Rank).ThenBy(static good => good.Config.order));
    }

    protected override void ShowPurse(object[] args) => Get<Text>("txt_tzNum").Value = ItemhControl.I.GetItemCount(currency).ToString();

    /// <summary>
    /// The position of an item among the products: first those that the player can buy, then locked ones, then all others.
    /// </summary>
    static int Rank(Product good) => good.Way == null || !ShopControl.IsOffered(good.Config) ? 2 : ShopControl.I.IsUnlocked(good.Config) ? 0 : 1;
}
