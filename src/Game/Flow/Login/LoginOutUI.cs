using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Deletes all that the game has of the player, after a wait, his consent and two more questions.</summary>
public sealed class LoginOutUI : BaseUI
{
    const int SecondsToThink = 15;

    static readonly string[] panels = ["LogoutProtocolPanel", "confirmPanel1", "confirmPanel2", "LogoutSuc", "LogoutFail"];

    int secondsLeft = SecondsToThink;

    public LoginOutUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIAlert, EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void InitializeComponent()
    {
        CloseBy("BtnCancel", "BtnConfirmPanel1Cancel", "BtnConfirmPanel2Cancel", "BtnLogoutFailClose");
        LeaveBy(Platform.Quit, "BtnQuitGame");
        Get<Button>("BtnLogout").AddClick(() => ShowPanel("confirmPanel1"));
        Get<Button>("BtnConfirmPanel1True").AddClick(() => ShowPanel("confirmPanel2"));
        Get<Button>("BtnConfirmPanel2Logout").AddClick(LogOut);
        Get<Toggle>("ToggleChoise").ValueChanged += _ => RefreshLogoutButton();
        SDKExtension.BindFunctionBtn(SDKOpenFunction.ShowPolicy, Get<Button>("Btnyszc"));
    }

    public override void Refresh()
    {
        if (HttpManager.Server != null)
            Get<Text>("terms").SetLang("Logout_termsServer");
        EverySecond(CountDown);
    }

    void CountDown()
    {
        var label = GameFrameLang.Get("Logout.uninstall");
        Get<Text>("LogoutTimerText").Value = --secondsLeft > 0 ? $"{label} ({secondsLeft})" : label;
        if (secondsLeft <= 0)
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
        if (!m_isDispose)
            ShowPanel(isGone ? "LogoutSuc" : "LogoutFail");
    }
}
