using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Common;

/// <summary>Shows short messages in front of all screens, one after another.</summary>
public sealed class ToastUI : BaseUI
{
    const float PopTime = 0.25f, FadeTime = 0.3f, StayTime = 1.5f;

    /// <summary>Size that the background adds to that of the text.</summary>
    static readonly Vector2 margin = new(112, 52);

    readonly Queue<string> messages = [];

    public ToastUI() => UINode = EUINode.UIMessage;

    /// <summary>Shows a message, unless the same one is already waiting.</summary>
    public void ShowMessage(string message)
    {
        if (!messages.Contains(message))
            messages.Enqueue(message);
    }

    public override void Refresh() => World.Current.Routines.Start(ShowAll(), this);

    IEnumerator ShowAll()
    {
        var pill = Get("pill").RectTransform;
        var text = Get<Text>("text");
        var look = Get<CanvasGroup>("pill");
        look.Alpha = 0;
        while (messages.TryPeek(out var message))
        {
            text.Value = message;
            pill.SetSize(new Vector2(MathF.Min(text.PreferredWidth, text.RectTransform.Size.X), text.PreferredHeight) + margin);
            pill.LocalScale = new(0.8f);
            look.FadeTo(1, PopTime / 2).Unscaled();
            yield return pill.ScaleTo(1, PopTime).Eased(Ease.OutBack).Unscaled();
            yield return Wait.UnscaledSeconds(StayTime + ReadingTime.Of(message));
            yield return look.FadeTo(0, FadeTime).Unscaled();
            messages.Dequeue();
        }
        CloseSelf();
    }
}
