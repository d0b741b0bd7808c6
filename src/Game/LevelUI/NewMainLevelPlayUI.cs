using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The display around the board where guests are served: grade, coins and orders above it. The levels of events derive theirs
/// from it.
/// </summary>
public partial class NewMainLevelPlayUI : LevelDisplay
{
    const float ToolTime = 0.5f;
    const int SecondsBetweenHops = 5;

    /// <summary>From the middle of a locked tray: words lie over its lock, and leave its price free.</summary>
    static readonly Vector2 overLock = new(0, 0.5f);

    readonly MainFunOrderItem[] orders = [new(), new(), new(), new()];

    public RectTransform startGuideBtn => Get("StartGuideBtn").RectTransform;

    /// <summary>The upper trays, while no card can lie there.</summary>
    public override Vector2? PlaceForWords =>
        GameControl.I is { } board && board.Boxes.Take(BoxControl.BoxesPerRow).All(static box => !box.boxInfo.IsUnlock) ? board.Boxes[0].Transform.LocalToScreen(overLock) : null;

    public override void Refresh()
    {
        if (GameControl.I is { } board)
        {
            (board.putCard, board.trash, board.coinP) = (Get("foodTransportBtn").Transform, Get("gartbage").Transform, Get("coin").Transform);
            ApplyOrderNum(Level.Seats);
        }
        base.Refresh();
        FreshCoinText();
        ShowTickets();
        RefreshGradeDisplay([]);
        if (Level.Background != "")
            MainLevelPlayUIMono.I?.SetImgTopBg(Level.Background);
        WearFront();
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
        Listen(GlobalEventType.RefreshPersonalizeTopic, _ => WearFront());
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

    /// <summary>The stock has changed; displays of events show the currency of theirs.</summary>
    protected virtual void OnItemChange(object[] args)
    {
        if (args is [ItemHConst.Item_SkipAD, ..])
            ShowTickets();
    }

    /// <summary>What a ticket is for is told at a tap. The levels of events have no room for them.</summary>
    void ShowTickets()
    {
        Get("ADTicketBg").SetActive(Level == LevelControl.I.Main && ITutorial.Current.ShowsShop);
        Get<Text>("ADTicketText").Value = ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD).ToBigNumExtension();
    }

    /// <summary>Who makes his first drink has only the cards, and gets all else with it. The deal button waits for that, too.</summary>
    public void ShowTools(bool show)
    {
        putCardRect.GetComponent<Button>()!.Interactable = show;
        Get("texPutCardNum").SetActive(show);
        Get("dealLock").SetActive(!show);
        ShowTickets();
        foreach (var tool in (ReadOnlySpan<GameObject>)[Get("setBtn"), Get("appGradePos"), Get("coinBg"), magnetBtnRect.GameObject, arrangeBtnRect.GameObject])
        {
            if (tool.ActiveSelf == show)
                continue;
            tool.SetActive(show);
            tool.Transform.LocalScale = Vector3.Zero;
            tool.Transform.ScaleTo(1, ToolTime).Eased(Ease.OutBack);
        }
    }

    /// <summary>Says how far the way in this city is, and shows the city.</summary>
    public virtual void ShowCity()
    {
        var tables = ConfigMgr.Instance;
        if (tables.GetCityConfigByLevel(LevelControl.I.CurOrderIndex) is not { } city)
            return;
        Get<Text>("cityName").SetLang(city.name);
        Get<Text>("greeting").SetLang(LevelControl.I switch
        {
            { isReplayLevel: true } => "mainPlayUI_visit",
            { IsPassAllLevel: true } => "mainPlayUI_lastCity",
            _ => WayOnText,
        }, city.characterLevel);
        Get<Animation>("cityTip").Play();
    }

    /// <summary>The colours of the place where the shop stands.</summary>
    protected virtual CityLookConfig? Place => ConfigMgr.Instance.dicCityLook.GetValueOrDefault(LevelControl.I.CurOrderIndex);

    /// <summary>The front that the player has chosen for his shop; the first one has the colours of the place.</summary>
    protected virtual void WearFront()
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
            shop.drift.Effect = front.Drift;
            shop.cityTable.GameObject.SetActive(look != null);
            shop.cityTable.Color = Color.Parse(look?.table ?? "#FFFFFF");
        }
        Get<Image>("awningColour").Color = Color.Parse(look?.awning ?? "#FFFFFF");
        if ((look?.priceRim ?? front.Topic.priceRim) is { Length: > 0 } rim)
            foreach (var box in GameControl.I?.Boxes.Take(BoxControl.FirstcommitBoxIndex) ?? [])
                box.SetInk(Color.Parse(rim));
    }

    /// <summary>Who is left alone with his first guest sees now and then what that still wants.</summary>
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
