using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Twelve lanterns. The player lights them with a coin; one contains a riddle, and the others contain good wishes.
/// </summary>
public sealed class MidAutumnLanternUI : FestivalPlaceUI
{
    public const int Lanterns = 12;

    /// <summary>The index of the lantern that the tutorial points at.</summary>
    const int LanternInTutorial = 4;

    readonly List<LanternItem> lanterns = [];

    protected override BaseUI? Behind => Screens.GetUI<MidAutumnActivityUI>();

    static MidAutumnActControl Fair => MidAutumnActControl.I;

    public override void Refresh()
    {
        base.Refresh();
        for (var i = 0; i < lanterns.Count; i++)
            lanterns[i].Show(i, Fair.CurLanternIdx, Fair.ShowGreetings);
        ShowStock();
    }

    public override void Dispose()
    {
        foreach (var lantern in lanterns)
            lantern.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        CloseBy("BackBtn");
        var places = Get("objLanterns").Transform;
        for (var i = 0; i < places.ChildCount; i++)
        {
            var place = i;
            lanterns.Add(new(() => Light(place)));
            lanterns[i].InstantiateNoNewItem(places.GetChild(i).GameObject);
        }
        Get<Button>("FreeCoinBtn").AddClick(TakeCoin);
        Get<Button>("btnTip").AddClick(static () => Screens.Show<MidAutumnLantPopUI>());
        ShowGuide();
        Get("objGuide").AddClick(EndGuide);
        Get<Button>("guideCoin").AddClick(() =>
        {
            TakeCoin();
            ShowGuide();
        });
        Get("guideLantern").AddClick(() =>
        {
            EndGuide();
            Light(LanternInTutorial);
        });
        Listen(GlobalEventType.Item_ItemChange, _ => Refresh());
        Listen(GlobalEventType.MidAutumnActStateChange, _ => CloseSelf());
        EverySecond(ShowStock);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        if (Fair.CurLanternRiddle != null && Fair.CommitedOption >= 0)
            Screens.Show<MidAutumnAnswerUI>();
    }

    static void TakeCoin()
    {
        if (Fair.ReceivedLanternCoin())
            AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
    }

    /// <summary>
    /// Shows the tutorial. It points at a lantern if the player has a coin, and otherwise at the free coin. If there is none, the
    /// tutorial waits.
    /// </summary>
    void ShowGuide()
    {
        Get("objGuide").SetActive(!Fair.LanternGuided && (Fair.LanternCoin > 0 || Fair.LanternCoinWaitForGet));
        Get<StateComponent>("objGuide").SetState(Fair.LanternCoin > 0 ? "Lantern" : "Coin");
    }

    void EndGuide()
    {
        Fair.LanternGuided = true;
        Get("objGuide").SetActive(false);
    }

    /// <summary>
    /// Lights the lanterns. If they are lit already, opens the riddle instead, so the player can read the wishes first.
    /// </summary>
    void Light(int lantern)
    {
        if (Fair.CurLanternRiddle != null)
            Screens.Show<MidAutumnAnswerUI>();
        else if (Fair.BeginAnswerLanternRiddle(lantern))
        {
            AudioControl.I.PlayAudio(AudioDefine.lantern);
            Refresh();
        }
        else
            Screens.Show<MidAutumnLantPopUI>();
    }

    void ShowStock()
    {
        Get<Text>("texLanternCoin").Value = Fair.LanternCoin.ToBigNumExtension();
        Get<Text>("MoonCakeText").Value = ItemhControl.I.GetItemCount(ItemHConst.Item_MoonCake).ToBigNumExtension();
        Get<StateComponent>("timeCoinState").SetState(Fair.LanternCoinWaitForGet ? "WaitGet" : "WaitTimeCount");
        Get<Text>("txt_refreshTime").SetLang("MidAutumnLanternUI_refresh", ExtesionMethod.GetMinSecStr_H(Fair.TimeToRefreshLanternCoin, true));
    }
}
