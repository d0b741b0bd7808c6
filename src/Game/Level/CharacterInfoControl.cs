namespace Zoqa.Level;

/// <summary>What the player has reached.</summary>
public sealed class CharacterInfoData
{
    public long coin;
    public int grade = 1;
    public int maxGrade = 1;

    /// <summary>Experience inside the grade.</summary>
    public float experienceP;

    /// <summary>The grade at which the city began.</summary>
    public int recordRestarGrade = 1;
}

[ModelRegister(ModelRegister.Game)]
public sealed class CharacterInfoManager : DataManager<CharacterInfoData>;

/// <summary>The player's grade, city and coins.</summary>
public sealed class CharacterInfoControl : ControlBase<CharacterInfoControl>
{
    CharacterInfoManager manager = new();

    /// <summary>Number of the city that the grade belongs to.</summary>
    public int ChaLevel { get; private set; } = 1;

    public int ChaGrade => Data.grade;

    public float ChaEx => Data.experienceP;

    public float needExp => (float)(Grades.GetValueOrDefault(ChaGrade)?.needEXP ?? 1e10);

    public long ChaCoin => Data.coin;

    static Dictionary<int, GradesConfig> Grades => ConfigMgr.Instance.dicGrades;

    CharacterInfoData Data => manager.data;

    public override void OnInit() => manager = DataManagerPool.Instance.GetModel<CharacterInfoManager>() ?? manager;

    public void DataCheck() => UpdateCurChalLevel();

    public void AddCoin(long coins)
    {
        Data.coin += coins;
        manager.Save();
    }

    /// <summary>Adds experience. A full bar raises the grade, gives its reward and may end the city.</summary>
    public void UpGrade(int exp)
    {
        if (LevelControl.I.IsPassAllLevel || LevelControl.I.isReplayLevel)
            return;
        Data.experienceP += exp;
        LevelControl.I.tempDesFillForExp.Add(ChaEx / needExp);
        if (ChaEx >= needExp)
            RaiseGrade();
        manager.Save();
    }

    public void UpdateRecordRestarGrade() => Data.recordRestarGrade = EndOfCity(ChaLevel - 1);

    public void RestarCharacterInfo()
    {
        (Data.grade, Data.experienceP) = (Data.recordRestarGrade, 0);
        manager.Save();
        MsgDispatcher.SendMessage(GlobalEventType.OnGradeChange);
    }

    void RaiseGrade()
    {
        var reward = Grades[ChaGrade];
        (Data.grade, Data.experienceP) = (Data.grade + 1, 0);
        Data.maxGrade = Math.Max(Data.maxGrade, Data.grade);
        Data.coin += long.TryParse(reward.money, out var coins) ? coins : 0;
        if (reward.pass_reward == "")
            return;
        BoxControl.I.AfterLevelPass();
        LevelControl.I.IsComLevel = true;
        UpdateCurChalLevel();
        UpdateRecordRestarGrade();
        MsgDispatcher.SendMessage(GlobalEventType.GetCityReward, reward.pass_reward.ToInt());
    }

    /// <summary>The city whose last grade is still ahead; the last row of the table only marks the end.</summary>
    void UpdateCurChalLevel()
    {
        var cities = ConfigMgr.Instance.cityDic;
        var city = 1;
        while (city < cities.Count && ChaGrade >= EndOfCity(city))
            city++;
        ChaLevel = Math.Max(1, Math.Min(city, cities.Count - 1));
        if (city >= cities.Count && cities.Count > 1)
            (LevelControl.I.IsPassAllLevel, LevelControl.I.IsComLevel) = (true, false);
    }

    static int EndOfCity(int number) =>
        ConfigMgr.Instance.cityDic.TryGetValue(number, out var id) ? ConfigMgr.Instance.dicCity[id].characterLevel : 1;
}
