using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Makes sure that the player means to begin the level anew: the button can be pressed only after a while.</summary>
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

    void Restart()
    {
        // What waits to be shown belongs to the board that goes.
        MainLevelPlayUICtrl.I.popUITool.Dispose();
        DeleteCarControl.I.StopClearUICoro();
        AdControl.I.ShowReviveAD();
        if (GetArg<string>(0) is { } asker)
            GameFrameEntry.GetModule<UIModule>().CloseForName(asker);
        LevelModelChangeCtrl.I.RestartLevel();
    }
}
