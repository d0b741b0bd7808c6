using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The server no longer knows the player, or knows him somewhere else: the game ends here, or begins anew.</summary>
public sealed class LoginTipUI : BaseUI
{
    public LoginTipUI() => UINode = EUINode.UIMessage;

    protected override void InitializeComponent()
    {
        var isElsewhere = GetArg<int>() is HttpErrorCode.TOKEN_INVALID or HttpErrorCode.TOKEN_Replaced;
        Get<Text>("logoText").Value = Lang.Text(isElsewhere ? "loginTip_t2" : "loginTip_t1");
        Get<Button>("reStart").AddClick(LoginControl.BeginAnew);
        Get<Button>("goOn").AddClick(Platform.Quit);
        if (!isElsewhere)
            return;
        Get<RectTransform>("goOn").AnchoredPosition = Get<RectTransform>("reStart").AnchoredPosition;
        Get("reStart").SetActive(false);
    }
}
