using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The display around the shop's board in every level: the waiting cards, the bin, the props, the locked slots and the settings.
/// </summary>
public abstract partial class LevelDisplay : BaseUI, ITipPlace
{
    readonly PropButton[] props = [.. PropControl.I.All.Select(static prop => new PropButton(prop))];

    protected LevelDisplay()
    {
        OpenSound = 0;
        CloseSound = 0;
    }

    public RectTransform arrangeBtnRect => Get<RectTransform>(PropControl.I.arrangeCardIProp.Button);

    public RectTransform magnetBtnRect => Get<RectTransform>(PropControl.I.managentCardProp.Button);

    public RectTransform settingsRect => Get<RectTransform>("setBtn");

    public virtual Vector2? TipPosition => null;

    /// <summary>The level on the board.</summary>
    protected static LevelModel Level => GameControl.I?.Level ?? LevelModelChangeCtrl.I.Current;

    public override void Refresh()
    {
        base.Refresh();
        SetTexPutCardNum();
        foreach (var prop in props)
            prop.Refresh();
        BindCardsItems();
    }

    /// <summary>Updates everything that depends on the board. Called every frame.</summary>
    public virtual void Updata()
    {
        if (GameControl.I is not { } board)
            return;
        SetGarbageAnimStart(board.NeedsTrash);
        ShakeBin(board.flyingToTrash);
    }

    /// <summary>Called before a prop is used. Displays of events override it to close whatever covers the board.</summary>
    public virtual void BeforeButtonAction()
    {
    }

    // Lowers raised cards. If there are none, opens the settings, where the player can leave the level. Does nothing behind the
    // title screen.
    public override bool GoBack()
    {
        if (ILevelScreen.Current.IsOutOfSight)
            return false;
        if (GameControl.I?.Hand.PutDown() != true)
            OpenSettings();
        return true;
    }

    protected override void InitializeComponent()
    {
        foreach (var (button, prop) in props.Zip(PropControl.I.All))
            button.InstantiateNoNewItem(Get(prop.Button));
        FindSupply();
        gameObject.AddComponent<OverBoard>();
    }

    protected override void Awake()
    {
        MainLevelPlayUICtrl.I.Shown = this;
        BoxControl.I.Opened += OnOpened;
        Listen(GlobalEventType.FreshTimerText, _ => SetTexPutCardNum());
        Listen(GlobalEventType.SetClearFW, ShowClearBubble);
        Listen(GlobalEventType.CloseUI, PauseDealKey);
        Listen(GlobalEventType.RefreshPersonalizeGameBgm, static _ => MainLevelPlayUICtrl.I.PlayTunes());
        Listen(GlobalEventType.RefreshBoxStateShow, _ => RefreshBoxState());
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        WXStartUI.instance?.FinishLoading();
        MsgDispatcher.SendMessage(GlobalEventType.CloseTransitionUI);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        MainLevelPlayUICtrl.I.OnDisplayClosed();
    }

    public override void Dispose()
    {
        foreach (var cell in (BaseItem[])[.. props, .. cardsItems])
            cell.Dispose();
        base.Dispose();
        if (MainLevelPlayUICtrl.I.Shown == this)
            MainLevelPlayUICtrl.I.Shown = null;
        BoxControl.I.Opened -= OnOpened;
    }

    /// <summary>
    /// Shows or hides the bubble that repeats a declined offer to clear cards, with the seconds until it closes.
    /// </summary>
    void ShowClearBubble(object[] args)
    {
        Get("ClearFWMask").SetActive((bool)args[0]);
        Get<Text>("timerText").SetLang("mainLevelPlayUI_Timer", args[1]);
    }
}
