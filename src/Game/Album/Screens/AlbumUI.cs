namespace Zoqa.MainMenu;

/// <summary>A book over the start screen, which covers all but its edges: the map behind it stands still.</summary>
public abstract class AlbumUI : BaseUI
{
    int[]? tunesBefore;

    protected AlbumUI() => (OpenAnim, CloseAnim, OpenSound) = (EUIAnim.ScaleIn, EUIAnim.ScaleOut, AudioDefine.page);

    protected override void OpenLater()
    {
        base.OpenLater();
        StartUICtrl.I.StandStill(true);
        tunesBefore = AudioControl.I.Tunes;
        CustomizationControl.I.PlayMapBGM(AudioDefine.bgm_album);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        StartUICtrl.I.StandStill(false);
        if (tunesBefore is { Length: > 0 } && AudioControl.I.Tunes is [AudioDefine.bgm_album])
            AudioControl.I.PlayBGM(tunesBefore);
    }
}
