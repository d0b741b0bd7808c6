using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The display around a board with guests. Above the board it shows the grade, the coins and the orders. Levels of events derive
/// their own displays from it.
/// </summary>
public partial class NewMainLevelPlayUI : LevelDisplay
{
    const float ToolGrowTime = 0.5f;
    const int SecondsBetweenHops = 5;

    /// <summary>Offset of a tip from the middle of a locked tray, at which it covers the lock but not the price.</summary>
    static readonly Vector2 overLock = new(0, 0.5f);

    readonly MainFunOrderItem[] orders = [new(), new(), new(), new()];

    public RectTransform startGuideBtn => Get("StartGuideBtn").RectTransform;

    // The upper row of trays, as long as all of them are locked.
    public override Vector2? TipPosition
    {
        get
        {
            if (GameControl.I is not { } board || board.Boxes.Take(BoxControl.BoxesPerRow).Any(static box => box.boxInfo.IsUnlock))
                return null;
            return board.Boxes[0].Transform.LocalToScreen(overLock);
        }
    }

    public override void Refresh()
    {
        if (GameControl.I is { } board)
        {
            board.putCard = Get("foodTransportBtn").Transform;
            board.trash = Get("gartbage").Transform;
            board.coinP = Get("coin").Transform;
            ApplyOrderNum(Level.Seats);
        }
        base.Refresh();
        FreshCoinText();
        ShowTickets();
        RefreshGradeDisplay([]);
        if (Level.Background != "")
            MainLevelPlayUIMono.I?.SetImgTopBg(Level.Background);
        ShowShopFront();
        for (var slot = 0; slot < orders.Length; slot++)
            orders[slot].SetData(slot);
    }

    public override void Updata()
    {
        base.Updata();
        if (GameControl.I is not { } board)
            return;
        foreach (var order in orders)
            order.RefreshRefreshOrderBtnShow(board.Boxes[BoxControl.BoxOfOrder(order.index)]);
    }

    protected override void InitializeComponent()
    {
        base.InitializeComponent();
        for (var slot = 0; slot < orders.Length; slot++)
            orders[slot].InstantiateNoNewItem(Get("order" + slot));
        FindCoins();
        FindGrade();
        Get<Button>("ADTicketBg").AddClick(static () => ILevelScreen.Current.ShowTip("mainPlayUI_tickets"));
    }

    protected override void Awake()
    {
        base.Awake();
        Listen(GlobalEventType.ComOneOrder, FreshGrandeUI);
        Listen(GlobalEventType.OnGradeChange, RefreshGradeDisplay);
        Listen(GlobalEventType.CoinRewardTextAct, QueueCoinRoll);
        Listen(GlobalEventType.CoinRollActionComplete, OnCoinRollComplete);
        Listen(GlobalEventType.FreshCointext, _ => RollCoins(CharacterInfoControl.I.ChaAnimationCoin, CoinActionType.NorMalFresh, 0));
        Listen(GlobalEventType.Item_ItemChange, OnItemChange);
        Listen(GlobalEventType.RefreshPersonalizeTopic, _ => ShowShopFront());
        Listen(GlobalEventType.FreshMaterialAnimation, args => orders[(int)args[0]].FreshMaterialAnimation((bool)args[1]));
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        if (GameControl.I is { } board)
        {
            board.Delivered += OnDelivered;
            board.Refused += OnRefused;
            board.customers.RepeatOrders();
        }
        if (!ITutorial.Current.ShowsShop)
            ShowTools(false);
        EverySecond(RemindOfFirstOrder);
        EverySecond(ExplainAnyOrder);
        WeakGuideControl.I.RegistCheckWeakGuide(Get("guidFinger").RectTransform, Get<Animation>("guidFingerAnim"));
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        GameControl.I?.Delivered -= OnDelivered;
        GameControl.I?.Refused -= OnRefused;
        WeakGuideControl.I.UnRegistCheckWeakGuide();
    }

    public override void Dispose()
    {
        foreach (var cell in (BaseItem[])[road, .. orders])
            cell.Dispose();
        base.Dispose();
    }

    /// <summary>Called when the number of an item has changed. Displays of events update their currency.</summary>
    protected virtual void OnItemChange(object[] args)
    {
        if (args is [ItemHConst.Item_SkipAD, ..])
            ShowTickets();
    }

