using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The sweet shop: all stores in which the player can spend stickers, coins and short breaks, on several pages.
/// </summary>
public sealed class TabStore2UI() : StallUI("zoqa_eff_TabStore2UI_end01")
{
    /// <summary>The page whose products change several times a day.</summary>
    const int Pantry = 5;

    const int Dancers = 4;

    readonly OrderedDictionary<int, Store2Item> blocks = [];
    Text description = null!;
    StorePages pages = null!;

    public Button Back => Get<Button>("btnClose");

    /// <summary>Whether the shop is open, without an animation or a question.</summary>
    public bool IsFree => isInstance && !m_isDispose && !Clips.IsPlaying && !Get("ShopSureBuy").ActiveSelf;

    /// <summary>
    /// Whether the player is probably looking for dancers, because they have opened the shop from the party after its tutorial.
    /// </summary>
    static bool IsForDancers => Screens.GetUI<WeekChallStartUI>() != null && WeekLimitChallControl.I.guideModule.GuideIsOver;

    // The first argument can be the number of a page.
    public override void Refresh()
    {
        pages.AddSweets();
        ShowPurse([]);
        pages.TurnTo(GetArg<int>(0) is > 0 and var page ? page : IsForDancers ? Dancers : 0);
        EverySecond(Tick);
        WeekLimitChallControl.I.timeModule.RecordClickShopActicityUI();
        AdControl.I.ReportActivityEnter(ActivityType.StickerStore);
    }

    public override void Dispose()
    {
        foreach (var block in blocks.Values)
            block.Dispose();
        pages?.Dispose();
        base.Dispose();
    }

    /// <summary>The tab of a page, so that a tutorial can point at it.</summary>
    public StorePage2Item? GetShopItemIndexByPageType(int type) => pages.Find(type);

    /// <summary>The cell of a product on the current page; null if it is not there.</summary>
    /// <param name="scroll">Whether to scroll to the product.</param>
    public Shop2Item? GetShopItemByPID(int productId, bool scroll)
    {
        var cells = blocks.Values.Where(static block => block.gameObject.ActiveSelf).SelectMany(static block => block.Cells);
        var cell = cells.FirstOrDefault(cell => cell.Product.Config.id == productId);
        if (scroll && cell != null)
        {
            var depth = -Shelves.Content!.ScreenToLocal(cell.rectTransform.LocalToScreen(cell.rectTransform.Rect.Center)).Y;
            Shelves.MoveTo(new(0, Math.Max(0, depth - Shelves.Viewport!.Size.Y / 2)));
        }
        return cell;
    }

    protected override void Awake()
    {
        base.Awake();
        description = Get<Text>("txt_storeDes");
        Dialog = new(this);
        pages = new(this, first: 0, ShowPage);
        Get<Button>("btnClose").AddClick(CloseSelf);
        Get("btnActivity").SetActive(ActivityUI.HasEvents);
        Get<Button>("btnActivity").AddClick(static () => Screens.Show<ActivityUI>());
        Listen(GlobalEventType.RefreshTabStore2UIMask, args => Get("imgMask").SetActive((bool)args[0]));
    }

    void ShowPage()
    {
        Tip.Hide();
        var stores = ShopControl.StoresOf(pages.OpenPage);
        foreach (var store in stores.Select(ShopControl.I.GetStore).OfType<Store>())
            if (!blocks.ContainsKey(store.StoreConfig.id))
                AddBlock(store, stores.Length > 1);
        ShowBlocks();
        Describe();
    }

    /// <summary>Shows the stores of the current page that are open.</summary>
    void ShowBlocks()
    {
        foreach (var (id, block) in blocks)
            block.gameObject.SetActive(ShopControl.StoresOf(pages.OpenPage).Contains(id) && ShopControl.I.HasGoods(id));
    }

    void AddBlock(Store store, bool hasTitle)
    {
        var block = new Store2Item(store, hasTitle, OnProductTapped);
        block.Instantiate(Get("Store2Item"), Get("content").Transform);
        blocks.Add(store.StoreConfig.id, block);
    }

    void Describe()
    {
        var next = pages.OpenPage == Pantry ? ShopControl.I.GetStore(ShopControl.StoresOf(Pantry)[0])?.NextRefresh ?? 0 : 0;
        description.SetLang($"storeDes_page{pages.OpenPage}", ExtesionMethod.GetMinSecStr_H(next - TimeUtil.Now, true));
    }

    void Tick()
    {
        foreach (var block in blocks.Values)
            block.Tick();
        Describe();
    }

    protected override void ShowGoods(object[] args)
    {
        ShowBlocks();
        foreach (var block in blocks.Values)
            block.Refresh();
        pages.Refresh();
    }

    protected override void ShowPurse(object[] args) => this.ShowPurses();
}
