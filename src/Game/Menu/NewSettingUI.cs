using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The player's volumes and switches, and his account where he has one.</summary>
public sealed class NewSettingUI : SettingScreen
{
    /// <summary>A smaller change of a volume is no change.</summary>
    const float Audible = 0.01f;

    const float LongestLeader = 230, LeaderGap = 20, DotWidth = 10;

    static bool FillsScreen => Window.Current?.FillsScreen == true;

    protected override void Awake()
    {
        base.Awake();
        CloseBy("close", "img");
        BindVolume("MusicSlider", VoiceType.Music, GlobalData.MusicGameVolume);
        BindVolume("SoundSlider", VoiceType.Sound, GlobalData.SoundGameVolume);
        BindSwitch("btnVirbe", "virbeSwiftOff", static () => GlobalData.Vibration == 1, static isOn =>
        {
            GlobalData.Vibration = isOn ? 1 : 0;
            AudioControl.I.PlayVibrative(AudioControl.I.vibrativeTime_comit, AudioControl.I.vibrativeType_comit);
        });
        Get("vibration").SetActive(SDKToolManager.CanVibrate());
        BindSwitch("btnCardTipSwift", "cardTipSwiftOff", static () => BoxControl.I.IsOpenUpCardTip, static isOn => BoxControl.I.IsOpenUpCardTip = isOn);
        BindSwitch("btnFullScreen", "fullScreenOff", static () => FillsScreen, static isOn => Window.Current?.FillsScreen = isOn);
        Get("fullScreen").SetActive(Window.Current != null);
        Screen.Resized += ShowFullScreen;
        Get<Button>("languageButton").AddClick(() =>
        {
            GameFrameEntry.GetModule<LangModule>().ChooseNext();
            Refresh();
        });
        var mapScale = Get<Slider>("mapScaleSlider");
        mapScale.SetSilently(CharacterInfoControl.I.IsOpenMapScale ? 1 : 0);
        mapScale.ValueChanged += static value =>
        {
            CharacterInfoControl.I.IsOpenMapScale = value > 0.5f;
            MapControl.Instance?.View.CanZoom = CharacterInfoControl.I.IsOpenMapScale;
        };
    }

    public override void Refresh()
    {
        base.Refresh();
        LeadOn("texFullScreen", "imgFullScreenDot");
        LeadOn("texVirbe", "imhVibraDot");
        LeadOn("texCardTipSwift", "imhCardTipDot");
        LeadOn("texMapScale", "imgMapScaleDot");
        ShowAccount();
    }

    /// <summary>Also when the game begins anew behind it.</summary>
    public override void Dispose()
    {
        Screen.Resized -= ShowFullScreen;
        base.Dispose();
    }

    /// <summary>A key changes it as well.</summary>
    void ShowFullScreen() => Get<SwfitNodeMono>("fullScreenOff").RefreshSwift(FillsScreen, false);

    void BindVolume(string name, VoiceType type, float volume)
    {
        var slider = Get<Slider>(name);
        slider.SetSilently(volume);
        slider.ValueChanged += value =>
        {
            if (value > 0 && MathF.Abs(value - volume) <= Audible)
                return;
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
    protected override void ShowWaysOut()
    {
        base.ShowWaysOut();
        if (LevelModelChangeCtrl.I.Current.FreeTries is not var (left, most))
            return;
        Get<StateComponent>("set").SetState("InStackGame");
        Get<Text>("FreeChallengeInfoText").SetLang("StackActivityHomeUI_Free", left, most);
        BindWaysOut("RestartBtn", "BackHomeBtn");
    }

    protected override void ShowPages()
    {
        base.ShowPages();
        foreach (var (button, page) in ((string, SDKOpenFunction)[])
            [("banhao", SDKOpenFunction.ShowGameBanHao), ("GDPR", SDKOpenFunction.GDPRUser), ("moreChooseButton", SDKOpenFunction.ShowMoreSetting)])
            SDKExtension.BindFunctionBtn(page, Get<Button>(button));
        Get("objLogin").SetActive(SDKExtension.IsOpen(SDKOpenFunction.ShowLogin));
        var words = Get<InputField>("accountInput");
        words.Value = AppInfoManager.GetAccount();
        words.Submitted += _ => SignIn();
        Get<Button>("LoginButton").AddClick(SignIn);
        Get<Button>("penAccount").AddClick(() => ShowAccount(isChanging: true));
        Listen(GlobalEventType.RefreshGoogleLoginState, _ => ShowAccount());
    }

    /// <summary>Who takes away the words of his account is a guest again.</summary>
    void SignIn()
    {
        var words = Get<InputField>("accountInput");
        if (words.Value.Trim() == "" && !LoginControl.I.IsAccount)
            EventSystem.Selected = words.GameObject;
        else
            LoginControl.I.CutoverLogin(words.Value.Trim());
    }

    /// <param name="isChanging">The player has an account, and wants another one.</param>
    void ShowAccount(bool isChanging = false)
    {
        var isSignedIn = LoginControl.I.IsAccount && !isChanging;
        foreach (var name in (string[])["LoginButton", "accountInput"])
            Get(name).SetActive(!isSignedIn);
        foreach (var name in (string[])["texLogin", "texLoginInfo", "penAccount"])
            Get(name).SetActive(isSignedIn);
        Get<Text>("texLoginInfo").Value = $"{LangConfigHelper.setting_loginTex}\nID: {LoginControl.I.Uid}";
    }

    /// <summary>Dots lead from a label to its switch.</summary>
    void LeadOn(string label, string dots)
    {
        var text = Get<Text>(label);
        var room = -text.RectTransform.AnchoredPosition.X - text.PreferredWidth - LeaderGap;
        var leader = Get<RectTransform>(dots);
        leader.SizeDelta = leader.SizeDelta with { X = Math.Clamp(MathF.Truncate(room / DotWidth) * DotWidth, 0, LongestLeader) };
    }
}
