using System.Text.RegularExpressions;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Too early for the party. Goes by itself when the doors open.</summary>
public sealed class WeekChallWaitTipUI : BaseUI
{
    public WeekChallWaitTipUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UITip, EUIAnim.ScaleIn, EUIAnim.ScaleOut);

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

    /// <summary>The units are paler, else minutes and seconds run into each other.</summary>
    void ShowTime() => Get<Text>("texTime").Value = Regex.Replace(WeekLimitChallControl.I.timeModule.GetTimeGap_Three(), "[^0-9]+", "<#F3BF86>$0</color>");
}
