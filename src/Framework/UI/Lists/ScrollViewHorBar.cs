/*
 * Supplies the horizontal measurements with which the base class places the handle and interprets
 * drags.
 */
using Zoqa.Engine.UI;

namespace GameFrame;

public sealed class ScrollViewHorBar : ScrollViewBar
{
    /// <summary>
    /// A handle 100 wide on a track 400 wide gives -300.
    /// </summary>
    protected override float Travel => Handle.Size.X - Track.Size.X;

    protected override float Offset { get => Handle.AnchoredPosition.X; set => Handle.AnchoredPosition = new(value, 0); }

    protected override float PointOn(PointerEvent e) => Track.ScreenToLocal(e.Position).X;
}
