using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Tells the player that the game restarts, because the account that they have signed in to has its own shop.</summary>
public sealed class StartLoginTipUI : BaseUI
{
    public StartLoginTipUI() => UINode = EUINode.UIMessage;

    protected override void InitializeComponent()
    {
        Get<Button>("btnContinue").AddClick(LoginControl.Restart);
        Get<Button>("close").AddClick(LoginControl.Restart);
    }
}
