using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The ticket of a fair, with the guest whom the player can win there. If the fair is closed, it tells when it opens.
/// </summary>
public sealed class CityEventLoopItem(Fair? fair, Action<Fair> visit) : BaseItem
{
    const float KnownGuestAlpha = 0.5f;

    /// <summary>The piece of the torn ticket that is shown if there is no fair: 1 or 2.</summary>
    public int Rumour { get; init; }

    protected override void Awake()
    {
        Get("unlockNode").SetActive(fair is { IsOpen: true });
        Get("lockNode").SetActive(fair is { IsOpen: false });
        if (fair == null)
            Get($"rumour{Rumour}").SetActive(true);
        else if (fair.IsOpen)
            ShowOpen(fair);
        else
            ShowComing(fair);
    }

    void ShowOpen(Fair fair)
    {
        Get<Text>("titleText").SetLang(fair.Row.ActivityName);
        Get<Text>("actionBtnText").SetLang(LangKeyConst.CityEventStart);
        Get<Image>("cityIcon").SetTexturesSprite(fair.Picture);
        Get<StateComponent>("rewardState").SetState(fair.IsPassed ? "AlreadyGet" : "NoGet");
        Get<CanvasGroup>("roleItemNode").Alpha = fair.IsPassed ? KnownGuestAlpha : 1;
        new GuestPicture(Get("roleItemNode")).Show(fair.Friend);
        Get("news").SetActive(fair.HasNews);
        Get<Button>("actionBtn").AddClick(() => visit(fair));
    }

    void ShowComing(Fair fair)
    {
        Get<Image>("duskIcon").SetTexturesSprite(fair.EveningPicture);
        Get<Text>("lockedName").SetLang(fair.Row.ActivityName);
        Get<Text>("lockedGrade").Value = fair.UnlockGrade < 0 ? "?" : $"{fair.UnlockGrade}";
        Get<Text>("lockedHint").Value = fair.OpeningHint;
    }
}
