using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The gingerbread house. In addition to its own products, it has the pages of the sweet shop.</summary>
public sealed class ChristmastStoreUI() : FestivalStoreUI(House, ItemHConst.Item_Gingerbread, "Store_ChristmasStore_Exchange", LackOfGingerbread)
{
    /// <summary>The number of the store with its own products, and of their page.</summary>
    const int House = 3001;

    const string LackOfGingerbread = "Store_ChristmasStore_NotEnough";

    StorePages pages = null!;

    /// <summary>The first store of the open page. Reports use it as the name of the page.</summary>
    Store? store;

    protected override int[] Stores => IsAtHome ? base.Stores : ShopControl.StoresOf(pages.OpenPage);

    // The reports of visits do not distinguish it from the stall at the Moon Fair.
    protected override string ReportName => MidAutumnStoreUI.NameInReports;

    protected override long TimeLeft => ChristmasActControl.Until(ChristmasActControl.I.Timeline.EntryCloseTime);

    bool IsAtHome => pages.OpenPage == House;

    public override void Dispose()
    {
        pages?.Dispose();
        store?.SendReport(Report.activity_complete);
        base.Dispose();
    }

    protected override void Awake()
    {
        base.Awake();
        pages = new(this, House, ShowPage);
        pages.Add(House, $"store_{House}", base.Stores);
        pages.AddSweets();
        ReportPage();
    }

    protected override void ShowGoods(object[] args)
    {
        base.ShowGoods(args);
        pages.Refresh();
    }

    // On the other pages, the player pays with stickers, coins and tickets.
    protected override void ShowPurse(object[] args)
    {
        base.ShowPurse(args);
        var tickets = ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD);
        Get("gingerbread").SetActive(IsAtHome);
        Get("wallet").SetActive(!IsAtHome);
        Get("tickets").SetActive(tickets > 0);
        Get<Text>("txt_tickets").Value = tickets.ToString();
        Get<Text>("txt_stickers").Value = ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi).ToString();
        Get<Text>("txt_coins").Value = ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold).ToString();
    }

    void ReportPage()
    {
        store?.SendReport(Report.activity_complete);
        store = Stores.Select(ShopControl.I.GetStore).FirstOrDefault();
        store?.SendReport(Report.activity_enter);
    }

    void ShowPage()
    {
        ReportPage();
        Tip.Hide();
        Dialog.LackText = IsAtHome ? LackOfGingerbread : null;
        ShowGoods([]);
        ShowPurse([]);
    }
}
