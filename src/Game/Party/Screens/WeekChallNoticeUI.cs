/*
 * Fills one panel for three situations, which the state component tells apart: locked, open and
 * waiting. Refresh writes the texts, and the RefreshWeekChallState event then repeats only those
 * that depend on the time, so that the countdown keeps moving while the panel is open.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The news about the party: how long it is open, when the next one starts, or which city unlocks it.</summary>
public sealed class WeekChallNoticeUI : BaseUI
{
    public WeekChallNoticeUI()
    {
        UINode = EUINode.UITip;
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    static WeekLimitChallControl Party => WeekLimitChallControl.I;

    protected override void Awake()
    {
        CloseBy("btnExit", "btnOk", "statePoint");
        Get<Button>("btnEnter").AddClick(() =>
        {
            CloseSelf();
            Home.Open<WeekChallStartUI>();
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
        // The lock is tested first, so a player without access sees LockChall even while the party
        // is open.
        Get<StateComponent>("statePoint").SetState(!Party.IsAlreadyUnlock ? "LockChall" : time.IsInChalling ? "InChalling" : "preChall");
        // T1 needs an unlocked party that is waiting; a locked one gets T2 at any time.
        Get<Text>("texTitle").SetLang(Party.IsAlreadyUnlock && !time.IsInChalling ? "weekChallN_T1" : "weekChallN_T2");
        Get<Text>("texTimeEnd").Value = $"{Lang.Text("weekChallN_DescTime_01")}<#EA8A2D>{time.GetTimeGap_Two()}";
        Get<Text>("texTimeStart").SetLang("weekChallN_DescTime_02", time.GetTimeGap_Two());
        Get<Text>("texLockTex").SetLang("CityTip_texTip", $"<#D6743E>{time.WeekChallUnlockCityName}</color>");
    }
}
