namespace Zoqa.MoonFair;

/// <summary>
/// The fortune sticks. Each day the player chooses one of five drinks and draws a stick, which brings moon cakes, a fortune for
/// the day and a lucky drink.
/// </summary>
public sealed class MidAutumnSignControl(MidAutumnActControl fair)
{
    const int Choices = 5;

    /// <summary>Whether a new day has begun since the drinks were last changed.</summary>
    public bool CheckSignOverDay => fair.IsLaterDay(Data.lastGetSignTimeSpan);

    public bool IsWaitGetSignReward => Data.isWaitGetSignReward == 1;

    public bool IsHaveGetSign_curDay => Data.isHaveGetSign_curDay == 1;

    public bool HasNews => fair.IsActive && (IsWaitGetSignReward || CheckSignOverDay || !IsHaveGetSign_curDay);

    /// <summary>The drinks to choose from today.</summary>
    public IReadOnlyList<int> CurDayMilkList => Data.curDayMilkList;

    /// <summary>The stick that the player has drawn today, and its fortune; null if they have not drawn yet.</summary>
    public (MidAutumnSignConfig Stick, MidAutumnSignDescConfig Fortune)? Drawn =>
        Tables.dicMidAutumnSign.TryGetValue(Data.curSelectSignID, out var stick)
            && Tables.dicMidAutumnSignDesc.TryGetValue(Data.curSelectSignDescID, out var fortune)
            ? (stick, fortune) : null;

    /// <summary>The lucky drink, as the key of its name and the name of its picture.</summary>
    public (string Name, string Picture) LuckyDrink => (Data.curSelectDrinkMilkNameKey, Data.curSelectDrinkMilkImgName);

    MidAutumnActData Data => fair.Data;

    /// <summary>
    /// Called when the player opens the sticks. On a new day, changes the drinks, unless a reward still waits to be collected.
    /// </summary>
    public void OpenDay()
    {
        if (IsWaitGetSignReward || !CheckSignOverDay)
            return;
        Data.lastGetSignTimeSpan = TimeUtil.Now;
        Data.isHaveGetSign_curDay = 0;
        Data.curSelectSignID = 0;
        Data.curSelectSignDescID = 0;
        // Choose drinks with different pictures, because the player could not tell the others apart.
        var drinks = Tables.dicMidAutumnMilkTea.Values.DistinctBy(static drink => drink.imgName);
        Data.curDayMilkList = RandomHelper.RandomGetNum(drinks.Select(static drink => drink.id), Choices);
        fair.Save();
    }

    /// <summary>Draws a stick.</summary>
    /// <param name="useBest">Whether to draw the stick with the highest reward.</param>
    public bool SelectSignMilk(int drink, bool useBest)
    {
        if (IsWaitGetSignReward || IsHaveGetSign_curDay)
            return false;
        var sticks = Tables.dicMidAutumnSign.Values;
        var stick = useBest
            ? sticks.MaxBy(static stick => stick.reward)!
            : sticks.ElementAt(WeightedDraw.Index([.. sticks.Select(static stick => stick.weight)]));
        var lucky = DrawLuckyDrink();
        Data.curSelectSignMilk = drink;
        Data.curSelectSignID = stick.id;
        Data.curSelectSignDescID = DrawFortune(stick.id);
        Data.curSelectDrinkMilkNameKey = lucky.name;
        Data.curSelectDrinkMilkImgName = lucky.imgName;
        Data.isWaitGetSignReward = 1;
        fair.Save();
        return true;
    }

    /// <summary>Gives the player the moon cakes for the stick.</summary>
    /// <returns>The number of moon cakes; 0 if none wait to be collected.</returns>
    public int Collect()
    {
        if (!IsWaitGetSignReward)
            return 0;
        Data.isWaitGetSignReward = 0;
        Data.isHaveGetSign_curDay = 1;
        fair.Save();
        var cakes = Drawn?.Stick.reward ?? 0;
        ItemhControl.I.AddItem(ItemHConst.Item_MoonCake, cakes);
        AdControl.I.ReportActivityReward(ActivityType.midAutumn, 2);
        return cakes;
    }

    /// <summary>
    /// Draws a fortune for a stick. Fortunes can repeat, because only the last unused one of a stick is recorded as used.
    /// </summary>
    int DrawFortune(int stick)
    {
        List<int> all = [.. Tables.dicMidAutumnSignDesc.Values.Where(fortune => fortune.signID == stick).Select(static fortune => fortune.id)];
        List<int> fresh = [.. all.Except(Data.curUseSignDescIDs)];
        if (fresh.Count > 1)
            return RandomHelper.Random<int>(fresh);
        Data.curUseSignDescIDs = [.. fresh];
        return RandomHelper.Random<int>(fresh.Count == 1 ? fresh : all);
    }

    /// <summary>Draws any drink that the player can make.</summary>
    static MilkTeaConfig DrawLuckyDrink()
    {
        Tables.UpdateAllTypeMilkConfig();
        return RandomHelper.Random<MilkTeaConfig>(Tables.allTypeMilkConfigs is { Count: > 0 } known ? known : [.. Tables.dicMilkTea.Values]);
    }
}
