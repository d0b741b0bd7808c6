/*
 * Fills the graded reward pop-up with the tea stand's texts and amounts. Gingerbread added through
 * AddMore is also reported, and when a level is passed, CloseBefore hands the flying amount on to
 * the level.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The pop-up for a completed grade at the tea stand. After the last grade of a level, it tells what comes next.
/// </summary>
public sealed class ChristmasMulCollectionUI : FestivalRewardUI
{
    const int ForGingerbread = 1057;

    protected override GradedEventLevel Level => TeaStand;

    protected override int VideoPlace => ForGingerbread;

    static ChristmasLevel TeaStand => ChristmasActControl.I.Level;

    protected override void CloseBefore()
    {
        if (IsPassed)
            TeaStand.Arriving = Flying;
        base.CloseBefore();
    }

    protected override void ShowPassed()
    {
        // The suffix must match the state set below, as each state has its own buttons, such as
        // GetCoinNormal_PL for PassLevel.
        var end = TeaStand.IsOpen ? "_PL" : "_PO";
        SetState(TeaStand.IsOpen ? "PassLevel" : "PassOver");
        Get<Text>("passLevelTex").Value = TeaStand.Name;
        // The order matters: a player who has passed all levels reads that, even if the festival
        // is over too.
        Get<Text>("passOverTex").Value = TeaStand.AllPassed ? LangConfigHelper.ChristmasLevel_Tip5
            : !ChristmasActControl.I.IsActive ? Lang.Text("ChristmasMainFunUI_ended")
            : ChristmasActControl.DateText("ChristmasLevel_Tip1", ChristmasActControl.I.OpenLevels.Next);
        OfferMore(("GetCoinNormal" + end, "CoinRText" + end), ("GetCoinMuVideo" + end, "CoinRTextAD" + end),
            Gift.Currency, GradedEventLevel.DrawVideoGift(Settings.christmasLevelGetNum_PO));
    }

    protected override void AddMore(int count)
    {
        base.AddMore(count);
        ChristmasActControl.Report(GingerbreadSource.TeaStand, count);
    }

    protected override string CurrencyText(int count) => ItemPictures.NameAndCount(ItemHConst.Item_Gingerbread, count);

    /// <summary>
    /// A gift with a drink gets a drawn amount, whatever its currency. Otherwise the currency is
    /// multiplied: 10 with a ratio of 3 gives 30.
    /// </summary>
    protected override int WithBreak(GradeGift gift) =>
        gift.Drink > 0 ? GradedEventLevel.DrawVideoGift(Settings.christmasLevelGetNum) : gift.Currency * Settings.gingerbreadRatio;
}
