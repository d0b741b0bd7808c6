using Zoqa.Engine.UI;

namespace GameFrame;

public sealed class ScrollViewVerticalBar : ScrollViewBar
{
    /// <summary>The middle of the handle goes all the way.</summary>
    protected override float Travel => -Track.Size.Y;

    protected override float Offset { get => Handle.AnchoredPosition.Y; set => Handle.AnchoredPosition = new(0, value); }

    protected override float PointOn(PointerEvent e) => Track.ScreenToLocal(e.Position).Y;
}
