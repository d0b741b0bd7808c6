using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The display around the board: grade, coins and orders above it, the supply of cards and the helps below. The levels of
/// events derive theirs from it.
/// </summary>
public partial class NewMainLevelPlayUI : BaseUI
{
    readonly MainFunOrderItem[] orders = [new(), new(), new(), new()];
    readonly PropButton magnet = new(LevelProp.Magnet), arrange = new(LevelProp.Arrange);

    /// <summary>The pearls that simmer behind the counter, for as long as the shop is open.</summary>
    int simmering;

    public RectTransform startGuideBtn => Get("StartGuideBtn").RectTransform;

    /// <summary>What it shows.</summary>
    protected static LevelModel Level => GameControl.I?.Level ?? LevelModelChangeCtrl.I.Current;

    public NewMainLevelPlayUI() => (OpenSound, CloseSound) = (0, 0);

    public override void Refresh()
    {
        base.Refresh();
        if (GameControl.I is { } board)
            (board.putCard, board.trash, board.coinP) = (Get("foodTransportBtn").Transform, Get("gartbage").Transform, Get("coin").Transform);
        SetTexPutCardNum();
        FreshCoinText();
        RefreshGradeDisplay([]);
        magnet.Refresh();
        arrange.Refresh();
        if (Level.Background != "")
            MainLevelPlayUIMono.I?.SetImgTopBg(Level.Background);
        WearFront();
        BindCardsItems();
        for (var slot = 0; slot < orders.Length; slot++)
            orders[slot].SetData(slot);
    }

    /// <summary>Follows the board, frame by frame.</summary>
    public void Updata()
    {
        if (GameControl.I is not { } board)
            return;
        SetGarbageAnimStart(board.NeedsTrash);
        Swallow(board.flyingToTrash);
        foreach (var order in orders)
            order.RefreshRefreshOrderBtnShow(board.Boxes[BoxControl.BoxOfOrder(order.index)]);
    }

    protected override void InitializeComponent()
    {
        for (var slot = 0; slot < orders.Length; slot++)
            orders[slot].InstantiateNoNewItem(Get("order" + slot));
        magnet.InstantiateNoNewItem(Get("magnetPropBtn"));
        arrange.InstantiateNoNewItem(Get("arrangePropBtn"));
        FindCoins();
        FindGrade();
        FindSupply();
    }

    protected override void Awake()
    {
        MainLevelPlayUICtrl.I.mainPlayUI = this;
        BoxControl.I.Opened += OnOpened;
        Listen(GlobalEventType.ComOneOrder, FreshGrandeUI);
        Listen(GlobalEventType.OnGradeChange, RefreshGradeDisplay);
        Listen(GlobalEventType.CoinRewardTextAct, QueueCoinRoll);
        Listen(GlobalEventType.CoinRollActionComplete, OnCoinRollComplete);
        Listen(GlobalEventType.FreshCointext, _ => RollCoins(CharacterInfoControl.I.ChaAnimationCoin, CoinActionType.NorMalFresh, 0));
        Listen(GlobalEventType.FreshTimerText, _ => SetTexPutCardNum());
        Listen(GlobalEventType.SetClearFW, ShowClearBubble);
        Listen(GlobalEventType.Item_ItemChange, OnItemChange);
        Listen(GlobalEventType.RefreshPersonalizeTopic, _ => WearFront());
        Listen(GlobalEventType.RefreshPersonalizeGameBgm, static _ => MainLevelPlayUICtrl.I.PlayTunes());
        Listen(GlobalEventType.RefreshBoxStateShow, _ => RefreshBoxState());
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
        AudioControl.I.PlayAudio(AudioDefine.bubbling, out simmering);
        if (!ITutorial.Current.ShowsShop)
            ShowTools(false);
        WXStartUI.instance?.Leave();
        MsgDispatcher.SendMessage(GlobalEventType.CloseTransitionUI);
        WeakGuideControl.I.RegistCheckWeakGuide(Get("guidFinger").RectTransform, Get<Animation>("guidFingerAnim"));
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        AudioControl.I.StopAudio(simmering);
        GameControl.I?.Delivered -= OnDelivered;
        GameControl.I?.Refused -= OnRefused;
        WeakGuideControl.I.UnRegistCheckWeakGuide();
        MainLevelPlayUICtrl.I.OnDisplayClosed();
    }

    public override void Dispose()
    {
        foreach (var cell in (BaseItem[])[road, magnet, arrange, .. orders, .. cardsItems])
            cell.Dispose();
        base.Dispose();
        if (MainLevelPlayUICtrl.I.mainPlayUI == this)
            MainLevelPlayUICtrl.I.mainPlayUI = null;
        BoxControl.I.Opened -= OnOpened;
    }

    /// <summary>A prop is about to be used; displays of events fold away what lies over the board.</summary>
    public virtual void BeforeButtonAction()
    {
    }

    /// <summary>The stock has changed; displays of events show the currency of theirs.</summary>
    protected virtual void OnItemChange(object[] args)
    {
    }

    /// <summary>Says how far the way in this city is, and shows the city.</summary>
    public virtual void ShowCity()
    {
        var tables = ConfigMgr.Instance;
        if (tables.GetCityConfigByLevel(LevelControl.I.CurOrderIndex) is not { } city)
            return;
        Get<Text>("cityName").SetLang(city.name);
        Get<Text>("cityTipTex").SetLang(LevelControl.I.IsPassAllLevel ? "mainPlayUI_lastCity" : "mainPlayUI_cityTip", city.characterLevel);
        Get<Animation>("cityTip").Play();
    }

    /// <summary>The front that the player has chosen for his shop; the first one has the colours of the city.</summary>
    void WearFront()
    {
        var front = CustomizationControl.I;
        var look = front.Topic.resID == 0 ? ConfigMgr.Instance.dicCityLook.GetValueOrDefault(LevelControl.I.CurOrderIndex) : null;
        Get<Image>("bg_up").OverrideSprite = front.GetSprite(TopicPart.Awning);
        Get<Image>("down_bg").OverrideSprite = front.GetSprite(TopicPart.Shelf);
        Get("cityAwning").SetActive(look != null);
        if (MainLevelPlayUIMono.I is { } shop)
        {
            shop.game_img.OverrideSprite = front.GetSprite(TopicPart.Counter);
            shop.cityTable.GameObject.SetActive(look != null);
            shop.cityTable.Color = Color.Parse(look?.table ?? "#FFFFFF");
        }
        Get<Image>("awningColour").Color = Color.Parse(look?.awning ?? "#FFFFFF");
        if ((look?.priceRim ?? front.Topic.priceRim) is { Length: > 0 } rim)
            foreach (var box in GameControl.I?.Boxes.Take(BoxControl.FirstcommitBoxIndex) ?? [])
                box.coinUnlockGray.RimColor = Color.Parse(rim);
    }

    /// <summary>The player may still think better of an offer to clear cards, for so many seconds.</summary>
    void ShowClearBubble(object[] args)
    {
        Get("ClearFWMask").SetActive((bool)args[0]);
        Get<Text>("timerText").SetLang("mainLevelPlayUI_Timer", args[1]);
    }

    void OnRefused(int box)
    {
        if (BoxControl.IsCommitBox(box))
            orders[BoxControl.OrderOfBox(box)].PointOut();
    }

    void OnDelivered(Delivery delivery) => orders[delivery.Slot].RefreshMaterialMeshItemState(delivery.Order, delivery.Card);
}
