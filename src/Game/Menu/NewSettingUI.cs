/*
 * Connects the controls of the settings screen to the stored settings and to the modules that
 * apply them. Awake first lets the base class choose between level buttons and links, which calls
 * the overrides here, and then binds sliders and switches. Refresh fills in what depends on the
 * language or the account, and it runs again after a language change. Account changes reach
 * ShowAccount through an event, and window changes reach the full screen switch through
 * Screen.Resized until Dispose.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The settings: volumes, switches and, if the game has a login, the player's account.</summary>
public sealed class NewSettingUI : SettingScreen
{
    const float MinVolumeChange = 0.01f;

    const float MaxDotsWidth = 230, DotsMargin = 20, DotWidth = 10;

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
        BindSwitch("btnCardTipSwift", "cardTipSwiftOff",
            static () => BoxControl.I.IsOpenUpCardTip, static isOn => BoxControl.I.IsOpenUpCardTip = isOn);
        BindSwitch("btnFullScreen", "fullScreenOff", static () => FillsScreen, static isOn => Window.Current?.FillsScreen = isOn);
        Get("fullScreen").SetActive(Window.Current != null);
        Screen.Resized += ShowFullScreen;
        Get<Button>("languageButton").AddClick(() =>
        {
            GameFrameEntry.GetModule<LangModule>().SwitchToNextLanguage();
            // The labels have other widths in the new language, so the dotted lines must be
            // measured again.
            Refresh();
        });
        var mapScale = Get<Slider>("mapScaleSlider");
        // Set without notifying, so that showing the stored choice does not count as a change by
        // the player.
        mapScale.SetWithoutNotify(CharacterInfoControl.I.IsOpenMapScale ? 1 : 0);
        mapScale.ValueChanged += static value =>
        {
            // The slider works as a switch: 0.5 and below is off, anything above is on.
            CharacterInfoControl.I.IsOpenMapScale = value > 0.5f;
            // Applies the choice to a map that is already there; without one, only the setting
            // changes.
            MapControl.Instance?.View.CanZoom = CharacterInfoControl.I.IsOpenMapScale;
        };
    }

    public override void Refresh()
    {
        base.Refresh();
        var texts = GameFrameEntry.GetModule<LangModule>();
        // Shows the language that a click would switch to, not the current one.
        Get<Text>("nextLanguage").Value = texts.Get("settingUI_languageName", texts.NextLanguage);
        FillWithDots("texFullScreen", "imgFullScreenDot");
        FillWithDots("texVirbe", "imhVibraDot");
        FillWithDots("texCardTipSwift", "imhCardTipDot");
        FillWithDots("texMapScale", "imgMapScaleDot");
        ShowAccount();
    }

    // Done here and not in CloseBefore, because a restart of the game disposes the screen without closing it.
    public override void Dispose()
    {
        Screen.Resized -= ShowFullScreen;
        base.Dispose();
    }

    /// <summary>Updates the switch, because the player can also change between window and full screen with a key.</summary>
    void ShowFullScreen() => Get<SwfitNodeMono>("fullScreenOff").RefreshSwift(FillsScreen, false);

    void BindVolume(string name, VoiceType type, float volume)
    {
        var slider = Get<Slider>(name);
        slider.SetWithoutNotify(volume);
        // The captured parameter keeps the last applied volume, so small steps of a slow drag add
        // up until they count. From 0.50, a move to 0.505 is ignored, but 0.52 is applied and
        // becomes the new reference. Zero or less passes at once, so the slider can always reach
        // silence.
        slider.ValueChanged += value =>
        {
            if (value > 0 && MathF.Abs(value - volume) <= MinVolumeChange)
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
            // The state is read again after the change, so the switch and the sound follow what is
            // really set, even if the change had no effect.
            node.RefreshSwift(isOn(), true);
            AudioControl.I.PlayAudio(isOn() ? AudioDefine.toggle : AudioDefine.toggleoff);
        };
    }

    protected override void ShowLevelButtons()
    {
        base.ShowLevelButtons();
        // If the number of attempts is limited, also shows how many are left.
        if (LevelModelChangeCtrl.I.Current.FreeTries is not var (left, most))
            return;
        Get<StateComponent>("set").SetState("InStackGame");
        Get<Text>("FreeChallengeInfoText").SetLang("StackActivityHomeUI_Free", left, most);
        BindLevelButtons("RestartBtn", "BackHomeBtn");
    }

    protected override void ShowLinks()
    {
        base.ShowLinks();
        foreach (var (button, page) in ((string, SDKOpenFunction)[])
            [("banhao", SDKOpenFunction.ShowGameBanHao), ("GDPR", SDKOpenFunction.GDPRUser), ("moreChooseButton", SDKOpenFunction.ShowMoreSetting)])
            SDKExtension.BindFunctionBtn(page, Get<Button>(button));
        Get("objLogin").SetActive(SDKExtension.IsOpen(SDKOpenFunction.ShowLogin));
        var input = Get<InputField>("accountInput");
        input.Value = AppInfoManager.GetAccount();
        input.Submitted += _ => SignIn();
        Get<Button>("LoginButton").AddClick(SignIn);
        Get<Button>("penAccount").AddClick(() => ShowAccount(isChanging: true));
        // Shows the account again when the login state changes. This call leaves isChanging false,
        // so the input field gives way to the account once the player is signed in.
        Listen(GlobalEventType.RefreshGoogleLoginState, _ => ShowAccount());
    }

    /// <summary>Signs in to the account that the player has entered. If the field is empty, signs out.</summary>
    void SignIn()
    {
        var input = Get<InputField>("accountInput");
        // An empty field without an account leaves nothing to do, so the field gets the focus
        // instead. With an account, the empty text is passed on, which signs out.
        if (input.Value.Trim() == "" && !LoginControl.I.IsAccount)
            EventSystem.Selected = input.GameObject;
        else
            LoginControl.I.CutoverLogin(input.Value.Trim());
    }

    /// <param name="isChanging">Whether the player has an account but wants to sign in to another one.</param>
    void ShowAccount(bool isChanging = false)
    {
        var isSignedIn = LoginControl.I.IsAccount && !isChanging;
        foreach (var name in (string[])["LoginButton", "accountInput"])
            Get(name).SetActive(!isSignedIn);
        foreach (var name in (string[])["texLogin", "texLoginInfo", "penAccount"])
            Get(name).SetActive(isSignedIn);
        Get<Text>("texLoginInfo").Value = $"{LangConfigHelper.setting_loginTex}\nID: {LoginControl.I.Uid}";
    }

    /// <summary>Fills the space between a label and its switch with a dotted line.</summary>
    void FillWithDots(string label, string dots)
    {
        var text = Get<Text>(label);
        // Assumes that the label starts left of its anchor, so its X is negative. At X = -300 with
        // a text 113 wide, 300 - 113 - 20 = 167 remains, which is cut to 160 to keep whole dots. A
        // text that is too long gives a negative space and thus a width of 0, and 245 would end at
        // the limit of 230.
        var space = -text.RectTransform.AnchoredPosition.X - text.PreferredWidth - DotsMargin;
        var line = Get<RectTransform>(dots);
        line.SizeDelta = line.SizeDelta with { X = Math.Clamp(MathF.Truncate(space / DotWidth) * DotWidth, 0, MaxDotsWidth) };
    }
}
