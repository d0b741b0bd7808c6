using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The player's volumes and switches. Over a level it has the ways out of it, elsewhere what leads to the people behind the game.</summary>
public sealed class NewSettingUI : LevelPopUI
{
    /// <summary>A smaller change of a volume is no change.</summary>
    const float Audible = 0.01f;

    const float LongestLeader = 230, LeaderGap = 20, DotWidth = 10;

    /// <summary>For everything that a device may lack.</summary>
    static readonly (string Button, SDKOpenFunction Page)[] pages =
    [
        ("feedbackButton", SDKOpenFunction.ShowFeedback), ("shareButton", SDKOpenFunction.ShowShare),
        ("policy", SDKOpenFunction.ShowPolicy), ("userProto", SDKOpenFunction.ShowUserProtocol),
    ];

    protected override bool IsPause => MainLevelPlayUICtrl.I.IsOpen;

    protected override void Awake()
    {
        DeleteCarControl.I.StopClearUICoro();
        CloseBy("close", "img");
        BindVolume("MusicSlider", VoiceType.Music, GlobalData.MusicGameVolume);
        BindVolume("SoundSlider", VoiceType.Sound, GlobalData.SoundGameVolume);
        BindSwitch("btnVirbe", "virbeSwiftOff", static () => GlobalData.Vibration == 1, static isOn => GlobalData.Vibration = isOn ? 1 : 0);
        BindSwitch("btnCardTipSwift", "cardTipSwiftOff", static () => BoxControl.I.IsOpenUpCardTip, static isOn => BoxControl.I.IsOpenUpCardTip = isOn);
        var mapScale = Get<Slider>("mapScaleSlider");
        mapScale.SetSilently(CharacterInfoControl.I.IsOpenMapScale ? 1 : 0);
        mapScale.ValueChanged += static value =>
        {
            CharacterInfoControl.I.IsOpenMapScale = value > 0.5f;
            MapControl.Instance?.View.CanZoom = CharacterInfoControl.I.IsOpenMapScale;
        };
        if (MainLevelPlayUICtrl.I.IsOpen)
            ShowWaysOut();
        else
            ShowPages();
    }

    public override void Refresh()
    {
        base.Refresh();
        LeadOn("texVirbe", "imhVibraDot");
        LeadOn("texCardTipSwift", "imhCardTipDot");
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        UserDataPrefs.OnSave();
    }

    void BindVolume(string name, VoiceType type, float volume)
    {
        var slider = Get<Slider>(name);
        slider.SetSilently(volume);
        slider.ValueChanged += value =>
        {
            if (MathF.Abs(value - volume) > Audible)
                AudioManager.Instance.SetMusicGameVolume(type, volume = value);
        };
    }

    void BindSwitch(string button, string look, Func<bool> isOn, Action<bool> turn)
    {
        var node = Get<SwfitNodeMono>(look);
        node.RefreshSwift(isOn(), false);
        Get<Button>(button).Clicked += () =>
        {
            turn(!isOn());
            node.RefreshSwift(isOn(), true);
            AudioControl.I.PlayAudio(isOn() ? AudioDefine.toggle : AudioDefine.toggleoff);
        };
    }

    /// <summary>Where tries are counted, it tells how many are left.</summary>
    void ShowWaysOut()
    {
        var tries = LevelModelChangeCtrl.I.Current.FreeTries;
        Get<StateComponent>("set").SetState(tries == null ? "InGame" : "InStackGame");
        if (tries is var (left, most))
            Get<Text>("FreeChallengeInfoText").SetLang("StackActivityHomeUI_Free", left, most);
        foreach (var name in (string[])["reStart", "RestartBtn"])
            Get<Button>(name).AddClick(static () => GameFrameEntry.GetModule<UIModule>().Show<RestarCertainUI>(nameof(NewSettingUI)));
        foreach (var name in (string[])["backToMain", "BackHomeBtn"])
            Get<Button>(name).AddClick(LeaveLevel);
    }

    void ShowPages()
    {
        Get<StateComponent>("set").SetState("StartUI_Share");
        foreach (var (button, page) in pages)
            SDKExtension.BindFunctionBtn(page, Get<Button>(button));
        Get("objLogin").SetActive(SDKExtension.IsOpen(SDKOpenFunction.ShowLogin));
        Get<Button>("LoginButton").AddClick(LoginControl.I.CutoverLogin);
        Listen(GlobalEventType.RefreshGoogleLoginState, _ => ShowAccount());
        ShowAccount();
    }

    void ShowAccount()
    {
        Get("LoginButton").SetActive(!LoginControl.I.IsAccount);
        Get("texLoginInfo").SetActive(LoginControl.I.IsAccount);
        Get<Text>("texLoginInfo").Value = $"ID: {LoginControl.I.Uid}";
    }

    /// <summary>Dots lead from a label to its switch.</summary>
    void LeadOn(string label, string dots)
    {
        var text = Get<Text>(label);
        var room = -text.RectTransform.AnchoredPosition.X - text.PreferredWidth - LeaderGap;
        var leader = Get<RectTransform>(dots);
        leader.SizeDelta = leader.SizeDelta with { X = Math.Clamp(MathF.Truncate(room / DotWidth) * DotWidth, 0, LongestLeader) };
    }

    void LeaveLevel()
    {
        CloseSelf();
        LevelModelChangeCtrl.I.Current.Leave();
    }
}
