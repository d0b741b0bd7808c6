/*
 * Links the village square to the parts of the festival. Awake gives each button its screen, or a
 * tip where the part behind it is closed, and ShowTime sets pictures, countdowns and enabled
 * buttons from the state in ChristmasActControl. Gingerbread brought along stays in Arriving from
 * Awake until the flight that OpenLater starts has ended, and then the counter is drawn again.
 * IsFree can be true only after OpenLater has run to its end. CloseBefore stops the flight and
 * picks the music.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The main screen of the festival: the village square, with buttons for all its parts. The argument is the amount of gingerbread
/// that the player brings from the tea stand; it flies to the counter.
/// </summary>
public sealed class ChristmasActivityUI() : FestivalMainUI("ChristmasMilkTeaEntry", "GingerbreadText")
{
    /// <summary>The key of the text for parts that have ended.</summary>
    const string Ended = "ChristmasActivityUI_Tip9";

    /// <summary>
    /// These objects are switched on in OpenLater, not in Awake.
    /// </summary>
    static readonly string[] effects = ["eff1", "eff2", "eff3", "eff4"];

    FlyCoinAnima flight = null!;
    /// <summary>
    /// One instance serves the screen for its whole life, because DressedTree remembers how many
    /// decorations it has already attached. A new instance on the same picture would attach them
    /// all again.
    /// </summary>
    DressedTree tree = null!;

    /// <summary>
    /// Set as the last step of OpenLater, after the check for a conversation, so IsFree stays false
    /// while the screen is still opening.
    /// </summary>
    bool hasArrived;

    /// <summary>Whether the player is on the square, and no conversation is open.</summary>
    public bool IsFree => hasArrived && IsVisible && Screens.GetUI<CityEventChatUI>() == null;

    protected override FestivalLevel Level => Festival.Level;

    /// <summary>Whether the tree was closed before the player decorated it. If so, the villagers have decorated it.</summary>
    static bool IsTreeMissed => !Festival.Tree.IsOpen && Festival.Tree.Hanging.Count == 0;

    static ChristmasActControl Festival => ChristmasActControl.I;

    protected override void Awake()
    {
        base.Awake();
        Arriving = GetArg<int>();
        // The callback sets Arriving to 0 before it calls ShowCurrency, so that the counter is
        // drawn with nothing left on its way. In the reverse order it would be drawn from the old
        // amount.
        flight = new(Get("objFlyGingerbread"), Get("GingerbreadIcon").Transform, null, () =>
        {
            Arriving = 0;
            ShowCurrency();
        });
        CloseBy("BackBtn");
        Get<Button>("SantaClausGiftEntry").AddClick(static () =>
        {
            if (Festival.IsActive)
                Screens.Show<ChristmasSignUI>();
            else
                MainLevelPlayUICtrl.I.ShowTip(Ended);
        });
        tree = new(Get("objDesco").Transform);
        // IsTreeMissed is checked at each click, because the tree can close while the square is on
        // the screen. A closed tree with at least one decoration can still be visited.
        Get<Button>("ChristmasTreeEntry").AddClick(static () =>
        {
            if (IsTreeMissed)
                MainLevelPlayUICtrl.I.ShowTip("ChristmasDesoUI_Tip8");
            else
                Screens.Show<ChristmasTreeUI>();
        });
        Get<Button>("ChristmasTravelEntry").AddClick(static () =>
        {
            Festival.VisitSleigh();
            Screens.Show<ChristmasTravelUI>();
        });
        // While the tree is open, the sleigh ride is still to come, so the tip differs from the
        // one for a part that has ended.
        Get<Button>("ChristmasTravelGray").AddClick(static () =>
            MainLevelPlayUICtrl.I.ShowTip(Festival.Tree.IsOpen ? "ChristmasActivityUI_Tip" : Ended));
        Get<Button>("GingerbreadShopBtn").AddClick(static () =>
        {
            Festival.VisitShop();
            Screens.Show<ChristmastStoreUI>();
        });
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        foreach (var effect in effects)
            Get(effect).SetActive(true);
        // Without gingerbread to bring, there is no sound and no flight, and the callback that
        // resets Arriving is not needed.
        if (Arriving > 0)
        {
            AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
            flight.UpdateStartState(Get("objFlyGingerbread").Transform.Position, Arriving);
            flight.StartFlyCoin();
        }
        Festival.Chats.CheckStartChat();
        hasArrived = true;
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        // The flight is made in Awake, so the null check covers a close before that.
        flight?.KillAnimaSqe();
        // On the way to the tea stand, the level starts its own music.
        if (Screens.GetUI<TransitionUI>() == null)
            CustomizationControl.I.PlayMapBGM();
    }

    protected override void ShowTime()
    {
        Get("left").SetActive(Festival.IsActive);
        Get<Text>("texTime").Value = TimeLeft(Festival.Timeline.EndTime,
            LangConfigHelper.ChristmasActivityUI_TipEnd1D, LangConfigHelper.ChristmasActivityUI_TipEnd2H,
            LangConfigHelper.ChristmasActivityUI_TipEnd3M);
        Get<Text>("texShopTime").SetLang("FestivalStore_open", TimeLeft(Festival.Timeline.EntryCloseTime));
        SetState("SantaClausGiftStatePoint", Festival.IsActive ? "SantaClausStart" : "SantaClausOver");
        SetState("ChristmasTreeEntryStatePoint", Festival.Tree.IsOpen ? "ChristmasTreeStart" : "ChristmasTreeEnd");
        // This may run any number of times, since it attaches only decorations hung up since the
        // last call. It also picks up those hung in the tree's own screen.
        tree.Refresh();
        Get("villagers").SetActive(IsTreeMissed);
        // The start of the second stage is the end of the tree, which is open only in the first
        // one.
        Get<Text>("texChristmasTreeTime").Value = TimeLeft(Festival.Timeline.SecstageBeginTime);
        ShowSleigh();
        Get<Button>("ChristmasMilkTeaEntry").Interactable = Level.IsOpen;
        // The date of the next levels is passed only while the festival is active; otherwise that
        // text is empty. The last text depends on whether the player has passed all levels.
        ShowLevel(Festival.Level.Name,
            Festival.IsActive ? ChristmasActControl.DateText("ChristmasActivityUI_Tip8", Festival.OpenLevels.Next) : "",
            Level.AllPassed ? LangConfigHelper.ChristmasLevel_Tip3 : LangConfigHelper.ChristmasEntry_End);
    }

    /// <summary>
    /// Covers three phases. While the tree is open, the grey text gives the date on which the
    /// second stage begins; during the ride the button works; after it the grey text says that it
    /// is over.
    /// </summary>
    void ShowSleigh()
    {
        SetState("ChristmasTravelEntryStatePoint", Festival.Travel.IsOpen ? "ChristmasTravelStart" : "ChristmasTravelEnd");
        Get<Button>("ChristmasTravelEntry").Interactable = Festival.Travel.IsOpen;
        Get<Text>("texChristmasTravelTime").Value = TimeLeft(Festival.Timeline.EndTime);
        Get<Text>("texChristmasTravelGray").Value = Festival.Tree.IsOpen
            ? ChristmasActControl.DateText("ChristmasActivityUI_Tip4", Festival.Timeline.SecstageBeginTime)
            : LangConfigHelper.ChristmasEntry_End;
    }

    void SetState(string name, string state) => Get<StateComponent>(name).SetState(state);

    static string TimeLeft(long moment) => TimeLeft(moment,
        LangConfigHelper.ChristmasActivityUI_Tip5D, LangConfigHelper.ChristmasActivityUI_Tip6H, LangConfigHelper.ChristmasActivityUI_Tip7M);

    /// <summary>
    /// Until gives milliseconds, and the division comes before the cast, so that a long wait still
    /// fits into an int. For example, 90,500 ms become 90 seconds, with the rest cut off.
    /// </summary>
    static string TimeLeft(long moment, string days, string hours, string minutes) =>
        ExtesionMethod.GetMinSecStr_H((int)(ChristmasActControl.Until(moment) / 1000), days, hours, minutes);
}
