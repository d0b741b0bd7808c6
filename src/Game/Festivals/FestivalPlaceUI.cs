using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>A place of a festival, as large as the screen. The player steps into it, and back out.</summary>
public abstract class FestivalPlaceUI : BaseUI
{
    const float StepTime = 0.25f, Near = 1.15f;

    protected FestivalPlaceUI() => (OpenAnim, CloseAnim) = (EUIAnim.Customize, EUIAnim.Customize);

    /// <summary>The screen from which the player has come. It need not be drawn until he is back.</summary>
    protected virtual BaseUI? Behind => null;

    protected override void OpenLater()
    {
        base.OpenLater();
        Behind?.SetVisible(false);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        // Who stays there until it closes may still be listening.
        GameFrameEntry.GetModule<UIModule>().Close<CityEventChatUI>();
        Behind?.SetVisible(true);
    }

    protected override IEnumerator OpenAnimCustomize()
    {
        var page = gameObject.GetOrAddComponent<CanvasGroup>();
        (page.Alpha, transform.LocalScale) = (0, new(Near));
        page.FadeTo(1, StepTime).Unscaled().OwnedBy(this);
        yield return transform.ScaleTo(1, StepTime).Eased(Ease.OutQuad).Unscaled().OwnedBy(this);
    }

    protected override IEnumerator CloseAnimCustomize()
    {
        gameObject.GetOrAddComponent<CanvasGroup>().FadeTo(0, StepTime).Unscaled().OwnedBy(this);
        yield return transform.ScaleTo(Near, StepTime).Eased(Ease.InQuad).Unscaled().OwnedBy(this);
    }
}
