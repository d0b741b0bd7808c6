using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Tells of the party: that it is on, when it begins, or where the player will be let in.</summary>
public sealed class WeekChallNoticeUI : BaseUI
{
    public WeekChallNoticeUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UITip, EUIAnim.ScaleIn, EUIAnim.ScaleOut);

    static WeekLimitChallControl Party => WeekLimitChallControl.I;

    protected override void Awake()
    {
        CloseBy("btnExit", "btnOk", "statePoint");
        Get<Button>("btnEnter").AddClick(() =>
        {
            CloseSelf();
            StartUICtrl.I.Open<WeekChallStartUI>();
        });
        Listen(GlobalEventType.RefreshWeekChallState, _ => RefreshTimeText());
    }

    public override void Refresh()
    {
        base.Refresh();
        Get<Text>("texDec").SetLang(Party.HasWonAll ? "weekChallN_again" : "weekChallN_desc");
        RefreshTimeText();
    }

    void RefreshTimeText()
    {
        var time = Party.timeModule;
        Get<StateComponent>("statePoint").SetState(!Party.IsAlreadyUnlock ? "LockChall" : time.IsInChalling ? "InChalling" : "preChall");
        Get<Text>("texTitle").SetLang(Party.IsAlreadyUnlock && !time.IsInChalling ? "weekChallN_T1" : "weekChallN_T2");
        Get<Text>("texTimeEnd").Value = $"{Lang.Text("weekChallN_DescTime_01")}<#EA8A2D>{time.GetTimeGap_Two()}";
        Get<Text>("texTimeStart").SetLang("weekChallN_DescTime_02", time.GetTimeGap_Two());
        Get<Text>("texLockTex").SetLang("CityTip_texTip", $"<#D6743E>{time.WeekChallUnlockCityName}</color>");
    }
}
