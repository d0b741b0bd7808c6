/*
 * Adapts the shared reward pop-up to the tea boat by supplying its level, its video place and its
 * texts. ShowPassed chooses between going on to a further level and a closing message.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The pop-up for a completed grade on the tea boat. After the last grade of a level, it tells what comes next.
/// </summary>
public sealed class MidAutumnMulCollectionUI : FestivalRewardUI
{
    const int ForCakes = 1043;

    protected override GradedEventLevel Level => MidAutumnActControl.I.Level;

    protected override int VideoPlace => ForCakes;

    protected override void ShowPassed()
    {
        var fair = MidAutumnActControl.I;
        CloseBy("btnGotoLevel", "btnback", "btnClosePassLevel", "btnClosePassOver");
        SetState(fair.Level.IsOpen ? "PassLevel" : "PassOver");
        Get<Text>("passLevelTex").SetLang("MidAutumnActivityUI_level", fair.Data.curLevelIndex);
        // Having passed all levels comes first, so that no next level is promised then, even while
        // the fair is active.
        Get<Text>("passOverTex").Value = fair.Level.AllPassed ? Lang.Text("MidAutumnMulCollectionUI_done")
            : fair.IsActive ? fair.NextLevelText
            : Lang.Text("MidAutumnActivityUI_ended");
        // Both views are filled, whichever state is shown. A grade that was completed before
        // leaves them empty.
        foreach (var view in (string[])["passLevelCakes", "passOverCakes"])
            Get<Text>(view).Value = Grade.IsFirst ? CurrencyText(Gift.Currency) : "";
    }

    protected override string CurrencyText(int count) => Lang.Text("MidAutumnMulCollectionUI_cakes", count);

    /// <summary>
    /// A gift with a drink gets its amount from a draw; otherwise the moon cakes are multiplied, so
    /// 10 cakes at a ratio of 3 would become 30.
    /// </summary>
    protected override int WithBreak(GradeGift gift) =>
        gift.Drink > 0 ? GradedEventLevel.DrawVideoGift(Settings.midAutumnLevelGetNum) : gift.Currency * Settings.moonCakeRatio2;
}
