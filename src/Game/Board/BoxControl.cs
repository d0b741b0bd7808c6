using System.Collections.ObjectModel;

namespace Zoqa.Board;

/// <summary>
/// The slots of the board: which ones the level has, what they hold and how they open. 0 to 14 are the play boxes in three
/// rows, from 15 on there is one for each customer.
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

    static BoxInfo[] mainBoxes => LevelControl.I.Main.Boxes;

    static ConfigMgr Config => ConfigMgr.Instance;

    BoxData Data => manager.data;

    public static bool IsCommitBox(int index) => index >= FirstcommitBoxIndex;

    public static int BoxOfOrder(int order) => FirstcommitBoxIndex + order;

    public static int OrderOfBox(int box) => box - FirstcommitBoxIndex;

    public override void OnInit() => manager = DataManagerPool.Instance.GetModel<BoxManager>() ?? manager;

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
    }

    /// <summary>Who comes back to a city that he has passed finds the slots open that waited for it.</summary>
    static void UnlockPassLevelUnlockBox()
    {
        foreach (var box in mainBoxes)
            if (box.boxUnlockState == BoxUnlockState.PassUnlock)
                box.CheckUnlock(BoxUnlockState.PassUnlock, 0);
    }

    /// <summary>A slot was opened.</summary>
    public event Action<int>? Opened;

    /// <summary>Opens the slots that wait for this: completed orders, or the grade of an event.</summary>
    /// <param name="reached">How far the player is.</param>
    public void CheckUnlock(BoxUnlockState state, long reached)
    {
        for (var i = 0; i < boxInfos.Length; i++)
            if (boxInfos[i].boxUnlockState == state && boxInfos[i].CheckUnlock(state, reached))
                AfterUnlock(i);
    }

    /// <summary>The player pays for a slot, or takes a free one; false when the coins are short.</summary>
    public bool UnlockCoinBox(int index)
    {
        var (box, player) = (boxInfos[index], CharacterInfoControl.I);
        if (!box.IsForSale || !LevelModelChangeCtrl.I.Current.IsOnOffer(index) || player.ChaCoin < box.Price)
            return false;
        box.UnlockBox();
        player.AddCoin(-box.Price);
        AfterUnlock(index);
        return true;
    }

    /// <summary>A place for a customer brings an order with it.</summary>
    void AfterUnlock(int index)
    {
        OnSave();
        AdControl.I.ReportUnLockSlot(index, boxInfos[index].boxUnlockState);
        LevelModelChangeCtrl.I.Current.OnOpened(index);
        if (IsCommitBox(index))
            LevelModelChangeCtrl.I.Current.RandomOrderInfo(OrderOfBox(index), false);
        Opened?.Invoke(index);
        ITutorial.Current.OnBoxUsed(index);
    }

    public void OnSave() => LevelModelChangeCtrl.I.Current.Save();

    internal void SaveMainBoxes() => manager.Save();

    /// <summary>Brings the saved texts up to date with the slots.</summary>
    internal void WriteSlots() => parser.SaveDataInfos();
}
