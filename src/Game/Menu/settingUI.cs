/*
 * Binds each switch to a button and a pair of objects, one for on and one for off. Bind does the
 * shared work, and BindVolume adapts it to a volume. The state is read through a callback at each
 * redraw, so Bind keeps no copy.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Simple settings with switches only. The game opens <see cref="NewSettingUI"/> instead.</summary>
public sealed class settingUI : SettingScreen
{
    protected override void Awake()
    {
        base.Awake();
        CloseBy("close", "mask");
        BindVolume("music", VoiceType.Music, GlobalData.MusicGameVolume, "MusicOn", "MusicOff");
        BindVolume("sound", VoiceType.Sound, GlobalData.SoundGameVolume, "SoundOn", "SoundOff");
        Bind("virbe",
            static () => GlobalData.Vibration == 1,
            static () => GlobalData.Vibration = GlobalData.Vibration == 1 ? 0 : 1,
            "VirbeOn", "VirbeOff");
        Get("vibration").SetActive(SDKToolManager.CanVibrate());
    }

    /// <summary>
    /// Both lambdas capture the volume parameter, so it holds the state between clicks: 0.8 becomes
    /// 0, then 1.
    /// </summary>
    void BindVolume(string button, VoiceType type, float volume, string on, string off) =>
        Bind(button, () => volume > 0, () => AudioManager.Instance.SetMusicGameVolume(type, volume = volume > 0.5f ? 0 : 1), on, off);

    void Bind(string button, Func<bool> isOn, Action turn, string on, string off)
    {
        Show();
        Get<Button>(button).Clicked += () =>
        {
            // Runs first, so that the sound and the picture follow the new state.
            turn();
            AudioControl.I.PlayAudio(isOn() ? AudioDefine.toggle : AudioDefine.toggleoff);
            Show();
        };

        void Show()
        {
            Get(on).SetActive(isOn());
            Get(off).SetActive(!isOn());
        }
    }
}
