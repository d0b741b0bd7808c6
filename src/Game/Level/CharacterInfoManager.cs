using System.Globalization;

namespace Zoqa.Level;

/// <summary>
/// The player's saved progress. The default values apply to old saves that lack a field; new players start with the values in
/// <see cref="CharacterInfoManager"/>.
/// </summary>
public sealed class CharacterInfoData
{
    public int grade = 1;

    /// <summary>The highest grade that the player has reached.</summary>
    public int maxGrade = 1;

    /// <summary>The experience gained in the current grade.</summary>
    public float experienceP;

    /// <summary>The experience gained after the last city, since the last full bar.</summary>
    public float experienceOn;

    /// <summary>The completed grade whose new drink the player has not seen yet; 0 if there is none.</summary>
    public int unseenGrade;

    /// <summary>The number of passed cities.</summary>
    public int level;

    /// <summary>The share of the city's experience that the player has gained, from 0 to 1.</summary>
    public string curLevelTatolExpRatio = "";

    /// <summary>The highest city that the player has entered.</summary>
    public int curEnterMaxLevel;

    /// <summary>The first grade of the current city.</summary>
    public int recordRestarGrade = 1;

    /// <summary>
    /// Whether coins and props have been moved to the stock of items. The first version saved them in the three fields below.
    /// </summary>
    public bool changeToItemM;
    public long coin;
    public int MagentPropNum;
    public int ArrangePropNum;

    /// <summary>1 if the prop is unlocked.</summary>
    public int isUnlockMagentProp;

    /// <inheritdoc cref="isUnlockMagentProp"/>
    public int isUnlockArrangeProp;

    /// <summary>The coins that the player gets for coming back the next day.</summary>
    public long LoginRewardCoin;

    /// <summary>The value of <see cref="CharacterInfoControl.GetCoinMul"/>; 0 for a new player.</summary>
    public int GetCoinMulti;

    /// <summary>The position in <c>clearPopUIList</c> of the help that is offered next on a stuck board.</summary>
    public int clearRemindType;

    /// <summary>Whether the map can be zoomed: 1 no, 2 yes, 0 not chosen yet, which also means yes.</summary>
    public int isOpenMapScale;

    /// <summary>The map on which the player has started; 0 before the first start.</summary>
    public MapStartType mapStartType;
}

[ModelRegister(ModelRegister.Game)]
public sealed class CharacterInfoManager : DataManager<CharacterInfoData>
{
    public CharacterInfoManager() => data = new() { changeToItemM = true, curLevelTatolExpRatio = "0" };

    protected override string Describe(CharacterInfoData record) =>
        string.Format(CultureInfo.InvariantCulture, GameFrameLang.Get("Login_grade"), record.grade);

    protected override void OnLoaded() => data.grade = Math.Max(1, data.grade);
}
