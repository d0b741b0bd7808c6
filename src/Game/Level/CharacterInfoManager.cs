using System.Globalization;

namespace Zoqa.Level;

/// <summary>What the player has reached. Fields without a value here are those that the first saves lack.</summary>
public sealed class CharacterInfoData
{
    public int grade = 1;
    public int maxGrade = 1;

    /// <summary>Experience inside the grade.</summary>
    public float experienceP;

    /// <summary>The same after the last city.</summary>
    public float experienceOn;

    /// <summary>The completed grade whose new drink the player has not seen yet; 0 for none.</summary>
    public int unseenGrade;

    /// <summary>How many cities are passed.</summary>
    public int level;

    /// <summary>The share of the city's experience that the player has, from 0 to 1.</summary>
    public string curLevelTatolExpRatio = "";

    /// <summary>The highest city that was entered.</summary>
    public int curEnterMaxLevel;

    /// <summary>The grade at which the city began.</summary>
    public int recordRestarGrade = 1;

    /// <summary>Whether coins and props have moved from here to the other items.</summary>
    public bool changeToItemM;
    public long coin;
    public int MagentPropNum;
    public int ArrangePropNum;

    /// <summary>1 once the prop is unlocked.</summary>
    public int isUnlockMagentProp;

    /// <inheritdoc cref="isUnlockMagentProp"/>
    public int isUnlockArrangeProp;

    /// <summary>Coins of the gift for the next day.</summary>
    public long LoginRewardCoin;
    public int GetCoinMulti;

    /// <summary>Which help a stuck board offers next.</summary>
    public int clearRemindType;

    /// <summary>1 off, 2 on.</summary>
    public int isOpenMapScale;

    /// <summary>0 until the journey has begun somewhere.</summary>
    public MapStartType mapStartType;
}

[ModelRegister(ModelRegister.Game)]
public sealed class CharacterInfoManager : DataManager<CharacterInfoData>
{
    public CharacterInfoManager() => data = new() { changeToItemM = true, curLevelTatolExpRatio = "0" };

    protected override string Describe(CharacterInfoData record) => string.Format(CultureInfo.InvariantCulture, GameFrameLang.Get("Login_grade"), record.grade);

    protected override void OnLoaded() => data.grade = Math.Max(1, data.grade);
}
