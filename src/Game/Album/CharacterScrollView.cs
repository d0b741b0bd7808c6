/*
 * Lists the guests from AlbumGuest.All() and makes the scrollable content slightly taller than the
 * base class does.
 */
using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>A simple grid of all guests.</summary>
public sealed class CharacterScrollView : LoopScrollBaseView<AlbumGuest>
{
    const float BottomMargin = 32;

    protected override void LoadConfigList() => allConfigList = AlbumGuest.All();

    protected override void UpdateContentSize()
    {
        base.UpdateContentSize();
        // Extends the height left by the base call, so it must run after it.
        contentRectTrans.SetSize(Axis.Vertical, contentRectTrans.Size.Y + BottomMargin);
    }
}
