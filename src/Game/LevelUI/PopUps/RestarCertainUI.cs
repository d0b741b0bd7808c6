using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Makes sure that the player means to begin the level anew: the button can be pressed only after a while.</summary>
public sealed class RestarCertainUI : LevelPopUI
{
    const int SecondsToWait = 3;

    protected override void Awake()
    {
        CloseBy("img_mask");
        Get<Button>("goOn").AddClick(OnGoOnClick);
        Get<Button>("reStart").AddClick(() =>
        {
            Restart();
            CloseSelf();
        });
        Offer("RestartVideoBtn", VideoPlaces.Restart, Restart);
        Get<Text>("logoText").SetLang(LevelModelChangeCtrl.I.Current.RestartText);
    }

    public override void Refresh() => CountDown(SecondsToWait, ShowCountdown);

    void ShowCountdown(int secondsLeft)
    {
        var isFree = LevelModelChangeCtrl.I.Current.FreeTries is not { Left: < 1 };
        Get("reStart").SetActive(secondsLeft == 0 && isFree);
        Get("objRestartVideoBtn").SetActive(secondsLeft == 0 && !isFree);
        Get("reStartGrayBtn").SetActive(secondsLeft > 0);
        Get<Text>("texRes").Value = secondsLeft > 0 ? Lang.Text("RestarUI_ready", secondsLeft) : "";
    }

    /// <summary>Back to the game, not to the settings. A lost board still waits for an answer.</summary>
    void OnGoOnClick()
    {
        if (GetArg<string>(0) != nameof(NewFailRemindUI))
            CloseAsker();
        CloseSelf();
    }

    void CloseAsker()
    {
        if (GetArg<string>(0) is { } asker)
            GameFrameEntry.GetModule<UIModule>().CloseForName(asker);
    }

    void Restart()
    {
        DeleteCarControl.I.StopClearUICoro();
        AdControl.I.ShowReviveAD();
        CloseAsker();
        LevelModelChangeCtrl.I.RestartLevel();
    }
}
