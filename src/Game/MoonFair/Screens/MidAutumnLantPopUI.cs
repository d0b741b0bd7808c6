/*
 * Shows the player's lantern coins, today's count against the daily limit, and the wait for the
 * next free coin. The values are read from the fair again every second, so the countdown runs
 * while the pop-up is open, and a change in the state of the fair closes it.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Explains where lantern coins come from.</summary>
public sealed class MidAutumnLantPopUI : BaseUI
{
    public MidAutumnLantPopUI()
    {
        UINode = EUINode.UITip;
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    static MidAutumnActControl Fair => MidAutumnActControl.I;

    protected override void Awake()
    {
        CloseBy("btn_wait", "btn_close", "img_mask");
        Get<Button>("btn_go").AddClick(Home.GoToShop);
        EverySecond(Show);
        Listen(GlobalEventType.MidAutumnActStateChange, _ => CloseSelf());
    }

    void Show()
    {
        var (today, most) = Fair.DaliyLanternCoinCout;
        Get<Text>("txt_coinNum").Value = Fair.LanternCoin.ToBigNumExtension();
        Get<Text>("txt_remainNum").SetLang("MidAutumnLantPopUI_Drop", today, most);
        // Once a coin waits to be collected there is nothing to count down, so a fixed text
        // replaces the time.
        Get<Text>("txt_refreshTime").Value = Fair.LanternCoinWaitForGet ? Lang.Text("MidAutumnLantPopUI_ready")
            : Lang.Text("MidAutumnLanternUI_refresh", ExtesionMethod.GetMinSecStr_H(Fair.TimeToRefreshLanternCoin, true));
    }
}
