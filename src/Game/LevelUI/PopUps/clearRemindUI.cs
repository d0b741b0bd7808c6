using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Offers to clear cards that no order needs, or to use a prop. Opens automatically if the board is stuck. The player can open it
/// with the bubble beside the board, or with the button of a prop that they do not have.
/// </summary>
public sealed class clearRemindUI : LevelPopUI
{
    const float FadeTime = 0.5f;

    /// <summary>The offered prop; null if the offer is to clear cards.</summary>
    PropBase? prop;
    CanvasGroup reject = null!;

    /// <summary>
    /// Whether the player has opened the pop-up with the button of a prop. If so, it does not close automatically.
    /// </summary>
    public bool isClickItemPop => args.Length == 2;

    protected override bool OpensAutomatically => args.Length == 0;

    /// <summary>What the player should know before taking a short break for the prop.</summary>
    string Note => prop switch
    {
        null => "",
        { Count: > 0 } => Lang.Text("clearRemindUI_own"),
        { HasEffect: false } => Lang.Text("clearRemindUI_later", Lang.Text(prop.Texts.NoTarget)),
        _ => prop.WayToFree,
    };

    protected override void Awake()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(true);
        prop = PropControl.I.Find(isClickItemPop ? GetArg<ClearRemindUIType>(1)
            : args.Length == 0 ? CharacterInfoControl.I.GetCurClearRemindType()
            : ClearRemindUIType.clearRemind);
        ShowOffer();
        reject = Get("rejectBtn").GetOrAddComponent<CanvasGroup>();
        CloseByAction(OnRejectClick, "rejectBtn");
        if (args.Length > 0)
        {
            AcceptByKey("clearBtn", "rejectBtn");
            return;
        }
        reject.Alpha = 0;
        reject.FadeTo(1, FadeTime).Delayed((float)Settings.rejectTextShowTime).Unscaled();
    }

    void ShowOffer()
    {
        Get("bg_2").SetActive(prop == null);
        foreach (var other in PropControl.I.All)
            Get(other.Picture).SetActive(other == prop);
        var (offer, accept, place) = prop == null
            ? ("clearRemindUI_logoText", "clearRemindUI_btnText", LevelModelChangeCtrl.I.Current.Kind.Videos.Clear)
            : (prop.Texts.Offer, prop.Texts.Accept, isClickItemPop ? prop.VideoPlace : prop.OfferPlace);
        Get<Text>("logoText").SetLang(offer, Settings.clearCardNum);
        Get<Text>("clearText").SetLang(accept);
        OfferBreak("clearBtn", place, Help);
        Get<Text>("note").Value = Note;
    }

    void Help()
    {
        // The board may have been reported as lost while its last cards were flying behind this pop-up, so it is checked again.
        MainLevelPlayUICtrl.I.popUITool.RemoveStartUIPopType(MainFunUIPopType.FailRemindUI, false);
        GameControl.I?.RequestCheck();
        DeleteCarControl.I.StopClearUICoro();
        if (prop == null)
            DeleteCarControl.I.FindCar();
        else
            prop.UseOrReceive();
    }

    void OnRejectClick()
    {
        if (reject.Alpha < 0.9f)
            return;
        CloseSelf();
        if (prop == null)
            DeleteCarControl.I.StartClearUITimer();
    }
}
