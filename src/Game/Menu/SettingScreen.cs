using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Over a level settings have the ways out of it, elsewhere what leads to the people behind the game.</summary>
public abstract class SettingScreen : LevelPopUI
{
    /// <summary>For everything that a device may lack.</summary>
    static readonly (string Button, SDKOpenFunction Page)[] pages =
    [
        ("feedbackButton", SDKOpenFunction.ShowFeedback), ("shareButton", SDKOpenFunction.ShowShare),
        ("policy", SDKOpenFunction.ShowPolicy), ("userProto", SDKOpenFunction.ShowUserProtocol),
    ];

    protected override bool IsPause => MainLevelPlayUICtrl.I.IsOpen;

    protected override void Awake()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        if (MainLevelPlayUICtrl.I.IsOpen)
            ShowWaysOut();
        else
            ShowPages();
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        UserDataPrefs.OnSave();
    }

    protected virtual void ShowWaysOut()
    {
        Get<StateComponent>("set").SetState("InGame");
        BindWaysOut("reStart", "backToMain");
    }

    protected virtual void ShowPages()
    {
        Get<StateComponent>("set").SetState("StartUI_Share");
        foreach (var (button, page) in pages)
            SDKExtension.BindFunctionBtn(page, Get<Button>(button));
    }

    protected void BindWaysOut(string restart, string home)
    {
        Get<Button>(restart).AddClick(() => GameFrameEntry.GetModule<UIModule>().Show<RestarCertainUI>(GetType().Name));
        Get<Button>(home).AddClick(() =>
        {
            CloseSelf();
            LevelModelChangeCtrl.I.Current.Leave();
        });
    }
}
