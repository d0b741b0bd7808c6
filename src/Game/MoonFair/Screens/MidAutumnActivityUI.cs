/*
 * Leads from the lake to the other screens of the fair and counts down to the end of the fair and
 * the closing of its stall. Awake connects the buttons, their red dots and two global events. The
 * state event and Refresh both lead to ShowState, which either goes home or redraws the entries
 * and the clocks. FlyCakes, ShowCurrency and the callback of the flight share isCounting, which
 * holds the counter still while moon cakes are in the air.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The main screen of the fair: a lake at full moon, with buttons for all parts of the fair.</summary>
public sealed class MidAutumnActivityUI() : FestivalMainUI("MidAutumnMilkTeaEntry", "MoonCakeText")
{
    FlyCoinAnima flight = null!;
    bool isCounting;

    protected override FestivalLevel Level => Fair.Level;

    static MidAutumnActControl Fair => MidAutumnActControl.I;

    public override void Refresh()
    {
        base.Refresh();
        ShowState([]);
    }

    public override void Dispose()
    {
        // The flight is created in Awake, so it is null if the screen is disposed before that. It
        // is stopped before the base cleans up, because its callback writes to this screen.
        flight?.KillAnimaSqe();
        base.Dispose();
    }

    protected override void Awake()
    {
        base.Awake();
        flight = new(Get("objFlyMoonCake"), Get("MoonCakeIcon").Transform, null, () =>
        {
            // Must be cleared before ShowCurrency, which does nothing while it is set.
            isCounting = false;
            ShowCurrency();
        });
        CloseByAction(GoHome, "BackBtn");
        Get<Button>("LuckyDrawEntry").AddClick(static () => Screens.Show<MidAutumnSignUI>());
        Get<Button>("LanternNightEntry").AddClick(static () => Screens.Show<MidAutumnLanternUI>());
        Get<Button>("MoonCakeShopBtn").AddClick(static () =>
        {
            Fair.SetShopRedPoint(false);
            Screens.Show<MidAutumnStoreUI>();
        });
        foreach (var (entry, path) in ((string, string)[])
            [
                ("MidAutumnMilkTeaEntry", RedDotPath.MidAutumnEntry_MilkTeaEntry), ("LuckyDrawEntry", RedDotPath.MidAutumnEntry_LuckyEntry),
                ("LanternNightEntry", RedDotPath.MidAutumnEntry_Lantern), ("MoonCakeShopBtn", RedDotPath.MidAutumnEntry_Store),
            ])
        {
            var dot = Get(entry).AddComponent<RedDotUI>();
            dot.Path = path;
            dot.Dot = Get(entry).FindDeep("ReddotParent")!;
        }
        Listen(GlobalEventType.MidAutumnActStateChange, ShowState);
        Listen(GlobalEventType.MidAutumnMainFunFlykMoonCake, FlyCakes);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        Fair.Level.CheckChat();
    }

    protected override void ShowTime()
    {
        Get("left").SetActive(Fair.IsActive);
        Get<Text>("texTime").Value = ExtesionMethod.GetMinSecStr_H(Fair.TimeLeft, true);
        Get<Text>("texShopTime").SetLang("FestivalStore_open", ExtesionMethod.GetMinSecStr_H(Fair.GetRemainingTimeToClose(), true));
        ShowLevel(Lang.Text("MidAutumnActivityUI_level", Level.Standing.Level), Fair.NextLevelText,
            Lang.Text(Fair.IsActive ? "MidAutumnActivityUI_passed" : "MidAutumnActivityUI_ended"));
    }

    protected override void ShowCurrency()
    {
        // If the counter shows 100 and 20 cakes are flying, it stays at 100 until they land and
        // then shows the new total.
        if (!isCounting)
            base.ShowCurrency();
    }

    /// <summary>Shows which parts of the fair are open. When the stall has closed too, closes the screen.</summary>
    void ShowState(object[] args)
    {
        // Ended still counts as open, because the stall can be visited until the closing time. In
        // that state the two entries below show that they are over.
        if (Fair.MidAutumnActState is not (MidAutumnState.Active or MidAutumnState.Ended))
        {
            GoHome();
            return;
        }
        Get<StateComponent>("LuckyDrawStatePoint").SetState(Fair.IsActive ? "LuckyDrawStart" : "LuckyDrawOver");
        Get<StateComponent>("LanternNightStatePoint").SetState(Fair.IsActive ? "LanternNightStart" : "LanternNightOver");
        ShowTime();
    }

    /// <summary>
    /// Lets moon cakes fly to the counter, which changes when they arrive. The arguments are the start position and the amount.
    /// </summary>
    void FlyCakes(object[] args)
    {
        isCounting = true;
        // The sender must pass a Vector3 and then an int, in this order; the casts throw on other
        // types, even on a long.
        flight.UpdateStartState((Vector3)args[0], (int)args[1]);
        flight.StartFlyCoin();
    }
}
