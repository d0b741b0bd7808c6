using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The ticket of a fair, with the friend whom one can meet there. A fair that has not come yet keeps its secret.</summary>
public sealed class CityEventLoopItem(Fair? fair, Action<Fair> visit) : BaseItem
{
    const float Known = 0.5f;

    protected override void Awake()
    {
        Get("lockNode").SetActive(fair is not { IsOpen: true });
        Get("unlockNode").SetActive(fair is { IsOpen: true });
        if (fair is not { IsOpen: true })
        {
            if (fair is { UnlockGrade: >= 0 })
                Get<Text>("lockedHint").SetLang("CityEventHomeUI_lockedGrade", fair.UnlockGrade);
            return;
        }
        Get<Text>("titleText").SetLang(fair.Row.ActivityName);
        Get<Text>("actionBtnText").SetLang(LangKeyConst.CityEventStart);
        Get<Image>("cityIcon").SetTexturesSprite("CityEventLevelUI/" + fair.Row.ActivityTexture);
        Get<StateComponent>("rewardState").SetState(fair.IsPassed ? "AlreadyGet" : "NoGet");
        Get<CanvasGroup>("roleItemNode").Alpha = fair.IsPassed ? Known : 1;
        new RolePlace(Get("roleItemNode")).Show(fair.Friend);
        Get("news").SetActive(fair.HasNews);
        Get<Button>("actionBtn").AddClick(() => visit(fair));
    }
}
