namespace Zoqa.MainMenu;

/// <summary>A book over the start screen, which covers all but its edges: the map behind it stands still.</summary>
public abstract class AlbumUI : BaseUI
{
    protected AlbumUI() => (OpenAnim, CloseAnim, OpenSound) = (EUIAnim.ScaleIn, EUIAnim.ScaleOut, AudioDefine.page);

    protected override void OpenLater()
    {
        base.OpenLater();
        StartUICtrl.I.StandStill(true);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        StartUICtrl.I.StandStill(false);
    }
}
