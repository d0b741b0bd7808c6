namespace Zoqa.MainMenu;

/// <summary>Explains the album when the player opens it for the first time.</summary>
public sealed class WXCollectionGuideUI : LevelPopUI
{
    protected override void Awake()
    {
        CloseBy("btnExit", "imgMask");
        GuideControl.I.IsHasPopWXCollectionUI = true;
    }
}
