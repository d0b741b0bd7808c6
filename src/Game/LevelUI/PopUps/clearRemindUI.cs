using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Offers a help: to clear cards that nobody needs, or a prop. Comes by itself when the board is stuck, from the bubble beside
/// the board, or from a prop that the player lacks.
/// </summary>
public sealed class clearRemindUI : LevelPopUI
{
    const float FadeTime = 0.5f;

    /// <summary>What is offered; null for clearing cards.</summary>
    PropBase? prop;
    CanvasGroup reject = null!;

    /// <summary>The player asked for a prop, so nothing but him closes it.</summary>
    public bool isClickItemPop => args.Length == 2;

    protected override bool ComesByItself => args.Length == 0;

    /// <summary>What somebody should know before he takes a break for a prop.</summary>
    string Note => prop switch
    {
        null => "",
        { Count: > 0 } => Lang.Text("clearRemindUI_own"),
        { HasWork: false } => Lang.Text("clearRemindUI_later", Lang.Text(prop.Texts.NoTarget)),
        _ => prop.WayToFree,
    };

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    protected override void Awake()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(true);
        prop = PropControl.I.Find(isClickItemPop ? GetArg<ClearRemindUIType>(1)
            : args.Length == 0 ? CharacterInfoControl.I.GetCurClearRemindType()
            : ClearRemindUIType.clearRemind);
        ShowOffer();
        reject = Get("rejectBtn").GetOrAddComponent<CanvasGroup>();
        LeaveBy(OnRejectClick, "rejectBtn");
        if (args.Length > 0)
        {
            AnswerKeys("clearBtn", "rejectBtn");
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
        Offer("clearBtn", place, Help);
        Get<Text>("note").Value = Note;
    }

    void Help()
    {
        // The board may have been called lost while its last cards flew behind this: it is looked at once more.
        MainLevelPlayUICtrl.I.popUITool.RemoveStartUIPopType(MainFunUIPopType.FailRemindUI, false);
        GameControl.I?.CheckAtRest();
        DeleteCarControl.I.StopClearUICoro();
        if (prop == null)
            DeleteCarControl.I.FindCar();
        else
            prop.Help();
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
