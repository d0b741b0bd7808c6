namespace Zoqa.MoonFair;

/// <summary>
/// The fortune sticks. Each day the player chooses one of five drinks and draws a stick. It brings moon cakes, says something
/// about the day, and names a lucky drink.
/// </summary>
public sealed class MidAutumnSignControl(MidAutumnActControl fair)
{
    const int Choices = 5;

    /// <summary>A new day of sticks has begun.</summary>
    public bool CheckSignOverDay => fair.IsLaterDay(Data.lastGetSignTimeSpan);

    public bool IsWaitGetSignReward => Data.isWaitGetSignReward == 1;

    public bool IsHaveGetSign_curDay => Data.isHaveGetSign_curDay == 1;

    public bool HasNews => fair.IsActive && (IsWaitGetSignReward || CheckSignOverDay || !IsHaveGetSign_curDay);

    /// <summary>The drinks to choose from today.</summary>
    public IReadOnlyList<int> CurDayMilkList => Data.curDayMilkList;

    /// <summary>The stick that was drawn today, and what it says; null before.</summary>
    public (MidAutumnSignConfig Stick, MidAutumnSignDescConfig Fortune)? Drawn =>
        Tables.dicMidAutumnSign.TryGetValue(Data.curSelectSignID, out var stick) && Tables.dicMidAutumnSignDesc.TryGetValue(Data.curSelectSignDescID, out var fortune) ? (stick, fortune) : null;

    /// <summary>The key of its name, and its picture.</summary>
    public (string Name, string Picture) LuckyDrink => (Data.curSelectDrinkMilkNameKey, Data.curSelectDrinkMilkImgName);

    MidAutumnActData Data => fair.Data;

    static ConfigMgr Tables => ConfigMgr.Instance;

    /// <summary>The player comes to the sticks: on a new day there are new drinks. What waits is collected first.</summary>
    public void OpenDay()
    {
        if (IsWaitGetSignReward || !CheckSignOverDay)
            return;
        (Data.lastGetSignTimeSpan, Data.isHaveGetSign_curDay, Data.curSelectSignID, Data.curSelectSignDescID) = (TimeUtil.Now, 0, 0, 0);
        // Each picture once.
        Data.curDayMilkList = RandomHelper.RandomGetNum(Tables.dicMidAutumnMilkTea.Values.DistinctBy(static drink => drink.imgName).Select(static drink => drink.id), Choices);
        fair.Save();
    }

    /// <summary>Draws a stick.</summary>
    /// <param name="useBest">The one that brings most.</param>
    public bool SelectSignMilk(int drink, bool useBest)
    {
        if (IsWaitGetSignReward || IsHaveGetSign_curDay)
            return false;
        var sticks = Tables.dicMidAutumnSign.Values;
        var stick = useBest ? sticks.MaxBy(static stick => stick.reward)! : sticks.ElementAt(WeightedDraw.Index([.. sticks.Select(static stick => stick.weight)]));
        var lucky = DrawLuckyDrink();
        (Data.curSelectSignMilk, Data.curSelectSignID, Data.curSelectSignDescID) = (drink, stick.id, DrawFortune(stick.id));
        (Data.curSelectDrinkMilkNameKey, Data.curSelectDrinkMilkImgName) = (lucky.name, lucky.imgName);
        Data.isWaitGetSignReward = 1;
        fair.Save();
        return true;
    }

    /// <summary>Gives the moon cakes of the stick.</summary>
    /// <returns>How many; 0 when none wait.</returns>
    public int Collect()
    {
        if (!IsWaitGetSignReward)
            return 0;
        (Data.isWaitGetSignReward, Data.isHaveGetSign_curDay) = (0, 1);
        fair.Save();
        var cakes = Drawn?.Stick.reward ?? 0;
        ItemhControl.I.AddItem(ItemHConst.Item_MoonCake, cakes);
        AdControl.I.ReportActivityReward(ActivityType.midAutumn, 2);
        return cakes;
    }

    /// <summary>They may repeat. Only the last one that a stick has left is noted, and then all others are forgotten.</summary>
    int DrawFortune(int stick)
    {
        List<int> all = [.. Tables.dicMidAutumnSignDesc.Values.Where(fortune => fortune.signID == stick).Select(static fortune => fortune.id)];
        List<int> fresh = [.. all.Except(Data.curUseSignDescIDs)];
        if (fresh.Count > 1)
            return RandomHelper.Random<int>(fresh);
        Data.curUseSignDescIDs = [.. fresh];
        return RandomHelper.Random<int>(fresh.Count == 1 ? fresh : all);
    }

    /// <summary>Any that the player can make.</summary>
    static MilkTeaConfig DrawLuckyDrink()
    {
        Tables.UpdateAllTypeMilkConfig();
        return RandomHelper.Random<MilkTeaConfig>(Tables.allTypeMilkConfigs is { Count: > 0 } known ? known : [.. Tables.dicMilkTea.Values]);
    }
}
