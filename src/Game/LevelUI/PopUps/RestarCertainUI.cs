using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Asks whether to restart the level. The button is disabled for some seconds to prevent accidental taps.</summary>
public sealed class RestarCertainUI : LevelPopUI
{
    const int SecondsToWait = 3;

    protected override void Awake()
    {
        CloseBy("img_mask", "goOn");
        Get<Button>("reStart").AddClick(() =>
        {
            Restart();
            CloseSelf();
        });
        OfferBreak("RestartVideoBtn", VideoPlaces.Restart, Restart);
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

    void Restart()
    {
        // Discard the waiting pop-ups, because they belong to the old board.
        MainLevelPlayUICtrl.I.popUITool.Dispose();
        DeleteCarControl.I.StopClearUICoro();
        AdControl.I.ShowReviveAD();
        if (GetArg<string>(0) is { } asker)
            Screens.CloseForName(asker);
        LevelModelChangeCtrl.I.RestartLevel();
    }
}
