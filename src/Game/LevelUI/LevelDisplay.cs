using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>What every level on the board of the shop has around it: the supply of cards, the bin, the helps, the locked slots and the settings.</summary>
public abstract partial class LevelDisplay : BaseUI
{
    readonly PropButton[] props = [.. PropControl.I.All.Select(static prop => new PropButton(prop))];

    protected LevelDisplay() => (OpenSound, CloseSound) = (0, 0);

    public RectTransform arrangeBtnRect => Get<RectTransform>(PropControl.I.arrangeCardIProp.Button);

    public RectTransform magnetBtnRect => Get<RectTransform>(PropControl.I.managentCardProp.Button);

    public RectTransform settingsRect => Get<RectTransform>("setBtn");

    /// <summary>Where words cover nothing that is touched, on the screen; null when there is no such place.</summary>
    public virtual Vector2? PlaceForWords => null;

    /// <summary>What it shows.</summary>
    protected static LevelModel Level => GameControl.I?.Level ?? LevelModelChangeCtrl.I.Current;

    public override void Refresh()
    {
        base.Refresh();
        SetTexPutCardNum();
        foreach (var prop in props)
            prop.Refresh();
        BindCardsItems();
    }

    /// <summary>Follows the board, frame by frame.</summary>
    public virtual void Updata()
    {
        if (GameControl.I is not { } board)
            return;
        SetGarbageAnimStart(board.NeedsTrash);
        Swallow(board.flyingToTrash);
    }

    /// <summary>A prop is about to be used; displays of events fold away what lies over the board.</summary>
    public virtual void BeforeButtonAction()
    {
    }

    /// <summary>Raised cards go down first. The way home is in the settings. Behind the title nobody has come in yet.</summary>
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
        Listen(GlobalEventType.CloseUI, RestKeys);
        Listen(GlobalEventType.RefreshPersonalizeGameBgm, static _ => MainLevelPlayUICtrl.I.PlayTunes());
        Listen(GlobalEventType.RefreshBoxStateShow, _ => RefreshBoxState());
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        WXStartUI.instance?.Leave();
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

    /// <summary>The player may still think better of an offer to clear cards, for so many seconds.</summary>
    void ShowClearBubble(object[] args)
    {
        Get("ClearFWMask").SetActive((bool)args[0]);
        Get<Text>("timerText").SetLang("mainLevelPlayUI_Timer", args[1]);
    }
}
