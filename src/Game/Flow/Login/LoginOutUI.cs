/*
 * Leads the player through the deletion of their data, with one panel of the screen visible at a
 * time. InitializeComponent connects the buttons, and Refresh starts the countdown, which reports
 * to ShowWait. The logout button replaces the timer once the countdown is over and the toggle is
 * on. Two confirmations later, LogOut awaits LoginControl and shows the panel for success or
 * failure.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Deletes all data of the player, after a waiting time, their consent and two further questions.</summary>
public sealed class LoginOutUI : BaseUI
{
    const int SecondsToThink = 15;

    /// <summary>
    /// ShowPanel switches only these objects, so a further panel must be listed here to be shown or
    /// hidden.
    /// </summary>
    static readonly string[] panels = ["LogoutProtocolPanel", "confirmPanel1", "confirmPanel2", "LogoutSuc", "LogoutFail"];

    int secondsLeft;

    public LoginOutUI()
    {
        UINode = EUINode.UIAlert;
        OpenAnim = EUIAnim.FadeIn;
        CloseAnim = EUIAnim.FadeOut;
    }

    public override string UIPath =>
        (AppSetting.IsPortrait ? ResourceCollection.Current?.LoginoutUIV : ResourceCollection.Current?.LoginoutUIH) ?? base.UIPath;

    protected override void InitializeComponent()
    {
        CloseBy("BtnCancel", "BtnConfirmPanel1Cancel", "BtnConfirmPanel2Cancel", "BtnLogoutFailClose");
        CloseByAction(Platform.Quit, "BtnQuitGame");
        Get<Button>("BtnLogout").AddClick(() => ShowPanel("confirmPanel1"));
        Get<Button>("BtnConfirmPanel1True").AddClick(() => ShowPanel("confirmPanel2"));
        Get<Button>("BtnConfirmPanel2Logout").AddClick(LogOut);
        Get<Toggle>("ToggleChoise").ValueChanged += _ => RefreshLogoutButton();
        ShowPapers(Get<ImageText>("papers"));
    }

    public override void Refresh()
    {
        if (HttpManager.Server != null)
            Get<Text>("terms").SetLang("Logout_termsServer");
        CountDown(SecondsToThink, ShowWait);
    }

    /// <summary>Shows the names of the documents to which the player agrees, as links.</summary>
    static void ShowPapers(ImageText papers)
    {
        papers.Value = Link(GFLangKey.Sdk_UserProtocol, SDKOpenFunction.ShowUserProtocol)
            + GameFrameLang.Get(GFLangKey.Sdk_And) + Link(GFLangKey.Sdk_Policy, SDKOpenFunction.ShowPolicy);
        // Link stores the name of the enum value, such as "ShowPolicy", as the link's target, and
        // Enum.Parse turns it back into the value.
        papers.HelfClick += static paper => SDKExtension.Open(Enum.Parse<SDKOpenFunction>(paper));
        papers.GameObject.SetActive(SDKExtension.IsOpen(SDKOpenFunction.ShowPolicy));

        static string Link(string text, SDKOpenFunction paper) => ImageText.GetLinkText(GameFrameLang.Get(text), $"{paper}");
    }

    void ShowWait(int left)
    {
        secondsLeft = left;
        var label = GameFrameLang.Get("Logout.uninstall");
        // With 15 seconds left the label ends in "(14)", with 1 in "(0)", and with 0 it has no
        // number.
        Get<Text>("LogoutTimerText").Value = left > 0 ? $"{label}({left - 1})" : label;
        RefreshLogoutButton();
    }

    void RefreshLogoutButton()
    {
        var isReady = secondsLeft <= 0 && Get<Toggle>("ToggleChoise").IsOn;
        Get("BtnLogout").SetActive(isReady);
        Get("LogoutTimer").SetActive(!isReady);
    }

    void ShowPanel(string shown)
    {
        foreach (var panel in panels)
            Get(panel).SetActive(panel == shown);
    }

    async void LogOut()
    {
        ConfirmTips.ShowLoadingUI();
        var isGone = await LoginControl.I.LogOut();
        ConfirmTips.CloseLoadingUI();
        // The screen can be closed during the request, and its panels must not be touched after
        // that.
        if (!m_isDispose)
            ShowPanel(isGone ? "LogoutSuc" : "LogoutFail");
    }
}
