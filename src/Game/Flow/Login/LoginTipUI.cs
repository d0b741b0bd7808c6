using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The server no longer knows the player, and the game ends here. Who is known somewhere else can also begin anew.</summary>
public sealed class LoginTipUI : BaseUI
{
    public LoginTipUI() => UINode = EUINode.UIMessage;

    protected override void InitializeComponent()
    {
        if (MainLevelPlayUICtrl.I.Shown != null)
            GlobalData.PauseGame(true);
        var isLost = GetArg<int>() == HttpErrorCode.TOKEN_INVALID;
        Get<Text>("logoText").Value = Lang.Text(isLost ? "loginTip_t2" : "loginTip_t1");
        Get<Button>("reStart").AddClick(LoginControl.BeginAnew);
        Get<Button>("goOn").AddClick(Platform.Quit);
        if (!isLost)
            return;
        Get<RectTransform>("goOn").AnchoredPosition = Get<RectTransform>("reStart").AnchoredPosition;
        Get("reStart").SetActive(false);
    }
}
