using Zoqa.Engine.UI;

namespace GameFrame;

public sealed class ScrollViewVerticalBar : ScrollViewBar
{
    // The centre of the handle reaches both ends of the track.
    protected override float Travel => -Track.Size.Y;

    protected override float Offset { get => Handle.AnchoredPosition.Y; set => Handle.AnchoredPosition = new(0, value); }

    protected override float PointOn(PointerEvent e) => Track.ScreenToLocal(e.Position).Y;
}
