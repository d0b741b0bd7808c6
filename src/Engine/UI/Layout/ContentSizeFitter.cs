namespace Zoqa.Engine.UI;

/// <summary>Makes an object as large as the text or group on it would like to be.</summary>
public sealed class ContentSizeFitter : LayoutController
{
    bool fitWidth, fitHeight;

    public bool FitWidth { get => fitWidth; set => Change(ref fitWidth, value); }

    public bool FitHeight { get => fitHeight; set => Change(ref fitHeight, value); }

    internal override void Fit(Axis axis)
    {
        if (!(axis == Axis.Horizontal ? fitWidth : fitHeight))
            return;
        var wish = Layout.Measure(RectTransform, axis).Preferred;
        if (wish >= 0)
            RectTransform.SetSize(axis, wish);
    }
}
