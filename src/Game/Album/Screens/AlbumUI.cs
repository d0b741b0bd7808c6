namespace Zoqa.MainMenu;

/// <summary>
/// Base class of the albums. While they are open, they play their own music and stop the animations of the start screen.
/// </summary>
public abstract class AlbumUI : BaseUI
{
    protected AlbumUI()
    {
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
        OpenSound = AudioDefine.page;
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        Home.PauseAnimations(true);
        CustomizationControl.I.PlayAlbumBGM();
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        Home.PauseAnimations(false);
        CustomizationControl.I.ResumeBGM();
    }
}
