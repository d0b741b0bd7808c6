using System.Numerics;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

public enum UITipType { NormalTip, SpecialTip }

/// <summary>A line of text that rises, stays long enough to be read and is gone.</summary>
public sealed class TipUI : BaseUI
{
    const float StepTime = 0.5f;

    /// <summary>So long it can be read while it comes and goes.</summary>
    const float ReadOnTheWay = 0.3f;

    static readonly Vector2 below = new(0, -60), nudged = new(0, -20), above = new(0, 80);

    Tween show;
    float readingTime;

    public TipUI() => (UINode, OpenSound, CloseSound) = (EUINode.UITip, 0, 0);

    bool IsSpecial => GetArg<UITipType>(1) == UITipType.SpecialTip;

    protected override void Awake()
    {
        Get("objTip_01").SetActive(!IsSpecial);
        Get("objTip_02").SetActive(IsSpecial);
        Write(GetArg<string>(0) ?? "");
    }

    public override void Refresh()
    {
        var group = gameObject.GetOrAddComponent<CanvasGroup>();
        (group.Alpha, group.BlocksRaycasts) = (0, false);
        Rise(below);
    }

    /// <summary>Another line takes the place of this one, unless this one is special.</summary>
    public void Say(string text)
    {
        if (!isInstance || IsSpecial)
            return;
        Write(text);
        Rise(nudged);
    }

    void Write(string text)
    {
        Get<Text>(IsSpecial ? "texTip02" : "texTip01").Value = text;
        readingTime = ReadingTime.Of(text);
    }

    void Rise(Vector2 from)
    {
        var group = gameObject.GetComponent<CanvasGroup>()!;
        show.Kill();
        rectTransform.AnchoredPosition = from;
        show = Tween.Sequence()
            .Append(rectTransform.AnchoredMoveTo(Vector2.Zero, StepTime)).Join(group.FadeTo(1, StepTime))
            .AppendInterval(StepTime + Math.Max(0, readingTime - ReadOnTheWay))
            .Append(rectTransform.AnchoredMoveTo(above, StepTime)).Join(group.FadeTo(0, StepTime))
            .Unscaled().OnComplete(CloseSelf);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        show.Kill();
        GetArg<Action>(2)?.Invoke();
    }
}
