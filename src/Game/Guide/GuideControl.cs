using System.Collections.ObjectModel;

namespace Zoqa.Guide;

/// <summary>
/// The tutorial. It leads new players through their first drink on the real board, one step at a time. Players who quit before
/// the end start again, unless they have reached a higher grade.
/// </summary>
public sealed partial class GuideControl : ControlBase<GuideControl>, ITutorial
{
    GuideManager manager = new();
    int guests;

    /// <summary>Whether new players see the tutorial. Tests and programs that play the game turn it off.</summary>
    public static bool TeachesNewPlayers { get; set; } = true;

    /// <summary>Whether the player has finished the tutorial or ended it early.</summary>
    public bool GuideIsOver { get => manager.data.guideIsOver; private set => manager.Save(ref manager.data.guideIsOver, value); }

    /// <summary>Whether the player has been told about the album.</summary>
    public bool IsHasPopWXCollectionUI
    {
        get => manager.data.isHasPopWXCollectionUI == 1;
        set => manager.Save(ref manager.data.isHasPopWXCollectionUI, value ? 1 : 0);
    }

    public IReadOnlyDictionary<int, int[]> FirstCards => GuideIsOver ? ReadOnlyDictionary<int, int[]>.Empty
        : IsUseDIYGuide ? Lay(ByMap(Settings.diyGuideCardData, Settings.diyGuideCardData_JA, Settings.diyGuideCardData_JA))
        : Lay(ByMap(Settings.guideCardData, Settings.guideCardData_JA, Settings.guideCardData_US));

    // The player's own drink needs no such deal, because its cards are on the board from the start.
    public IReadOnlyDictionary<int, int[]>? FixedDeal => !GuideIsOver && !IsUseDIYGuide && new ZoqaFirstDeliverParam().ReadConfig().isOpen
        && ByMap(Settings.firstPutCardData, Settings.firstPutCardData_JA, Settings.firstPutCardData_US) is { Length: > 0 } cards ? Lay(cards) : null;

    static CharacterInfoControl Player => CharacterInfoControl.I;

    static bool HasServed => Player is not { ChaGrade: 1, ChaEx: 0 };

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        ITutorial.Current = this;
        Tables.DiyGuideMilk = OfferOwnDrink;
        MsgDispatcher.AddEventListener(GlobalEventType.LevelBegun, OnLevelBegun);
        LangModule.LanguageChanged += RepeatStep;
    }

    public override void OnDispose()
    {
        ITutorial.Current = new ITutorial.Over();
        Tables.DiyGuideMilk = null;
        MsgDispatcher.RemoveEventListener(GlobalEventType.LevelBegun, OnLevelBegun);
        LangModule.LanguageChanged -= RepeatStep;
        base.OnDispose();
    }

    /// <summary>
    /// Called when the player's data has been loaded. Ends the tutorial for players who have passed the first grade.
    /// </summary>
    public void DataCheck() => GuideIsOver |= !TeachesNewPlayers || Player.ChaLevel > 1 || Player.ChaGrade > 1;

    public int NextGuest()
    {
        var known = ByMap(Settings.guide_chaimage, Settings.guide_chaimage_JA, Settings.guide_chaimage_US);
        return GuideIsOver || known.Length == 0 ? 0 : known[guests++ % known.Length];
    }

    public void OnAction(BoardAction action, int place)
    {
        if (action is BoardAction.Raise or BoardAction.Put or BoardAction.Open)
            OnBoxUsed(place);
        if (action == BoardAction.Raise && IsMoreThanEnough(place))
            ShowTipOnce(ref manager.data.knowsEnough, "Tip_Enough");
        if (action is BoardAction.Deal or BoardAction.UseProp)
            FlashGuidControl.I.StartTimer();
        WeakGuideControl.I.OnAction(action, place);
    }

    /// <summary>Whether some guest would get more cards from a slot than they need.</summary>
    static bool IsMoreThanEnough(int raised)
    {
        var level = LevelModelChangeCtrl.I.Current;
        return level.Boxes.Index().Skip(BoxControl.FirstcommitBoxIndex)
            .Any(seat => level.CanMove(raised, seat.Index) && level.Boxes[raised].RunLength + seat.Item.RunLength > BoardRules.GroupSize);
    }

    // The tip is repeated for each surplus of a whole group, because that would have been enough for another order.
    public void OnSurplus(int cards) => ShowTipOnce(ref manager.data.knowsPresents, "Tip_Present", again: cards >= BoardRules.GroupSize);

    public void OnAnyOrder() => ShowTipOnce(ref manager.data.knowsAnySets, "Tip_Any");

    public void OnJammed(int slot)
    {
        WeakGuideControl.I.PointAt(slot);
        if (!MainLevelPlayUICtrl.I.IsFree)
            return;
        var price = LevelModelChangeCtrl.I.Current.Boxes[slot].PriceText;
        ILevelScreen.Current.ShowTip(BoxControl.IsCommitBox(slot) ? "Tip_NoBoxGuest" : "Tip_NoBoxBuy", price);
    }

    /// <summary>
    /// Shows a tip if the player does not know it yet. Does nothing during the tutorial or while a pop-up is open.
    /// </summary>
    /// <param name="again">Whether to show the tip even if the player knows it.</param>
    void ShowTipOnce(ref bool isKnown, string text, bool again = false)
    {
        if (!GuideIsOver || (isKnown && !again) || !MainLevelPlayUICtrl.I.IsFree)
            return;
        manager.Save(ref isKnown, true);
        ILevelScreen.Current.ShowTip(text, BoardRules.GroupSize);
    }

    static T ByMap<T>(T usual, T jan, T us) => Player.CurMapStartType switch { MapStartType.Jan => jan, MapStartType.US => us, _ => usual };

    /// <summary>Returns the cards for each box.</summary>
    /// <param name="piles">The piles as "box_card_count", from bottom to top.</param>
    static Dictionary<int, int[]> Lay(string[] piles) => piles.Select(static pile => pile.ToInts('_')).GroupBy(static pile => pile[0])
        .ToDictionary(static box => box.Key, static box => box.SelectMany(static pile => Enumerable.Repeat(pile[1], pile[2])).ToArray());
}
