/*
 * Polls HangUpProfitControl every second and turns its snapshot into texts, a bar and either the
 * buttons or the empty state. Both buttons lead to Collect, with factor 1 or 2. The control works
 * out the coins again at that moment, so the payout can exceed the last number shown.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Shows how the savings jar fills, and empties it.</summary>
public sealed class HangUpProfitUI : LevelPopUI
{
    const float Width = 860, FullHeight = 894, EmptyHeight = 760;

    static HangUpProfitControl Jar => HangUpProfitControl.I;

    public override void Refresh()
    {
        Get<Text>("texProfitSp").SetLang("HangUpProfitUI_perMinute", Jar.GetCurHangUpProfitInfo().curProfitSp);
        EverySecond(Show);
    }

    protected override void Awake()
    {
        CloseBy("btnExit", "dim");
        Get<Button>("btnGet").AddClick(() =>
        {
            Collect(1);
            CloseSelf();
        });
        OfferBreak("btnRatioGet", VideoPlaces.GradeCoins, () => Collect(2));
    }

    void Collect(int times)
    {
        Jar.Collect(times);
        // The coins are already paid at this point. Only their flight needs the screen, which may
        // be gone when the offered break ends.
        if (!m_isDispose)
            Screens.GetUI<StartUI>()?.FlyCoins(Get("sum").Transform.Position);
    }

    void Show()
    {
        // Only whole minutes pay: 150 seconds at 8 coins per minute give 2 * 8 = 16, and 32 for
        // the double offer.
        var jar = Jar.GetCurHangUpProfitInfo();
        Get<Text>("texProfit").Value = jar.Coins.ToString();
        Get<Text>("texRatioCoin").Value = (jar.Coins * 2).ToString();
        var time = ExtesionMethod.GetMinSecStr(jar.curHangUpTime);
        var maxTime = ExtesionMethod.GetMinSecStr(jar.maxHangUpTime);
        Get<Text>("texHangUpTime").Value = $"<#66C164>{time}</color>/{maxTime}";
        var fill = Get<RectTransform>("imgProV");
        fill.AnchoredPosition = new(fill.Size.X * jar.Progress, 0);
        Get("objBtn").SetActive(jar.Coins > 0);
        Get("empty").SetActive(jar.Coins == 0);
        Get<RectTransform>("obj").SetSize(new(Width, jar.Coins > 0 ? FullHeight : EmptyHeight));
    }
}
