using System.Globalization;

namespace Zoqa.Level;

/// <summary>Experience raises the grade, a grade brings a reward, and the last grade of a city leads to the next one.</summary>
public sealed partial class CharacterInfoControl
{
    /// <summary>Less than this is lost in the conversion between experience and share.</summary>
    const double Rounding = 0.01;

    /// <summary>Number of the city that the grade belongs to.</summary>
    public int ChaLevel { get; private set; } = 1;

    /// <summary>Of the main level. Events count their own, which <see cref="LevelModel.Standing"/> tells.</summary>
    public int ChaGrade => Data.grade;

    public int ChaMaxGrade => Math.Max(Data.maxGrade, ChaGrade);

    public float ChaEx => Data.experienceP;

    /// <summary>After the last grade of the tables no experience is ever enough.</summary>
    public float needExp => (float)NeedOf(ChaGrade);

    public string ChaEx_TotalRatio => Data.curLevelTatolExpRatio;

    public int CurEnterMaxLevel { get => Data.curEnterMaxLevel; set => manager.Save(ref Data.curEnterMaxLevel, value); }

    public int RecordRestarGrade => Data.recordRestarGrade;

    /// <inheritdoc cref="CharacterInfoData.unseenGrade"/>
    public int UnseenGrade { get => Data.unseenGrade; set => manager.Save(ref Data.unseenGrade, value); }

    /// <summary>The coins as the map counts them: those of a reward that waits in the shop join them there.</summary>
    public long SeenCoins => Math.Max(0, ChaCoin - (LevelControl.I.Main.IsTravelling && Grades.TryGetValue(UnseenGrade, out var waiting) ? waiting.Coins : 0));

    /// <summary>The picture of the next reward, its atlas, and its size beside the experience bar.</summary>
    public string rewardImgName { get; private set; } = "";

    /// <inheritdoc cref="rewardImgName"/>
    public string rewardAltName { get; private set; } = "";

    /// <inheritdoc cref="rewardImgName"/>
    public float rewardImgScale { get; private set; } = 1;

    static Dictionary<int, GradesConfig> Grades => Config.dicGrades;

    static Dictionary<int, int> Cities => Config.cityDic;

    /// <summary>
    /// Adds experience. A full bar raises the grade; what is left over is lost. Where the road ends it raises none, but what
    /// others give for a grade is still earned.
    /// </summary>
    public void UpGrade(int exp)
    {
        if (LevelControl.I.IsPassAllLevel)
            CountOn(exp);
        if (!LevelControl.I.Main.IsTravelling)
            return;
        Data.experienceP += exp;
        var fill = ChaEx / needExp;
        LevelControl.I.tempDesFillForExp.Add(fill >= 1 && RaiseGrade() is var completed ? new(fill, () => ShowCollectionUI(completed), completed.Coins) : new(fill));
        UpdateChaEx_TotalRatio();
        manager.Save();
    }

    /// <summary>The city begins with its first grade again.</summary>
    public void RestarCharacterInfo()
    {
        (Data.grade, Data.experienceP, Data.unseenGrade) = (Data.recordRestarGrade, 0, 0);
        UpdateChaEx_TotalRatio();
        manager.Save();
        ShowNextReward();
        MsgDispatcher.SendMessage(GlobalEventType.OnGradeChange);
    }

    public void UpdateRecordRestarGrade() => Data.recordRestarGrade = EndOfCity(ChaLevel - 1);

    /// <summary>Presents what a completed grade has given.</summary>
    public void ShowCollectionUI(GradesConfig grade)
    {
        ILevelScreen.Current.ShowGradeReward(grade);
        MsgDispatcher.SendMessage(GlobalEventType.CoinRewardTextAct, ChaAnimationCoin, CoinActionType.UpGradeFresh, grade.Coins);
    }

    /// <summary>The same for who quit before he had seen it.</summary>
    public void ShowUnseenGrade()
    {
        if (Grades.TryGetValue(UnseenGrade, out var completed))
            ShowCollectionUI(completed);
    }

    void CountOn(int exp)
    {
        var isFull = Data.experienceOn + exp >= NeedOf(ChaMaxGrade - 1);
        manager.Save(ref Data.experienceOn, isFull ? 0 : Data.experienceOn + exp);
        if (isFull)
            MsgDispatcher.SendMessage(GlobalEventType.GradeRaised);
    }

