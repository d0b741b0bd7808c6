using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Base class of the settings screens. During a level, they have buttons to restart and to leave it. On the start screen, they
/// have buttons for feedback, sharing and legal notices.
/// </summary>
public abstract class SettingScreen : LevelPopUI
{
    /// <summary>Buttons and the pages that they open. A button is hidden if the platform has no such page.</summary>
    static readonly (string Button, SDKOpenFunction Page)[] links =
    [
        ("feedbackButton", SDKOpenFunction.ShowFeedback), ("shareButton", SDKOpenFunction.ShowShare),
        ("policy", SDKOpenFunction.ShowPolicy), ("userProto", SDKOpenFunction.ShowUserProtocol),
    ];

    protected override bool IsPause => MainLevelPlayUICtrl.I.IsOpen;

    protected override void Awake()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        if (MainLevelPlayUICtrl.I.IsOpen)
            ShowLevelButtons();
        else
            ShowLinks();
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        UserDataPrefs.OnSave();
    }

    protected virtual void ShowLevelButtons()
    {
        Get<StateComponent>("set").SetState("InGame");
        BindLevelButtons("reStart", "backToMain");
    }

    protected virtual void ShowLinks()
    {
        Get<StateComponent>("set").SetState("StartUI_Share");
        foreach (var (button, page) in links)
            SDKExtension.BindFunctionBtn(page, Get<Button>(button));
    }

    protected void BindLevelButtons(string restart, string home)
    {
        Get<Button>(restart).AddClick(() => Screens.Show<RestarCertainUI>(GetType().Name));
        Get<Button>(home).AddClick(() =>
        {
            CloseSelf();
            LevelModelChangeCtrl.I.Current.Leave();
        });
    }
}
