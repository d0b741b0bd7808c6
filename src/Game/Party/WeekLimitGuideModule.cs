using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Party;

/// <summary>
/// The tutorial of the party: the stage, the shop with the player's first dancer, and the cup. The next step depends on the open
/// screen and on what the player owns, so the player can leave at any time.
/// </summary>
public sealed class WeekLimitGuideModule(WeekLimitChallControl party)
{
    /// <summary>Numbers of the steps in the table. The first two introduce the party.</summary>
    const int ExplainRewards = 2, GoToShop = 3, ExplainShop = 4, GetStickers = 5, OpenDancers = 6, BuyDancer = 7, LeaveShop = 8, ShowStage = 9,
        GoToCup = 10, RaiseCards = 11, JoinCards = 12, RaiseGroup = 13, FillCup = 14, ExplainBin = 15;

    int step = -1;
    bool isShown, hasSeenShop;

    public bool GuideIsOver => Data.guideIsOver == 1;

    WeekLimitChallData Data => party.Data;

    /// <summary>The product, page, tray or number of stickers that a step is about.</summary>
    static int Param(int step) => Row(step).guideParam;

    static bool HasDancer => ShopControl.I.GetProduct(Param(BuyDancer)) is { } dancer && ItemhControl.I.GetItemCount(dancer.Config.itemId) > 0;

    /// <summary>
    /// Whether the player can buy the first dancer, with their own stickers or with those that the tutorial gives.
    /// </summary>
    bool CanGetDancer => ShopControl.IsOpen && ShopControl.I.GetProduct(Param(BuyDancer)) is { Way: { } way } dancer
        && ShopControl.I.GetStore(dancer.Config.storeID) != null
        && (Data.haveGetGuideStricker == 0 || ItemhControl.I.CanPay(dancer.PriceOf(way, 1)));

    /// <summary>Called when the player opens the main screen of the party.</summary>
    public void Begin() => step = -1;

    /// <summary>Shows the next step when there is one, and no other screen is in the way.</summary>
    public void Update()
    {
        if (GuideIsOver || !party.IsAlreadyUnlock)
            return;
        if (isShown)
        {
            // If something else has closed the screen, the same step is shown again.
            isShown = Screens.GetUI<WeekChallForceGuideUI>() != null;
            return;
        }
        if (ItemhControl.IsShowing || Screens.GetUI<TransitionUI>() != null)
            return;
        if (LevelModelChangeCtrl.I.Current == party.Level)
            Show(AtCup());
        else if (Screens.GetUI<TabStore2UI>() is { } shop)
            Show(Screens.GetUI<WeekChallStartUI>() != null && shop.IsFree ? InShop(shop) : null);
        else if (Screens.GetUI<WeekChallStartUI>() is { IsFree: true } home && Screens.GetUI<WeekChallWaitTipUI>() == null)
            Show(AtStage(home));
    }

    void Show(PartyGuideStep? guide)
    {
        if (guide == null)
            return;
        isShown = true;
        MsgDispatcher.SendMessage(GlobalEventType.RefreshTabStore2UIMask, false);
        Data.curGuideStage = Row(step).guideStage;
        party.Save();
        WeekChallForceGuideUI.Show(guide);
    }

    PartyGuideStep? AtStage(WeekChallStartUI home)
    {
        if (step < 0 && (HasDancer || (!CanGetDancer && Data.curGuideStage == Row(GoToCup).guideStage)))
        {
            // The player bought the dancer without help, spent the stickers on something else, or saw this part before the party
            // opened. Only the cup is left to explain.
            step = party.timeModule.IsInChalling && Data.curGuideStage == Row(GoToCup).guideStage ? GoToCup : RaiseCards;
            if (party.IsTaught)
                return End();
        }
        if (party.IsTaught && Data.haveGetGuideStricker == 0 && !HasDancer && !CanGetDancer)
            return null;
        if (step < 0)
            step = Row(RaiseCards).guideStage == Data.curGuideStage || Data.curGuideStage == 0 ? 0 : GoToShop;
        if (step is >= GoToShop and < ShowStage)
            step = HasDancer ? ShowStage : CanGetDancer ? GoToShop : GoToCup;
        return step switch
        {
            ExplainRewards => Explain(home.RewardArea, party.LevelNum, Sticker),
            < GoToShop => Explain(),
            GoToShop => AskToTap(home.Shop.Transform, home.Shop.Click),
            ShowStage => ShowDancer(home),
            GoToCup when party.IsTaught => End(),
            GoToCup when !party.timeModule.IsInChalling => new(Lang.Text("weekChallGuide_friday"), CompleteStep),
            GoToCup => AskToTap(home.Start.Transform, home.Start.Click),
            _ => null,
        };
    }

    PartyGuideStep ShowDancer(WeekChallStartUI home)
    {
        var item = ShopControl.I.GetProduct(Param(BuyDancer))?.Config.itemId ?? 0;
        if (item > 0 && Tables.dicBrands.GetValueOrDefault(ItemhControl.I.GetContentId(item)) is { } dancer)
            home.TurnTo(dancer);
        return Explain(home.StageArea);
    }

