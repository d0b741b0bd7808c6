namespace Zoqa.Festivals;

/// <summary>The invitation to a festival, a pop-up over the start screen.</summary>
public abstract class FestivalInvitationUI : BaseUI
{
    protected FestivalInvitationUI()
    {
        UINode = EUINode.UITip;
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    /// <summary>Closes the invitation, and opens the main screen of the festival.</summary>
    protected void Accept<T>() where T : FestivalMainUI, new()
    {
        CloseSelf();
        Home.Open<T>();
    }
}
