namespace Zoqa.MainMenu;

/// <summary>
/// Base class of the albums. While they are open, they play their own music and stop the animations of the start screen.
/// </summary>
public abstract class AlbumUI : BaseUI
{
    int[]? previousMusic;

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
        previousMusic = AudioControl.I.Tunes;
        CustomizationControl.I.PlayMapBGM(AudioDefine.bgm_album);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        Home.PauseAnimations(false);
        if (previousMusic is { Length: > 0 } && AudioControl.I.Tunes is [AudioDefine.bgm_album])
            AudioControl.I.PlayBGM(previousMusic);
    }
}
