using Zoqa.Engine;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Centres a text together with the space beside it. If the text is too long, its font size is reduced.</summary>
public sealed class TmpFixSpaceMidAdjust : Component
{
    /// <summary>Whether the space is to the right of the text.</summary>
    public bool isRight { get; set; }

    /// <summary>Object whose distance from the edge of the text is the width of the space.</summary>
    public RectTransform? spaceRect { get; set; }

    /// <summary>Maximum width of the text and the space together.</summary>
    public float maxValue { get; set; }

    public void RefreshShow()
    {
        if (spaceRect == null || GetComponent<Text>() is not { } text)
            return;
        GetComponent<IUILang>()?.Refresh();
        var rect = text.RectTransform;
        spaceRect.AnchorMin = spaceRect.AnchorMax = spaceRect.Pivot = new(0, 0.5f);
        rect.AnchorMin = rect.AnchorMax = new(0.5f);
        rect.Pivot = new(isRight ? 0 : 1, 0.5f);
        text.Align = HorizontalAlign.Center;
        text.BestFit = true;
        var space = spaceRect.AnchoredPosition.X * spaceRect.LocalScale.X * (isRight ? 1 : -1);
        var width = MathF.Min(text.PreferredWidth, maxValue - space);
        rect.SetSize(Axis.Horizontal, width);
        rect.AnchoredPosition = rect.AnchoredPosition with { X = (width + space) / (isRight ? -2 : 2) };
    }

    protected override void OnEnable() => RefreshShow();
}
