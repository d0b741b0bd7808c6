using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Board;

/// <summary>
/// The slots of the main level: which ones a city has, and how they are saved. Slots 0 to 14 are the trays in three rows.
/// From 15 on, each slot is the seat of a guest.
/// </summary>
[ControlOrder(3)]
public sealed partial class BoxControl : ControlBase<BoxControl>
{
    public const int FirstcommitBoxIndex = 15;
    public const int BoxesPerRow = 5;

    BoxManager manager = new();
    BoxStateParser parser = new([]);

    /// <summary>The slots of the current level.</summary>
    public BoxInfo[] boxInfos => LevelModelChangeCtrl.I.Current.Boxes;

    /// <summary>
    /// Returns the picture that the player has chosen for a kind of tray; null for the default picture in the template.
    /// </summary>
    public Func<TrayPart, Sprite?> TrayLook { get; set; } = static _ => null;

    static BoxInfo[] mainBoxes => LevelControl.I.Main.Boxes;

    BoxData Data => manager.data;

    /// <summary>Whether a slot is the seat of a guest.</summary>
    public static bool IsCommitBox(int index) => index >= FirstcommitBoxIndex;

    public static int BoxOfOrder(int order) => FirstcommitBoxIndex + order;

    public static int OrderOfBox(int box) => box - FirstcommitBoxIndex;

    public override void OnInit() => manager = DataManagerPool.Saved(manager);

    /// <summary>Adapts the slots to the current tables, after the saved ones were loaded.</summary>
    public void DataCheck()
    {
        ReadParameters();
        CheckProps();
        if (Data.dicBoxStateParserForLevel.Count == 0 && Data.boxStateInfo.Count > 0)
            Data.dicBoxStateParserForLevel.Open(LevelControl.I.CurOrderIndex).AddRange(Data.boxStateInfo);
        InitConfig(discardSaved: false);
    }

    /// <summary>Creates the slots of the city from its table row and the saved state.</summary>
    /// <param name="discardSaved">Whether to discard the saved state.</param>
    public void InitConfig(bool discardSaved)
    {
        var level = LevelControl.I.CurOrderIndex;
        var states = Tables.dicBoxState.TryGetValue(level, out var row) ? row.initBoxState : [];
        var seats = LevelControl.I.MaxOrderNum;
        var saved = Data.dicBoxStateParserForLevel.Open(level);
        if (parser.dataStr != saved)
        {
            // This is another city, so first save the slots of the previous one.
            WriteSlots();
            parser = new(saved);
            parser.ReadDataInfos();
        }
        if (discardSaved)
            parser.dataList.Clear();
        // The tables contain no fourth seat. It is a video slot (-1).
        if (states.Length > 0 && seats > LevelControl.OrderCanMaxNum)
            states = [.. states, -1];
        LevelControl.I.Main.LayOut(states, parser.dataList);
        if (LevelControl.I.isReplayLevel)
            UnlockPassLevelUnlockBox();
        ApplyVideoRules();
        if (discardSaved)
            foreach (var (box, cards) in ITutorial.Current.FirstCards)
                mainBoxes[box].AddCard(cards);
        SaveMainBoxes();
    }

    /// <summary>Opens the slots that are reserved for players who visit a city again.</summary>
    static void UnlockPassLevelUnlockBox()
    {
        foreach (var box in mainBoxes)
            if (box.boxUnlockState == BoxUnlockState.PassUnlock)
                box.CheckUnlock(BoxUnlockState.PassUnlock, 0);
    }

    /// <summary>Raised when a slot of the current level opens, with its number.</summary>
    public Signal<int> Opened { get; set; } = new();

    /// <inheritdoc cref="LevelModel.BuySlot"/>
    public bool UnlockCoinBox(int index) => LevelModelChangeCtrl.I.Current.BuySlot(index);

    public void OnSave() => LevelModelChangeCtrl.I.Current.Save();

    internal void SaveMainBoxes() => manager.Save();

    /// <summary>Writes the current state of the slots into the record.</summary>
    internal void WriteSlots() => parser.SaveDataInfos();
}
