using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>A place of a festival that fills the whole screen. Its animation looks as if the player steps in and out.</summary>
public abstract class FestivalPlaceUI : BaseUI
{
    const float StepTime = 0.25f, Near = 1.15f;

    protected FestivalPlaceUI()
    {
        OpenAnim = EUIAnim.Customize;
        CloseAnim = EUIAnim.Customize;
    }

    /// <summary>The screen behind this one. It is not drawn while this one covers it. Null if there is none.</summary>
    protected virtual BaseUI? Behind => null;

    protected override void OpenLater()
    {
        base.OpenLater();
        Behind?.SetVisible(false);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        // If the festival ends, the screen can close during a conversation.
        Screens.Close<CityEventChatUI>();
        Behind?.SetVisible(true);
    }

    protected override IEnumerator OpenAnimCustomize()
    {
        var page = gameObject.GetOrAddComponent<CanvasGroup>();
        page.Alpha = 0;
        transform.LocalScale = new(Near);
        page.FadeTo(1, StepTime).Unscaled().OwnedBy(this);
        yield return transform.ScaleTo(1, StepTime).Eased(Ease.OutQuad).Unscaled().OwnedBy(this);
    }

    protected override IEnumerator CloseAnimCustomize()
    {
        gameObject.GetOrAddComponent<CanvasGroup>().FadeTo(0, StepTime).Unscaled().OwnedBy(this);
        yield return transform.ScaleTo(Near, StepTime).Eased(Ease.InQuad).Unscaled().OwnedBy(this);
    }
}
