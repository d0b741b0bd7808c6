using System.Text.RegularExpressions;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Tells the player how long the party is still closed. Closes when the party opens.</summary>
public sealed class WeekChallWaitTipUI : BaseUI
{
    public WeekChallWaitTipUI()
    {
        UINode = EUINode.UITip;
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    protected override void Awake()
    {
        CloseBy("btnSure", "dim");
        Listen(GlobalEventType.RefreshWeekChallState, _ =>
        {
            if (WeekLimitChallControl.I.timeModule.IsInChalling)
                CloseSelf();
            else
                ShowTime();
        });
        ShowTime();
    }

    /// <summary>Shows the units in a paler colour, because minutes and seconds are hard to tell apart otherwise.</summary>
    void ShowTime() => Get<Text>("texTime").Value =
        Regex.Replace(WeekLimitChallControl.I.timeModule.GetTimeGap_Three(), "[^0-9]+", "<#F3BF86>$0</color>");
}
