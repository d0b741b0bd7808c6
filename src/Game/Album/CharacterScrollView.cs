using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>All guests in a plain grid.</summary>
public sealed class CharacterScrollView : LoopScrollBaseView<AlbumGuest>
{
    const float Foot = 32;

    protected override void LoadConfigList() => allConfigList = AlbumGuest.All();

    protected override void UpdateContentSize()
    {
        base.UpdateContentSize();
        contentRectTrans.SetSize(Axis.Vertical, contentRectTrans.Size.Y + Foot);
    }
}