    PartyGuideStep? InShop(TabStore2UI shop)
    {
        // The player has opened the shop before the tutorial sent them there.
        if (step >= ShowStage)
            return null;
        if (HasDancer || !CanGetDancer)
            step = LeaveShop;
        else if (Data.haveGetGuideStricker == 1)
            step = shop.GetShopItemByPID(Param(BuyDancer), scroll: true) == null ? OpenDancers : BuyDancer;
        else
        {
            step = hasSeenShop ? GetStickers : ExplainShop;
            hasSeenShop = true;
        }
        return step switch
        {
            GetStickers => Explain() with { Gift = Param(GetStickers), OnGift = GiveStickers },
            OpenDancers when shop.GetShopItemIndexByPageType(Param(OpenDancers)) is { } tab =>
                AskToTap(tab.transform, tab.gameObject.GetComponent<Button>()!.Click),
            BuyDancer when shop.GetShopItemByPID(Param(BuyDancer), scroll: false) is { Product: { Way: { } way } dancer } cell =>
                AskToTap(cell.transform, () => ShopControl.I.BuyAndShow(dancer, way)),
            LeaveShop => AskToTap(shop.Back.Transform, shop.Back.Click),
            _ => Explain(),
        };
    }

    /// <summary>
    /// Returns the next step at the cup. Skips steps that are impossible because the player has already moved the cards.
    /// </summary>
    PartyGuideStep? AtCup()
    {
        if (party.IsTaught || GameControl.I is not { } board || !board.CheckCanUseProp())
            return null;
        if (!MainLevelPlayUICtrl.I.IsFree || MainLevelPlayUICtrl.I.Shown is not ChallLevelPlayUI cup)
            return null;
        step = Math.Max(step, RaiseCards);
        while (!IsPossible(board))
            step++;
        return step switch
        {
            FillCup => AskToTap(cup.CupButton.Transform, cup.CupButton.Click),
            ExplainBin => Explain(cup.Bin, new Rect(-0.9f, -1, 1.8f, 2)),
            _ => AskToTap(board.Boxes[Param(step)]),
        };
    }

    bool IsPossible(GameControl board)
    {
        var raised = board.curSelectBoxIndex;
        return step switch
        {
            RaiseCards => raised < 0 && board.Level.CanMove(Param(RaiseCards), Param(JoinCards)),
            JoinCards => raised >= 0 && board.Level.CanMove(raised, Param(JoinCards)),
            RaiseGroup => raised < 0 && board.Level.CanMove(Param(RaiseGroup), PartyLevel.Cup),
            FillCup => raised >= 0 && board.Level.CanMove(raised, PartyLevel.Cup),
            _ => true,
        };
    }

    /// <summary>A step that only explains something. A tap anywhere continues.</summary>
    PartyGuideStep Explain(Transform? spot = null, params object[] words) =>
        new(Words(words), CompleteStep) { Spot = spot == null ? null : new(spot) };

    PartyGuideStep Explain(Transform spot, Rect part) => Explain() with { Spot = new(spot, part) };

    /// <summary>A step in which the player has to tap something.</summary>
    /// <param name="action">Does what the tapped object would do, because the tutorial receives the tap instead.</param>
    PartyGuideStep AskToTap(Transform spot, Action action, Rect? part = null) => new(Words([]), () =>
    {
        action();
        CompleteStep();
    }) { Spot = new(spot, part), MustTouch = true };

    PartyGuideStep AskToTap(Box box) => AskToTap(box.Transform, () => GameControl.I!.ClickBox(box.index), box.Outline);

    static string Sticker => "<sprite name=\"home_icon_daibi\">";

    string Words(object[] words) => Lang.Text(Row(step).guideTex, words.Length == 0 ? [Sticker] : words);

    void GiveStickers()
    {
        Data.haveGetGuideStricker = 1;
        ItemhControl.I.AddItem(ItemHConst.Item_Tiezhi, Param(GetStickers));
        party.Save();
        AdControl.I.ReportActivityReward(ActivityType.WeekChallLimit, 0);
    }

    void CompleteStep()
    {
        AdControl.I.ReportGuideOver(ActivityType.WeekChallLimit, step);
        isShown = false;
        WeekChallForceGuideUI.End();
        MsgDispatcher.SendMessage(GlobalEventType.RefreshTabStore2UIMask, step == OpenDancers);
        if (step++ == ExplainBin)
            End();
        party.Save();
    }

    /// <summary>Ends the tutorial. If the player has not been to the shop yet, that part follows at the next visit.</summary>
    PartyGuideStep? End()
    {
        Data.guideIsOverInLevel = 1;
        if (HasDancer || Data.haveGetGuideStricker == 1)
            Data.guideIsOver = 1;
        party.Save();
        return null;
    }

    static WeekChallGuideConfig Row(int step) => Tables.dicWeekChallGuide.Values.First(row => row.guideStep == step);
}
