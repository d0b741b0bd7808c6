namespace Zoqa.Engine.UI;

/// <summary>Gives an object the preferred size of its text, image or layout group.</summary>
public sealed class ContentSizeFitter : LayoutController
{
    bool fitWidth, fitHeight;

    public bool FitWidth { get => fitWidth; set => Change(ref fitWidth, value); }

    public bool FitHeight { get => fitHeight; set => Change(ref fitHeight, value); }

    internal override void Fit(Axis axis)
    {
        if (!(axis == Axis.Horizontal ? fitWidth : fitHeight))
            return;
        var preferred = Layout.Measure(RectTransform, axis).Preferred;
        if (preferred >= 0)
            RectTransform.SetSize(axis, preferred);
    }
}
