using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The player's volumes and switches; over a level also the ways out of it.</summary>
public sealed class NewSettingUI : LevelPopUI
{
    /// <summary>A smaller change of a volume is no change.</summary>
    const float Audible = 0.01f;

    const float LongestLeader = 230, LeaderGap = 20, DotWidth = 10;

    /// <summary>Of the buttons at the foot of the panel, which only a level needs.</summary>
    const float WaysOutHeight = 138;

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
        mapScale.ValueChanged += static value => CharacterInfoControl.I.IsOpenMapScale = value > 0.5f;
        Get<Button>("reStart").AddClick(static () => GameFrameEntry.GetModule<UIModule>().Show<RestarCertainUI>(nameof(NewSettingUI)));
        Get<Button>("backToMain").AddClick(LeaveLevel);
        ShowWaysOut(MainLevelPlayUICtrl.I.mainPlayUI != null);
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
        Get<Button>(button).AddClick(() =>
        {
            turn(!isOn());
            node.RefreshSwift(isOn(), true);
        });
    }

    void ShowWaysOut(bool isInLevel)
    {
        Get<StateComponent>("set").SetState(isInLevel ? "InGame" : "StartUI_Share");
        if (!isInLevel)
            Get<RectTransform>("set").SizeDelta -= new Vector2(0, WaysOutHeight);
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