    /// <returns>The grade that was completed.</returns>
    GradesConfig RaiseGrade()
    {
        var completed = Grades[ChaGrade];
        (Data.grade, Data.experienceP) = (ChaGrade + 1, 0);
        Data.maxGrade = ChaMaxGrade;
        CLog.Log($"玩家升级,当前等级为{ChaGrade}");
        MsgDispatcher.SendMessage(GlobalEventType.GradeRaised, ChaGrade, completed.pass_reward != "");
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        if (completed.Coins > 0)
            ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, completed.Coins);
        if (completed.nc_reward != "")
            Data.unseenGrade = completed.grade;
        if (completed.nc_reward != "" && completed.Coins > 0)
            Data.LoginRewardCoin = completed.Coins;
        if (completed.pass_reward != "")
            PassCity(completed.pass_reward.ToInt());
        ShowNextReward();
        return completed;
    }

    void PassCity(int next)
    {
        var level = LevelControl.I;
        MsgDispatcher.SendMessage(GlobalEventType.LevelPassed);
        BoxControl.I.AfterLevelPass();
        DynamicDiffControl.I.AfterPassLevel();
        (level.Main.IsEnding, level.IsComLevel, level.isUseFreeFresh) = (true, true, false);
        UpdateCurChalLevel();
        UpdateRecordRestarGrade();
        level.isNeedRewardRemind |= Config.Process?.isNeedRewardInfoRemind == 1 && !level.IsPassAllLevel;
        MsgDispatcher.SendMessage(GlobalEventType.GetCityReward, next);
    }

    /// <summary>
    /// Finds the city whose end is still ahead. The last row of the cities only marks the end of the road: whoever gets
    /// there stays in the city before, until the tables know another one.
    /// </summary>
    void UpdateCurChalLevel()
    {
        var city = 1;
        while (city < Cities.Count && ChaGrade >= EndOfCity(city))
            city++;
        var isEnd = city > 1 && city == Cities.Count;
        (ChaLevel, Data.level) = (isEnd ? city - 1 : city, city - 1);
        if (isEnd)
            Data.grade = Math.Min(ChaGrade, EndOfCity(city));
        if (LevelControl.I.IsPassAllLevel != isEnd)
            (LevelControl.I.IsPassAllLevel, LevelControl.I.IsComLevel) = (isEnd, !isEnd);
    }

    /// <summary>The grades may have changed since the last time: the player keeps his city and his share of it.</summary>
    void RestoreGradeFromRatio()
    {
        var city = Math.Min(Data.level + 1, Math.Max(1, Cities.Count));
        var (grade, end) = (EndOfCity(city - 1), EndOfCity(city));
        var exp = ShareOfCity() * ExpBetween(grade, end);
        for (; grade < end && NeedOf(grade) - exp <= Rounding; grade++)
            exp -= NeedOf(grade);
        (Data.grade, Data.experienceP) = (grade, (float)Math.Round(Math.Max(0, exp), 2));
    }

    void UpdateChaEx_TotalRatio()
    {
        var (first, end) = (EndOfCity(Data.level), EndOfCity(Data.level + 1));
        var share = (ChaEx + ExpBetween(first, ChaGrade)) / Math.Max(1, ExpBetween(first, end));
        Data.curLevelTatolExpRatio = share.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The first saves know no share: theirs is measured on the grades of their time.</summary>
    double ShareOfCity()
    {
        if (double.TryParse(ChaEx_TotalRatio, CultureInfo.InvariantCulture, out var share) && share is >= 0 and <= 1)
            return share;
        var (passed, gained, total) = (0, 0.0, 0.0);
        foreach (var row in Config.dicGradesInit.Values)
        {
            if (passed == Data.level)
            {
                total += row.needEXP;
                gained += row.grade < ChaGrade ? row.needEXP : row.grade == ChaGrade ? ChaEx : 0;
            }
            if (row.pass_reward != "")
                passed++;
        }
        return gained / Math.Max(1, total);
    }

    /// <summary>A grade that gives nothing leaves the picture as it is.</summary>
    void ShowNextReward()
    {
        if (!Grades.TryGetValue(ChaGrade, out var next))
            return;
        if (Config.dicMilkTea.TryGetValue(next.nc_reward.ToInt(), out var drink))
            (rewardImgName, rewardAltName, rewardImgScale) = (drink.imgName, "", 0.32f);
        else if (next.Coins > 0)
            (rewardImgName, rewardAltName, rewardImgScale) = ("game_icon_jinbidui", "mainLevelPlayUI", 0.32f);
        else if (Config.dicCity.TryGetValue(next.pass_reward.ToInt(), out var city))
            (rewardImgName, rewardAltName, rewardImgScale) = (city.imageName, city.altName, 0.5f);
    }

    static double NeedOf(int grade) => Grades.GetValueOrDefault(grade)?.needEXP ?? 1e10;

    static double ExpBetween(int grade, int end) => Enumerable.Range(grade, Math.Max(0, end - grade)).Sum(NeedOf);

    /// <summary>With the next grade he travels on, and his trays stay behind.</summary>
    public bool IsLeavingSoon => LevelControl.I.Main.IsTravelling && ChaGrade + 1 == EndOfCity(ChaLevel) && !IsInLastCity;

    /// <summary>No other takes guests: what follows only marks the end of the road.</summary>
    public bool IsInLastCity => !Cities.ContainsKey(ChaLevel + 2);

    /// <summary>The grade at which a city is passed and the next one begins.</summary>
    public static int EndOfCity(int number) => Cities.TryGetValue(number, out var id) ? Config.dicCity[id].characterLevel : 1;
}
