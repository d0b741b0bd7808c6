using System.Globalization;

namespace Zoqa.Level;

// The player's experience and grades. Each grade brings a reward, and the last grade of a city leads to the next city.
public sealed partial class CharacterInfoControl
{
    /// <summary>Largest rounding error when experience is converted to a share of the city and back.</summary>
    const double Rounding = 0.01;

    /// <summary>Number of grades at the end of a city in which it is better to save coins for the next one.</summary>
    const int LastGrades = 3;

    /// <summary>The number of the player's city, from 1.</summary>
    public int ChaLevel { get; private set; } = 1;

    /// <summary>
    /// The player's grade in the main level. Events have their own grades, see <see cref="LevelModel.Standing"/>.
    /// </summary>
    public int ChaGrade => Data.grade;

    /// <inheritdoc cref="CharacterInfoData.maxGrade"/>
    public int ChaMaxGrade => Math.Max(Data.maxGrade, ChaGrade);

    /// <inheritdoc cref="CharacterInfoData.experienceP"/>
    public float ChaEx => Data.experienceP;

    /// <summary>
    /// Experience needed to complete the current grade. After the last grade in the tables, it is too high to reach.
    /// </summary>
    public float needExp => (float)NeedOf(ChaGrade);

    /// <inheritdoc cref="CharacterInfoData.curLevelTatolExpRatio"/>
    public string ChaEx_TotalRatio => Data.curLevelTatolExpRatio;

    /// <inheritdoc cref="CharacterInfoData.curEnterMaxLevel"/>
    public int CurEnterMaxLevel { get => Data.curEnterMaxLevel; set => manager.Save(ref Data.curEnterMaxLevel, value); }

    /// <inheritdoc cref="CharacterInfoData.recordRestarGrade"/>
    public int RecordRestarGrade => Data.recordRestarGrade;

    /// <inheritdoc cref="CharacterInfoData.unseenGrade"/>
    public int UnseenGrade { get => Data.unseenGrade; set => manager.Save(ref Data.unseenGrade, value); }

    /// <summary>The picture of the next reward, shown beside the experience bar.</summary>
    public string rewardImgName { get; private set; } = "";

    /// <summary>The atlas that contains <see cref="rewardImgName"/>.</summary>
    public string rewardAltName { get; private set; } = "";

    /// <summary>Scale of the picture for displays in which its size is not fixed.</summary>
    public float rewardImgScale { get; private set; } = 1;

    static Dictionary<int, GradesConfig> Grades => Tables.dicGrades;

    static Dictionary<int, int> Cities => Tables.cityDic;

    /// <summary>
    /// Adds experience. A full bar raises the grade, and any surplus is lost. After the last city there are no more grades, but a
    /// full bar still sends <see cref="GlobalEventType.GradeRaised"/>, because events reward it.
    /// </summary>
    public void UpGrade(int exp)
    {
        if (LevelControl.I.IsPassAllLevel)
            AddExperienceAfterLastCity(exp);
        if (!LevelControl.I.Main.IsTravelling)
            return;
        Data.experienceP += exp;
        var fill = ChaEx / needExp;
        var steps = LevelControl.I.tempDesFillForExp;
        if (fill < 1)
            steps.Add(new(fill));
        else
        {
            var completed = RaiseGrade();
            steps.Add(new(fill, () => ShowCollectionUI(completed), completed.Coins));
        }
        UpdateChaEx_TotalRatio();
        manager.Save();
    }

    /// <summary>Returns the player to the first grade of the city.</summary>
    public void RestarCharacterInfo()
    {
        Data.grade = Data.recordRestarGrade;
        Data.experienceP = 0;
        Data.unseenGrade = 0;
        UpdateChaEx_TotalRatio();
        manager.Save();
        UpdateRewardPicture();
        MsgDispatcher.SendMessage(GlobalEventType.OnGradeChange);
    }

    public void UpdateRecordRestarGrade() => Data.recordRestarGrade = EndOfCity(ChaLevel - 1);

    /// <summary>Shows the reward for a completed grade.</summary>
    public void ShowCollectionUI(GradesConfig grade)
    {
        ILevelScreen.Current.ShowGradeReward(grade);
        MsgDispatcher.SendMessage(GlobalEventType.CoinRewardTextAct, ChaAnimationCoin, CoinActionType.UpGradeFresh, grade.Coins);
    }

    /// <summary>Shows the reward for a completed grade if the player has quit before seeing it.</summary>
    public void ShowUnseenGrade()
    {
        if (Grades.TryGetValue(UnseenGrade, out var completed))
            ShowCollectionUI(completed);
    }

