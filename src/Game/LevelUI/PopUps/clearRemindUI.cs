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

    ClearRemindUIType kind;
    CanvasGroup reject = null!;

    /// <summary>The player asked for a prop, so nothing but him closes it.</summary>
    public bool isClickItemPop => args.Length == 2;

    protected override bool ComesByItself => args.Length == 0;

    /// <summary>The one that is offered, if any.</summary>
    LevelProp? Prop => kind switch
    {
        ClearRemindUIType.ManagentItem => LevelProp.Magnet,
        ClearRemindUIType.ArrangeItem => LevelProp.Arrange,
        _ => null,
    };

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    protected override void Awake()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(true);
        kind = isClickItemPop ? GetArg<ClearRemindUIType>(1)
            : args.Length == 0 ? CharacterInfoControl.I.GetCurClearRemindType()
            : ClearRemindUIType.clearRemind;
        ShowKind();
        reject = Get("rejectBtn").GetOrAddComponent<CanvasGroup>();
        LeaveBy(OnRejectClick, "rejectBtn");
        if (args.Length > 0)
            return;
        reject.Alpha = 0;
        reject.FadeTo(1, FadeTime).Delayed((float)Settings.rejectTextShowTime).Unscaled();
    }

    void ShowKind()
    {
        Get("bg_2").SetActive(kind == ClearRemindUIType.clearRemind);
        Get("imgMagentIcon").SetActive(kind == ClearRemindUIType.ManagentItem);
        Get("imgArrangeIcon").SetActive(kind == ClearRemindUIType.ArrangeItem);
        var (offer, button, place) = kind switch
        {
            ClearRemindUIType.ManagentItem => (LevelModelChangeCtrl.I.Current.Kind.MagnetText, "clearRemindUI_btnTextMag", isClickItemPop ? LevelModelChangeCtrl.I.Current.Kind.Videos.Magnet : VideoPlaces.OfferedMagnet),
            ClearRemindUIType.ArrangeItem => ("clearRemindUI_texArr", "clearRemindUI_btnTextArr", isClickItemPop ? LevelModelChangeCtrl.I.Current.Kind.Videos.Arrange : VideoPlaces.OfferedArrange),
            _ => ("clearRemindUI_logoText", "clearRemindUI_btnText", LevelModelChangeCtrl.I.Current.Kind.Videos.Clear),
        };
        Get<Text>("logoText").SetLang(offer, Settings.clearCardNum);
        Get("clearBtn").GetComponentInChildren<Text>()!.SetLang(button);
        Offer("clearBtn", place, Help);
        Get<UIVideoBtn>("clearBtn").IsFree = Prop is { Count: > 0 };
    }

    void Help()
    {
        DeleteCarControl.I.StopClearUICoro();
        if (Prop is not { } prop)
            DeleteCarControl.I.FindCar();
        else if (prop.Count > 0)
            prop.Use();
        else
            prop.Grant();
    }

    void OnRejectClick()
    {
        if (reject.Alpha < 0.9f)
            return;
        CloseSelf();
        DeleteCarControl.I.StartClearUITimer(showsBubble: kind == ClearRemindUIType.clearRemind);
    }
}
