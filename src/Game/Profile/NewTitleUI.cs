using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>The player has a new title, and may wear it at once.</summary>
public sealed class NewTitleUI : GetItemPopUI
{
    int Title => GetArg<RewardData>(0)!.itemId;

    public NewTitleUI() => CloseAnim = EUIAnim.FadeOut;

    protected override void Awake()
    {
        Get("PersonalTitleInfo").ShowTitle(Title);
        LeaveBy(Go, "mask", "btnLater");
        Get<Button>("btnWear").AddClick(() =>
        {
            PersonalInfoControl.I.SetTitleNameId(Title);
            Go();
        });
    }

    protected override void Leave() => CloseSelf();
}
