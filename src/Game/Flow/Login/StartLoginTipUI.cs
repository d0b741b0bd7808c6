using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The player has signed in to an account with a shop of its own: the game begins anew in there.</summary>
public sealed class StartLoginTipUI : BaseUI
{
    public StartLoginTipUI() => UINode = EUINode.UIMessage;

    protected override void InitializeComponent()
    {
        Get<Button>("btnContinue").AddClick(LoginControl.BeginAnew);
        Get<Button>("close").AddClick(LoginControl.BeginAnew);
    }
}
