using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A page to read: "Privacy" or "Terms".</summary>
public sealed class DocumentUI : BaseUI
{
    public DocumentUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIAlert, EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void InitializeComponent()
    {
        CloseBy("ok", "close", "mask");
        Get<Button>("forget").AddClick(() =>
        {
            CloseSelf();
            var screens = GameFrameEntry.GetModule<UIModule>();
            screens.Close<NewSettingUI>();
            screens.Show<LoginOutUI>();
        });
    }

    /// <summary>Whoever plays with a server is told what it gets.</summary>
    public override void Refresh()
    {
        Get<StateComponent>("set").SetState(GetArg<string>() ?? "Privacy");
        if (HttpManager.Server is { Host: var server })
            Get<Text>("privacy").SetLang("DocumentUI_privacyServer", server);
    }
}
