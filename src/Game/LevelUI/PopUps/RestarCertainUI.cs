using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Makes sure that the player means to begin the level anew: the button can be pressed only after a while.</summary>
public sealed class RestarCertainUI : LevelPopUI
{
    int secondsLeft = 3;

    protected override void Awake()
    {
        CloseBy("goOn", "img_mask");
        Get<Button>("reStart").AddClick(OnConfirmRestartClick);
        Get<Text>("logoText").SetLang(LevelModelChangeCtrl.I.Current.Kind.RestartText);
    }

    public override void Refresh()
    {
        ShowCountdown();
        World.Current.Routines.Start(Count(), this);
    }

    IEnumerator Count()
    {
        while (secondsLeft > 0)
        {
            yield return Wait.Seconds(1);
            secondsLeft--;
            ShowCountdown();
        }
    }

    void ShowCountdown()
    {
        Get("reStart").SetActive(secondsLeft == 0);
        Get("reStartGrayBtn").SetActive(secondsLeft > 0);
        Get<Text>("texRes").Value = secondsLeft > 0 ? Lang.Text("RestarUI_ready", secondsLeft) : "";
    }

    /// <summary>The screen that asked for it closes, too.</summary>
    void OnConfirmRestartClick()
    {
        DeleteCarControl.I.StopClearUICoro();
        AdControl.I.ShowReviveAD();
        GameFrameEntry.GetModule<UIModule>().CloseForName(GetArg<string>(0)!);
        LevelModelChangeCtrl.I.RestartLevel();
        CloseSelf();
    }
}
