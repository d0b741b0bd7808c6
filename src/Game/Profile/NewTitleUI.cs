using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>The player has a new title, and may wear it at once. The game stands still meanwhile.</summary>
public sealed class NewTitleUI : GetItemPopUI
{
    bool hasPaused;

    int Title => GetArg<RewardData>(0)!.itemId;

    public NewTitleUI() => CloseAnim = EUIAnim.FadeOut;

    protected override void Awake()
    {
        if (hasPaused = !GlobalData.IsGamePause)
            GlobalData.PauseGame(true);
        Get("PersonalTitleInfo").ShowTitle(Title);
        LeaveBy(Go, "mask", "btnLater");
        Get<Button>("btnWear").AddClick(() =>
        {
            PersonalInfoControl.I.SetTitleNameId(Title);
            Go();
        });
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        if (hasPaused)
            GlobalData.PauseGame(false);
    }

    protected override void Leave() => CloseSelf();
}
