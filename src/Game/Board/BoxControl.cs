using System.Collections.ObjectModel;
using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Board;

/// <summary>
/// The slots of the main level: which ones a city has, and what is saved of them. 0 to 14 are the play boxes in three rows, from
/// 15 on there is one for each customer.
/// </summary>
[ControlOrder(3)]
public sealed partial class BoxControl : ControlBase<BoxControl>
{
    public const int FirstcommitBoxIndex = 15;
    public const int BoxesPerRow = 5;

    BoxManager manager = new();
    BoxStateParser parser = new([]);

    /// <summary>The slots of the level that is played.</summary>
    public BoxInfo[] boxInfos => LevelModelChangeCtrl.I.Current.Boxes;

    /// <summary>How the player's trays look; null for the first ones, which lie in the templates.</summary>
    public Func<TrayPart, Sprite?> TrayLook { get; set; } = static _ => null;

    static BoxInfo[] mainBoxes => LevelControl.I.Main.Boxes;

    static ConfigMgr Config => ConfigMgr.Instance;

    BoxData Data => manager.data;

    public static bool IsCommitBox(int index) => index >= FirstcommitBoxIndex;

    public static int BoxOfOrder(int order) => FirstcommitBoxIndex + order;

    public static int OrderOfBox(int box) => box - FirstcommitBoxIndex;

    public override void OnInit() => manager = DataManagerPool.Saved(manager);

    /// <summary>The saved slots are there: makes sure that they fit the tables of today.</summary>
    public void DataCheck()
    {
        ReadParameters();
        CheckProps();
        if (Data.dicBoxStateParserForLevel.Count == 0 && Data.boxStateInfo.Count > 0)
            Data.dicBoxStateParserForLevel.Open(LevelControl.I.CurOrderIndex).AddRange(Data.boxStateInfo);
        InitConfig(anew: false);
    }

    /// <summary>Builds the slots of the city from its table row and what is saved.</summary>
    /// <param name="anew">Nothing of the last time is left.</param>
    public void InitConfig(bool anew)
    {
        var level = LevelControl.I.CurOrderIndex;
        var states = Config.dicBoxState.TryGetValue(level, out var row) ? row.initBoxState : [];
        var seats = LevelControl.I.MaxOrderNum;
        var texts = Data.dicBoxStateParserForLevel.Open(level);
        if (parser.dataStr != texts)
        {
            WriteSlots();
            parser = new(texts);
            parser.ReadDataInfos();
        }
        if (anew)
            parser.dataList.Clear();
        // A fourth customer comes for a video, and only where the game has room for him.
        LevelControl.I.Main.LayOut(states.Length > 0 && seats > LevelControl.OrderCanMaxNum ? [.. states, -1] : states, parser.dataList);
        if (LevelControl.I.isReplayLevel)
            UnlockPassLevelUnlockBox();
        ApplyVideoRules();
        foreach (var (box, cards) in anew ? ITutorial.Current.FirstCards : ReadOnlyDictionary<int, int[]>.Empty)
            mainBoxes[box].AddCard(cards);
        SaveMainBoxes();
    }

    /// <summary>Who comes back to a city that he has passed finds the slots open that waited for it.</summary>
    static void UnlockPassLevelUnlockBox()
    {
        foreach (var box in mainBoxes)
            if (box.boxUnlockState == BoxUnlockState.PassUnlock)
                box.CheckUnlock(BoxUnlockState.PassUnlock, 0);
    }

    /// <summary>A slot of the level that is played was opened.</summary>
    public Signal<int> Opened { get; set; } = new();

    /// <inheritdoc cref="LevelModel.BuySlot"/>
    public bool UnlockCoinBox(int index) => LevelModelChangeCtrl.I.Current.BuySlot(index);

    public void OnSave() => LevelModelChangeCtrl.I.Current.Save();

    internal void SaveMainBoxes() => manager.Save();

    /// <summary>Brings the saved texts up to date with the slots.</summary>
    internal void WriteSlots() => parser.SaveDataInfos();
}
