using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Tells the player that the server no longer accepts the login. They can quit or restart the game. After
/// <see cref="HttpErrorCode.TOKEN_INVALID"/>, they can only quit.
/// </summary>
public sealed class LoginTipUI : BaseUI
{
    public LoginTipUI() => UINode = EUINode.UIMessage;

    protected override void InitializeComponent()
    {
        if (MainLevelPlayUICtrl.I.Shown != null)
            GlobalData.PauseGame(true);
        var isLost = GetArg<int>() == HttpErrorCode.TOKEN_INVALID;
        Get<Text>("logoText").Value = Lang.Text(isLost ? "loginTip_t2" : "loginTip_t1");
        Get<Button>("reStart").AddClick(LoginControl.Restart);
        Get<Button>("goOn").AddClick(Platform.Quit);
        if (!isLost)
            return;
        Get<RectTransform>("goOn").AnchoredPosition = Get<RectTransform>("reStart").AnchoredPosition;
        Get("reStart").SetActive(false);
    }
}
