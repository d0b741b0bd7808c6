using Zoqa.Engine;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Brings a text and the room beside it to the middle together. A text that is too long gets smaller letters.</summary>
public sealed class TmpFixSpaceMidAdjust : Component
{
    /// <summary>The room is behind the text.</summary>
    public bool isRight { get; set; }

    /// <summary>Its place, seen from the edge of the text, says how much room there is.</summary>
    public RectTransform? spaceRect { get; set; }

    /// <summary>The most that both may cover.</summary>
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
        (text.Align, text.BestFit) = (HorizontalAlign.Center, true);
        var room = spaceRect.AnchoredPosition.X * spaceRect.LocalScale.X * (isRight ? 1 : -1);
        var width = MathF.Min(text.PreferredWidth, maxValue - room);
        rect.SetSize(Axis.Horizontal, width);
        rect.AnchoredPosition = rect.AnchoredPosition with { X = (width + room) / (isRight ? -2 : 2) };
    }

    protected override void OnEnable() => RefreshShow();
}
