using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The small settings: everything is on or off.</summary>
public sealed class settingUI : SettingScreen
{
    protected override void Awake()
    {
        base.Awake();
        CloseBy("close", "mask");
        BindVolume("music", VoiceType.Music, GlobalData.MusicGameVolume, "MusicOn", "MusicOff");
        BindVolume("sound", VoiceType.Sound, GlobalData.SoundGameVolume, "SoundOn", "SoundOff");
    }

    void BindVolume(string button, VoiceType type, float volume, string on, string off)
    {
        Show();
        Get<Button>(button).Clicked += () =>
        {
            AudioManager.Instance.SetMusicGameVolume(type, volume = volume > 0.5f ? 0 : 1);
            AudioControl.I.PlayAudio(volume > 0 ? AudioDefine.toggle : AudioDefine.toggleoff);
            Show();
        };

        void Show()
        {
            Get(on).SetActive(volume > 0);
            Get(off).SetActive(volume <= 0);
        }
    }
}
