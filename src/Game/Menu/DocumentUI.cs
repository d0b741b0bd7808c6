using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Shows the privacy notice or the terms of use. The argument is "Privacy" or "Terms".</summary>
public sealed class DocumentUI : BaseUI
{
    public DocumentUI()
    {
        UINode = EUINode.UIAlert;
        OpenAnim = EUIAnim.FadeIn;
        CloseAnim = EUIAnim.FadeOut;
    }

    protected override void InitializeComponent()
    {
        CloseBy("ok", "close", "mask");
        Get<Button>("forget").AddClick(() =>
        {
            CloseSelf();
            Screens.Close<NewSettingUI>();
            Screens.Show<LoginOutUI>();
        });
    }

    public override void Refresh()
    {
        Get<StateComponent>("set").SetState(GetArg<string>() ?? "Privacy");
        // If there is a server, the privacy notice also says what data it receives.
        if (HttpManager.Server is { Host: var server })
            Get<Text>("privacy").SetLang("DocumentUI_privacyServer", server);
    }
}
