using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The sweet shop: pages of stores with everything that stickers, coins and breaks are good for.</summary>
public sealed class TabStore2UI() : StallUI("zoqa_eff_TabStore2UI_end01")
{
    /// <summary>Its goods change several times a day.</summary>
    const int Pantry = 5;

    const int Dancers = 4;

    readonly OrderedDictionary<int, Store2Item> blocks = [];
    Text description = null!;
    StorePages pages = null!;

    public Button Back => Get<Button>("btnClose");

    /// <summary>It is open, and asks nothing.</summary>
    public bool IsFree => isInstance && !m_isDispose && !Clips.IsPlaying && !Get("ShopSureBuy").ActiveSelf;

    /// <summary>Who comes from the party looks for dancers, once its guide need not show him where they are.</summary>
    static bool IsForDancers => GameFrameEntry.GetModule<UIModule>().GetUI<WeekChallStartUI>() != null && WeekLimitChallControl.I.guideModule.GuideIsOver;

    /// <summary>The first argument may be a page.</summary>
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

    /// <summary>The way to a page, for who points at it.</summary>
    public StorePage2Item? GetShopItemIndexByPageType(int type) => pages.Find(type);

    /// <summary>A good on the page that is shown.</summary>
    /// <param name="scroll">Brings it into view.</param>
    public Shop2Item? GetShopItemByPID(int productId, bool scroll)
    {
        var cell = blocks.Values.Where(static block => block.gameObject.ActiveSelf).SelectMany(static block => block.Cells).FirstOrDefault(cell => cell.Product.Config.id == productId);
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
        (description, Choice, pages) = (Get<Text>("txt_storeDes"), new(this), new(this, first: 0, ShowPage));
        Get<Button>("btnClose").AddClick(CloseSelf);
        Get("btnActivity").SetActive(ActivityUI.HasEvents);
        Get<Button>("btnActivity").AddClick(static () => GameFrameEntry.GetModule<UIModule>().Show<ActivityUI>());
        Listen(GlobalEventType.RefreshTabStore2UIMask, args => Get("imgMask").SetActive((bool)args[0]));
    }

    void ShowPage()
    {
        Tip.Hide();
        var stores = ShopControl.StoresOf(pages.Open);
        foreach (var store in stores.Select(ShopControl.I.GetStore).OfType<Store>())
            if (!blocks.ContainsKey(store.StoreConfig.id))
                AddBlock(store, stores.Length > 1);
        ShowBlocks();
        Describe();
    }

    /// <summary>Those of the page that are open.</summary>
    void ShowBlocks()
    {
        foreach (var (id, block) in blocks)
            block.gameObject.SetActive(ShopControl.StoresOf(pages.Open).Contains(id) && ShopControl.I.HasGoods(id));
    }

    void AddBlock(Store store, bool hasTitle)
    {
        var block = new Store2Item(store, hasTitle, Ask);
        block.Instantiate(Get("Store2Item"), Get("content").Transform);
        blocks.Add(store.StoreConfig.id, block);
    }

    void Describe()
    {
        var next = pages.Open == Pantry ? ShopControl.I.GetStore(ShopControl.StoresOf(Pantry)[0])?.NextRefresh ?? 0 : 0;
        description.SetLang($"storeDes_page{pages.Open}", ExtesionMethod.GetMinSecStr_H(next - TimeUtil.Now, true));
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
