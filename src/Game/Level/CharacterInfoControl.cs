namespace Zoqa.Level;

/// <summary>
/// The help that the game offers on a stuck board: clearing cards, or a prop. Values from 1 on are positions in <see
/// cref="PropControl.All"/>; new props need no name here.
/// </summary>
public enum ClearRemindUIType { clearRemind, ManagentItem, ArrangeItem }

/// <summary>The player's coins, props, grade and city.</summary>
[ControlOrder(1)]
public sealed partial class CharacterInfoControl : ControlBase<CharacterInfoControl>
{
    const long MinLoginReward = 300;

    CharacterInfoManager manager = new();

    public long ChaCoin => ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold);

    /// <summary>
    /// Number of coins on the counter. It does not include coins that are still flying there or waiting to be collected, although
    /// the player can already spend them.
    /// </summary>
    public long ChaAnimationCoin
    {
        get
        {
            var flying = GameControl.I?.CoinsOnTheWay ?? 0;
            var inRewards = ILevelScreen.Current.UncollectedCoins + LevelControl.I.tempDesFillForExp.Sum(static step => step.Coins);
            return Math.Max(0, ChaCoin - flying - inRewards);
        }
    }

    public int MagentNum => (int)ItemhControl.I.GetItemCount(ItemHConst.Item_Magnet);

    public int ArrangeNum => (int)ItemhControl.I.GetItemCount(ItemHConst.Item_Sort);

    public bool IsUnlockMagentProp
    {
        get => HasAllProps || Data.isUnlockMagentProp == 1;
        set
        {
            manager.Save(ref Data.isUnlockMagentProp, value ? 1 : 0);
            MsgDispatcher.SendMessage(GlobalEventType.UnlockMagentPropShow);
        }
    }

    public bool IsUnlockArrangeProp
    {
        get => HasAllProps || Data.isUnlockArrangeProp == 1;
        set
        {
            manager.Save(ref Data.isUnlockArrangeProp, value ? 1 : 0);
            MsgDispatcher.SendMessage(GlobalEventType.UnlockArraPropShow);
        }
    }

    public int unlockMagentGrade => BoxControl.I.UnlockMagentGrade;

    public int unlockArraGrade => BoxControl.I.UnlockArraGrade;

    /// <summary>
    /// Counts up when the player takes the coins for a grade as they are, and down when they multiply them with a short break. It
    /// is only saved, because nothing depends on it yet.
    /// </summary>
    public int GetCoinMul
    {
        get => Data.GetCoinMulti > 0 ? Data.GetCoinMulti : Settings.GetCoinMinMul;
        set => manager.Save(ref Data.GetCoinMulti, value);
    }

    /// <summary>The coins that the player gets for coming back the next day.</summary>
    public long ChaLogReward => Data.LoginRewardCoin > 0 ? Data.LoginRewardCoin : MinLoginReward;

    /// <summary>Whether the map can be zoomed.</summary>
    public bool IsOpenMapScale
    {
        get => Data.isOpenMapScale != 1;
        set => manager.Save(ref Data.isOpenMapScale, value ? 2 : 1);
    }

    public MapStartType CurMapStartType => Data.mapStartType is MapStartType.Jan or MapStartType.US ? Data.mapStartType : MapStartType.None;

    /// <summary>A special background for the first city; empty for the usual one.</summary>
    public string Level1BgImgName { get; private set; } = "";

    static bool HasAllProps => !BoxControl.I.IsCloseItemStartGuide;

    CharacterInfoData Data => manager.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        Tables.KeepMapStart = KeepMapStart;
    }

    public override void OnDispose()
    {
        Tables.KeepMapStart = static start => start;
        base.OnDispose();
    }

    /// <summary>Prepares the progress when the saved data and the tables have been loaded.</summary>
    public void DataCheck()
    {
        Level1BgImgName = new ZoqaCitybg1Param().ReadConfig().imgName;
        if (!ITutorial.Current.GuideIsOver)
            ResetProgress();
        if (!Data.changeToItemM)
            MoveToItems();
        RestoreGradeFromRatio();
        UpdateCurChalLevel();
        CurEnterMaxLevel = Math.Max(CurEnterMaxLevel, Math.Max(ChaLevel - 1, 1));
        UpdateRewardPicture();
    }

    /// <summary>Adds coins, or removes them if the number is negative, and updates the counter.</summary>
    public void AddCoin(long coins)
    {
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins);
        MsgDispatcher.SendMessage(GlobalEventType.FreshCointext);
    }

    /// <summary>Unlocks the props for the player's grade.</summary>
    /// <returns>The item number of the last prop that was unlocked; -1 if there was none.</returns>
    public int CheckItemUnlock()
    {
        var unlocked = -1;
        foreach (var prop in PropControl.I.All)
            if (!prop.IsUnlocked && ChaGrade >= prop.UnlockGrade)
            {
                prop.IsUnlocked = true;
                unlocked = prop.Item;
            }
        return unlocked;
    }

    /// <summary>
    /// Chooses what to offer on a stuck board. The kinds of help take turns, except for those that would not help now.
    /// </summary>
    public ClearRemindUIType GetCurClearRemindType()
    {
        var kinds = Settings.clearPopUIList;
        for (var tried = 0; tried < kinds.Length; tried++)
        {
            var place = Math.Min(Data.clearRemindType, kinds.Length - 1);
            manager.Save(ref Data.clearRemindType, (place + 1) % kinds.Length);
            var help = (ClearRemindUIType)kinds[place];
            if (PropControl.I.Find(help) is not { } prop || (prop.IsUnlocked && prop.CheckCanUse(out _, notify: false)))
                return help;
        }
        return ClearRemindUIType.clearRemind;
    }

    /// <summary>Keeps the map on which the player has started, even if the online parameters choose another one later.</summary>
    MapStartType KeepMapStart(MapStartType start)
    {
        if (Data.mapStartType == 0)
            manager.Save(ref Data.mapStartType, start);
        return CurMapStartType;
    }

    /// <summary>Resets the progress, but not what the player owns. Used for players who have not finished the tutorial.</summary>
    void ResetProgress()
    {
        Data.grade = 1;
        Data.experienceP = 0;
        Data.unseenGrade = 0;
        Data.level = 0;
        Data.curLevelTatolExpRatio = "0";
    }

    /// <summary>Moves the coins and props that the first version saved here to the stock of items.</summary>
    void MoveToItems()
    {
        SetCount(ItemHConst.ItemId_Gold, Data.coin);
        SetCount(ItemHConst.Item_Magnet, Data.MagentPropNum);
        SetCount(ItemHConst.Item_Sort, Data.ArrangePropNum);
        manager.Save(ref Data.changeToItemM, true);

        static void SetCount(int item, long count) => ItemhControl.I.AddItem(item, count - ItemhControl.I.GetItemCount(item));
    }
}