    /// <summary>Shows the number of tickets. Levels of events have no room for it.</summary>
    void ShowTickets()
    {
        Get("ADTicketBg").SetActive(Level == LevelControl.I.Main && ITutorial.Current.ShowsShop);
        Get<Text>("ADTicketText").Value = ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD).ToBigNumExtension();
    }

    /// <summary>
    /// Shows or hides the tools around the board, and enables or disables the deal button. The tutorial can begin without them.
    /// </summary>
    public void ShowTools(bool show)
    {
        putCardRect.GetComponent<Button>()!.Interactable = show;
        Get("texPutCardNum").SetActive(show);
        Get("dealLock").SetActive(!show);
        ShowTickets();
        foreach (var tool in (GameObject[])[Get("setBtn"), Get("appGradePos"), Get("coinBg"), .. PropControl.I.All.Select(prop => Get(prop.Button))])
        {
            if (tool.ActiveSelf == show)
                continue;
            tool.SetActive(show);
            tool.Transform.LocalScale = Vector3.Zero;
            tool.Transform.ScaleTo(1, ToolGrowTime).Eased(Ease.OutBack);
        }
    }

    /// <summary>Shows the name of the city, and the grade at which the player leaves it.</summary>
    public virtual void ShowCity()
    {
        if (Tables.GetCityConfigByLevel(LevelControl.I.CurOrderIndex) is not { } city)
            return;
        Get<Text>("cityName").SetLang(city.name);
        Get<Text>("greeting").SetLang(LevelControl.I switch
        {
            { isReplayLevel: true } => "mainPlayUI_visit",
            { IsPassAllLevel: true } => "mainPlayUI_lastCity",
            _ => AimTextKey,
        }, city.characterLevel);
        Get<Animation>("cityTip").Play();
    }

    /// <summary>The colours of the city or event; null if it has none.</summary>
    protected virtual CityLookConfig? Place => Tables.dicCityLook.GetValueOrDefault(LevelControl.I.CurOrderIndex);

    /// <summary>Shows the shop front that the player has chosen. The default front has the colours of the city.</summary>
    protected virtual void ShowShopFront()
    {
        var front = CustomizationControl.I;
        if (Place is { } place && LevelModelChangeCtrl.I.Current.Kind.IsGuided)
            gameObject.GetComponent<StreetLook>()!.Colour = Color.Parse(place.awning);
        var look = front.Topic.resID == 0 ? Place : null;
        Get<Image>("bg_up").OverrideSprite = front.GetSprite(TopicPart.Awning);
        Get<Image>("down_bg").OverrideSprite = front.GetSprite(TopicPart.Shelf);
        Get("cityAwning").SetActive(look != null);
        if (MainLevelPlayUIMono.I is { } shop)
        {
            shop.game_img.OverrideSprite = front.GetSprite(TopicPart.Counter);
            shop.drift.Effect = front.Particles;
            shop.cityTable.GameObject.SetActive(look != null);
            shop.cityTable.Color = Color.Parse(look?.table ?? "#FFFFFF");
        }
        Get<Image>("awningColour").Color = Color.Parse(look?.awning ?? "#FFFFFF");
        if ((look?.priceRim ?? front.Topic.priceRim) is { Length: > 0 } rim)
            foreach (var box in GameControl.I?.Boxes.Take(BoxControl.FirstcommitBoxIndex) ?? [])
                box.SetInk(Color.Parse(rim));
    }

    /// <summary>
    /// Makes the ingredients of the first order hop every few seconds, while the tutorial lets the player try alone.
    /// </summary>
    void RemindOfFirstOrder()
    {
        if (ITutorial.Current is { GuideIsOver: false, LeadsPlayer: false } && (int)Time.RealNow % SecondsBetweenHops == 0)
            orders[0].PointOut();
    }

    void ExplainAnyOrder()
    {
        if (Array.Exists(orders, static order => order.AsksForAny))
            ITutorial.Current.OnAnyOrder();
    }

    void OnRefused((int Box, int Card) offer)
    {
        if (BoxControl.IsCommitBox(offer.Box))
            orders[BoxControl.OrderOfBox(offer.Box)].Refuse(offer.Card);
    }

    void OnDelivered(Delivery delivery) => orders[delivery.Slot].RefreshMaterialMeshItemState(delivery);
}
