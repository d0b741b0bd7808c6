namespace Zoqa.Level;

/// <summary>Leads every question about the level to the one that is played: an event's, else the main level.</summary>
public sealed class LevelModelChangeCtrl : ControlBase<LevelModelChangeCtrl>
{
    /// <summary>The events with levels of their own; the first that is in one answers.</summary>
    public List<ILevelModel> Models { get; } = [];

    public ILevelModel Current
    {
        get
        {
            foreach (var model in Models)
                if (model.IsInLevel)
                    return model;
            return LevelControl.I;
        }
    }

    public bool IsOtherLevelModel => Current != LevelControl.I;

    public void EnterLevel() => Current.EnterLevel();

    /// <summary>Begins the level anew.</summary>
    public void RestartLevel()
    {
        LevelControl.I.isUseFreeFresh = false;
        Current.RestartLevel();
    }

    public BoxInfo[] GetBoxInfo() => Current.BoxInfos;

    public int GetWaitCardNumInGame() => Current.Supply.WaitCardNum;

    /// <param name="endWait">New cards came before their time.</param>
    public void AddWaitCardNumInGame(int count, bool endWait)
    {
        if (endWait)
            Current.Supply.EndCardWait();
        Current.Supply.AddWaitCardNum(count);
    }

    public int GetNoCardTimerMinute() => Current.Supply.CurWaitCardTimeCount / 60;

    public int GetNoCardTimerSecond() => Current.Supply.CurWaitCardTimeCount % 60;

    public void RandomOrderInfo(int slot, bool manual) => Current.RandomOrderInfo(slot, manual);

    public List<int> GetCurNewMilkIds() => Current.MilkTeas;

    /// <summary>The recipe of a drink; empty for an unknown one.</summary>
    public int[] GetCurOrderFormulationIDs(int id) => FindMilkTea(id)?.formulationIDs ?? [];

    public string GetMilkImgName(int id) => FindMilkTea(id)?.imgName ?? "";

    public int GetOneNewCharacterID(int last, int slot) => Current.RandomOneCharacter(last, slot);

    /// <summary>Who sits at a seat: the one from before, else somebody new.</summary>
    public int InitGetOneCharacterID(int slot)
    {
        if (Current.CharacterAt(slot) is var known && ConfigMgr.Instance.dicCharacterImg.ContainsKey(known))
            return known;
        var id = GetOneNewCharacterID(-1, slot);
        RecordCharacterID(slot, id);
        return id;
    }

    public void RecordCharacterID(int slot, int id) => Current.RecordCharacter(slot, id);

    MilkTeaConfig? FindMilkTea(int id)
    {
        var milkTea = Current.FindMilkTea(id);
        if (milkTea == null)
            CLog.Warning($"不存在奶茶id为{id}的奶茶");
        return milkTea;
    }
}
