using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Party;

/// <summary>
/// The tutorial of the party: the stage, the shop with the player's first dancer, and the cup. The next step depends on the open
/// screen and on what the player owns, so the player can leave at any time.
/// </summary>
public sealed class WeekLimitGuideModule(WeekLimitChallControl party)
{
    /// <summary>The steps, by their numbers in the table.</summary>
    const int Rewards = 2, WayToShop = 3, Welcome = 4, Gift = 5, Shelf = 6, Good = 7, WayBack = 8, Stage = 9, WayToCup = 10, Lift = 11, Join = 12, LiftAll = 13, Pour = 14, Bin = 15;

    int step = -1;
    bool isShown, isWelcome;

    public bool GuideIsOver => Data.guideIsOver == 1;

    WeekLimitChallData Data => party.Data;

    static int Param(int step) => Row(step).guideParam;

    static bool HasDancer => ShopControl.I.GetProduct(Param(Good)) is { } dancer && ItemhControl.I.GetItemCount(dancer.Config.itemId) > 0;

    /// <summary>
    /// Whether the player can buy the first dancer, with their own stickers or with those that the tutorial gives.
    /// </summary>
    bool CanGetDancer => ShopControl.IsOpen && ShopControl.I.GetProduct(Param(Good)) is { Way: { } way } dancer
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
        if (step < 0 && HasDancer)
        {
            // The player bought the dancer without help, or saw this part before the party opened. Only the cup is left to
            // explain.
            step = party.timeModule.IsInChalling && Data.curGuideStage == Row(WayToCup).guideStage ? WayToCup : Lift;
            if (party.IsTaught)
                return End();
        }
        if (party.IsTaught && Data.haveGetGuideStricker == 0 && !HasDancer && !CanGetDancer)
            return null;
        if (step < 0)
            step = Row(Lift).guideStage == Data.curGuideStage || Data.curGuideStage == 0 ? 0 : WayToShop;
        if (step is >= WayToShop and < Stage)
            step = HasDancer ? Stage : CanGetDancer ? WayToShop : WayToCup;
        return step switch
        {
            Rewards => Say(home.RewardArea, party.LevelNum, Sticker),
            < WayToShop => Say(),
            WayToShop => Do(home.Shop.Transform, home.Shop.Click),
            Stage => ShowDancer(home),
            WayToCup when party.IsTaught => End(),
            WayToCup when !party.timeModule.IsInChalling => new(Lang.Text("weekChallGuide_friday"), GoOn),
            WayToCup => Do(home.Start.Transform, home.Start.Click),
            _ => null,
        };
    }

    PartyGuideStep ShowDancer(WeekChallStartUI home)
    {
        if (ShopControl.I.GetProduct(Param(Good)) is { } good && Tables.dicBrands.GetValueOrDefault(ItemhControl.I.GetContentId(good.Config.itemId)) is { } dancer)
            home.TurnTo(dancer);
        return Say(home.StageArea);
    }

    PartyGuideStep? InShop(TabStore2UI shop)
    {
        // The player has opened the shop before the tutorial sent them there.
        if (step >= Stage)
            return null;
        if (HasDancer || !CanGetDancer)
            step = WayBack;
        else if (Data.haveGetGuideStricker == 1)
            step = shop.GetShopItemByPID(Param(Good), scroll: true) == null ? Shelf : Good;
        else
        {
            step = isWelcome ? Gift : Welcome;
            isWelcome = true;
        }
        return step switch
        {
            Gift => Say() with { Gift = Param(Gift), OnGift = Give },
            Shelf when shop.GetShopItemIndexByPageType(Param(Shelf)) is { } tab => Do(tab.transform, tab.gameObject.GetComponent<Button>()!.Click),
            Good when shop.GetShopItemByPID(Param(Good), scroll: false) is { Product: { Way: { } way } dancer } good => Do(good.transform, () => ShopControl.I.Order(dancer, way)),
            WayBack => Do(shop.Back.Transform, shop.Back.Click),
            _ => Say(),
        };
    }

    /// <summary>
    /// Returns the next step at the cup. Skips steps that are impossible because the player has already moved the cards.
    /// </summary>
    PartyGuideStep? AtCup()
    {
        if (party.IsTaught || GameControl.I is not { } board || !board.CheckCanUseProp() || !MainLevelPlayUICtrl.I.IsFree || MainLevelPlayUICtrl.I.Shown is not ChallLevelPlayUI cup)
            return null;
        step = Math.Max(step, Lift);
        while (!IsPossible(board))
            step++;
        return step switch
        {
            Pour => Do(cup.CupButton.Transform, cup.CupButton.Click),
            Bin => Say(cup.Bin, new Rect(-0.9f, -1, 1.8f, 2)),
            _ => Touch(board.Boxes[Param(step)]),
        };
    }

    bool IsPossible(GameControl board)
    {
        var raised = board.curSelectBoxIndex;
        return step switch
        {
            Lift => raised < 0 && board.Level.CanMove(Param(Lift), Param(Join)),
            Join => raised >= 0 && board.Level.CanMove(raised, Param(Join)),
            LiftAll => raised < 0 && board.Level.CanMove(Param(LiftAll), PartyLevel.Cup),
            Pour => raised >= 0 && board.Level.CanMove(raised, PartyLevel.Cup),
            _ => true,
        };
    }

    /// <summary>A step that only explains something. A tap anywhere continues.</summary>
    PartyGuideStep Say(Transform? spot = null, params object[] words) => new(Words(words), GoOn) { Spot = spot == null ? null : new(spot) };

    PartyGuideStep Say(Transform spot, Rect part) => Say() with { Spot = new(spot, part) };

    PartyGuideStep Do(Transform spot, Action deed, Rect? part = null) => new(Words([]), () =>
    {
        deed();
        GoOn();
    }) { Spot = new(spot, part), MustTouch = true };

    PartyGuideStep Touch(Box box) => Do(box.Transform, () => GameControl.I!.ClickBox(box.index), box.Outline);

    static string Sticker => "<sprite name=\"home_icon_daibi\">";

    string Words(object[] words) => Lang.Text(Row(step).guideTex, words.Length == 0 ? [Sticker] : words);

    void Give()
    {
        Data.haveGetGuideStricker = 1;
        ItemhControl.I.AddItem(ItemHConst.Item_Tiezhi, Param(Gift));
        party.Save();
        AdControl.I.ReportActivityReward(ActivityType.WeekChallLimit, 0);
    }

    void GoOn()
    {
        AdControl.I.ReportGuideOver(ActivityType.WeekChallLimit, step);
        isShown = false;
        WeekChallForceGuideUI.End();
        MsgDispatcher.SendMessage(GlobalEventType.RefreshTabStore2UIMask, step == Shelf);
        if (step++ == Bin)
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
