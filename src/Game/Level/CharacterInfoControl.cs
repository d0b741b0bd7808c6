namespace Zoqa.Level;

/// <summary>How a stuck board is helped: by clearing cards, or with one of the props, which <see cref="PropControl.All"/> lists.</summary>
public enum ClearRemindUIType { clearRemind, ManagentItem, ArrangeItem }

/// <summary>The player: what he owns, the grade that he has reached, and the city that it leads him to.</summary>
[ControlOrder(1)]
public sealed partial class CharacterInfoControl : ControlBase<CharacterInfoControl>
{
    const long LeastLoginReward = 300;

    CharacterInfoManager manager = new();

    public long ChaCoin => ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold);

    /// <summary>
    /// The coins as the screen counts them: each joins them when it lands, and the reward of a grade when it is collected.
    /// Some may be spent before.
    /// </summary>
    public long ChaAnimationCoin => Math.Max(0,
        ChaCoin - (GameControl.I?.CoinsOnTheWay ?? 0) - ILevelScreen.Current.UncollectedCoins - LevelControl.I.tempDesFillForExp.Sum(static step => step.Coins));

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

    /// <summary>How many times over the coins of a reward can be had.</summary>
    public int GetCoinMul
    {
        get => Data.GetCoinMulti > 0 ? Data.GetCoinMulti : Config.settingConfig.GetCoinMinMul;
        set => manager.Save(ref Data.GetCoinMulti, value);
    }

    /// <summary>Coins of the gift for the next day.</summary>
    public long ChaLogReward => Data.LoginRewardCoin > 0 ? Data.LoginRewardCoin : LeastLoginReward;

    /// <summary>Whether the map can be zoomed.</summary>
    public bool IsOpenMapScale
    {
        get => Data.isOpenMapScale != 1;
        set => manager.Save(ref Data.isOpenMapScale, value ? 2 : 1);
    }

    public MapStartType CurMapStartType => Data.mapStartType is MapStartType.Jan or MapStartType.US ? Data.mapStartType : MapStartType.None;

    /// <summary>Another background for the first city; empty for its own.</summary>
    public string Level1BgImgName { get; private set; } = "";

    static ConfigMgr Config => ConfigMgr.Instance;

    static bool HasAllProps => !BoxControl.I.IsCloseItemStartGuide;

    CharacterInfoData Data => manager.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        Config.KeepMapStart = KeepMapStart;
    }

    public override void OnDispose()
    {
        Config.KeepMapStart = static start => start;
        base.OnDispose();
    }

    /// <summary>The saved records and the tables are there.</summary>
    public void DataCheck()
    {
        Level1BgImgName = new ZoqaCitybg1Param().ReadConfig().imgName;
        if (!ITutorial.Current.GuideIsOver)
            BeginAnew();
        if (!Data.changeToItemM)
            MoveToItems();
        RestoreGradeFromRatio();
        UpdateCurChalLevel();
        CurEnterMaxLevel = Math.Max(CurEnterMaxLevel, Math.Max(ChaLevel - 1, 1));
        ShowNextReward();
    }

    /// <summary>Gives coins or takes them, and shows what there is now.</summary>
    public void AddCoin(long coins)
    {
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins);
        MsgDispatcher.SendMessage(GlobalEventType.FreshCointext);
    }

    /// <summary>Unlocks the props that the grade allows.</summary>
    /// <returns>The last one's item; -1 for none.</returns>
    public int CheckItemUnlock()
    {
        var unlocked = -1;
        foreach (var prop in PropControl.I.All)
            if (!prop.IsUnlocked && ChaGrade >= prop.UnlockGrade)
                (prop.IsUnlocked, unlocked) = (true, prop.Item);
        return unlocked;
    }

    /// <summary>What to offer on a stuck board: each kind of help in turn, as far as it would help now.</summary>
    public ClearRemindUIType GetCurClearRemindType()
    {
        var kinds = Config.settingConfig.clearPopUIList;
        for (var tried = 0; tried < kinds.Length; tried++)
        {
            var place = Math.Min(Data.clearRemindType, kinds.Length - 1);
            manager.Save(ref Data.clearRemindType, (place + 1) % kinds.Length);
            var help = (ClearRemindUIType)kinds[place];
            if (PropControl.I.Find(help) is not { } prop || (prop.IsUnlocked && prop.CanHelp))
                return help;
        }
        return ClearRemindUIType.clearRemind;
    }

    /// <summary>The journey goes on where it once began, whatever the tables say later.</summary>
    MapStartType KeepMapStart(MapStartType start)
    {
        if (Data.mapStartType == 0)
            manager.Save(ref Data.mapStartType, start);
        return CurMapStartType;
    }

    /// <summary>Whoever has not finished the tutorial begins his journey once more. What he owns is his.</summary>
    void BeginAnew() => (Data.grade, Data.experienceP, Data.unseenGrade, Data.level, Data.curLevelTatolExpRatio) = (1, 0, 0, 0, "0");

    void MoveToItems()
    {
        foreach (var (item, count) in ((int, long)[])
            [(ItemHConst.ItemId_Gold, Data.coin), (ItemHConst.Item_Magnet, Data.MagentPropNum), (ItemHConst.Item_Sort, Data.ArrangePropNum)])
            ItemhControl.I.AddItem(item, count - ItemhControl.I.GetItemCount(item));
        manager.Save(ref Data.changeToItemM, true);
    }
}