    void AddExperienceAfterLastCity(int exp)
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
        var bringsDrink = completed.nc_reward != "";
        var passesCity = completed.pass_reward != "";
        Data.grade++;
        Data.experienceP = 0;
        Data.maxGrade = ChaMaxGrade;
        CLog.Log($"玩家升级,当前等级为{ChaGrade}");
        MsgDispatcher.SendMessage(GlobalEventType.GradeRaised, ChaGrade, passesCity);
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        if (completed.Coins > 0)
            ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, completed.Coins);
        if (bringsDrink)
            Data.unseenGrade = completed.grade;
        if (bringsDrink && completed.Coins > 0)
            Data.LoginRewardCoin = completed.Coins;
        if (passesCity)
            PassCity(completed.pass_reward.ToInt());
        UpdateRewardPicture();
        return completed;
    }

    void PassCity(int next)
    {
        var level = LevelControl.I;
        MsgDispatcher.SendMessage(GlobalEventType.LevelPassed);
        BoxControl.I.AfterLevelPass();
        DynamicDiffControl.I.AfterPassLevel();
        level.Main.IsEnding = true;
        level.IsComLevel = true;
        level.isUseFreeFresh = false;
        UpdateCurChalLevel();
        UpdateRecordRestarGrade();
        level.isNeedRewardRemind |= Tables.Process?.isNeedRewardInfoRemind == 1 && !level.IsPassAllLevel;
        MsgDispatcher.SendMessage(GlobalEventType.GetCityReward, next);
    }

    /// <summary>
    /// Updates the city from the grade. The last row of the city table only marks the end of the journey, so a player who reaches
    /// it stays in the last city until a new version adds another.
    /// </summary>
    void UpdateCurChalLevel()
    {
        var city = 1;
        while (city < Cities.Count && ChaGrade >= EndOfCity(city))
            city++;
        var isEnd = city > 1 && city == Cities.Count;
        ChaLevel = isEnd ? city - 1 : city;
        Data.level = city - 1;
        if (isEnd)
            Data.grade = Math.Min(ChaGrade, EndOfCity(city));
        if (LevelControl.I.IsPassAllLevel != isEnd)
        {
            LevelControl.I.IsPassAllLevel = isEnd;
            LevelControl.I.IsComLevel = !isEnd;
        }
    }

    /// <summary>
    /// Recalculates the grade from the saved share of the city, because a new version may have changed the grades.
    /// </summary>
    void RestoreGradeFromRatio()
    {
        var city = Math.Min(Data.level + 1, Math.Max(1, Cities.Count));
        var grade = EndOfCity(city - 1);
        var end = EndOfCity(city);
        var exp = ShareOfCity() * ExpBetween(grade, end);
        for (; grade < end && NeedOf(grade) - exp <= Rounding; grade++)
            exp -= NeedOf(grade);
        Data.grade = grade;
        Data.experienceP = (float)Math.Round(Math.Max(0, exp), 2);
    }

    void UpdateChaEx_TotalRatio()
    {
        var first = EndOfCity(Data.level);
        var end = EndOfCity(Data.level + 1);
        var share = (ChaEx + ExpBetween(first, ChaGrade)) / Math.Max(1, ExpBetween(first, end));
        Data.curLevelTatolExpRatio = share.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Returns the share of the city that the player has completed, from 0 to 1. The first version did not save it, so it is
    /// calculated with the grades of that version.
    /// </summary>
    double ShareOfCity()
    {
        if (double.TryParse(ChaEx_TotalRatio, CultureInfo.InvariantCulture, out var share) && share is >= 0 and <= 1)
            return share;
        var passed = 0;
        var gained = 0.0;
        var total = 0.0;
        foreach (var row in Tables.dicGradesInit.Values)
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

    /// <summary>Updates the picture of the next reward. If the grade brings none, the picture stays.</summary>
    void UpdateRewardPicture()
    {
        if (!Grades.TryGetValue(ChaGrade, out var next))
            return;
        if (Tables.dicMilkTea.TryGetValue(next.nc_reward.ToInt(), out var drink))
            Set(drink.imgName, "", 0.32f);
        else if (next.Coins > 0)
            Set("game_icon_jinbidui", "mainLevelPlayUI", 0.32f);
        else if (Tables.dicCity.TryGetValue(next.pass_reward.ToInt(), out var city))
            Set(city.imageName, city.altName, 0.5f);

        void Set(string picture, string atlas, float scale)
        {
            rewardImgName = picture;
            rewardAltName = atlas;
            rewardImgScale = scale;
        }
    }

    static double NeedOf(int grade) => Grades.GetValueOrDefault(grade)?.needEXP ?? 1e10;

    static double ExpBetween(int grade, int end) => Enumerable.Range(grade, Math.Max(0, end - grade)).Sum(NeedOf);

    /// <summary>Whether the player is in the last grades of a city, and soon leaves the trays there behind.</summary>
    public bool IsLeavingSoon => LevelControl.I.Main.IsTravelling && ChaGrade + LastGrades >= EndOfCity(ChaLevel) && !IsInLastCity;

    /// <summary>
    /// Whether there is no other city after this one. The last row of the table does not count, because it only marks the end of
    /// the journey.
    /// </summary>
    public bool IsInLastCity => !Cities.ContainsKey(ChaLevel + 2);

    /// <summary>Returns the grade at which the player leaves a city for the next one.</summary>
    public static int EndOfCity(int number) => Cities.TryGetValue(number, out var id) ? Tables.dicCity[id].characterLevel : 1;
}
