using System.Globalization;

namespace Zoqa.Config;

/// <summary>The slots, orders and pay of a city. The key is the number of the city.</summary>
public sealed class BoxStateConfig : BaseConfig
{
    public int level;
    public long[] initBoxState = [];

    /// <summary>For orders that accept any ingredients: the weights of one, two, three and more ingredients.</summary>
    public int[] needMaterialNum = [];

    /// <summary>
    /// Chance in percent that the next order accepts any ingredients, while there are one or two guests. The index is the number
    /// of such orders.
    /// </summary>
    public int[] randomCunstomWeight = [];

    /// <summary>
    /// Chance in percent that the next order accepts any ingredients, while there are more than two guests. The index is the
    /// number of such orders.
    /// </summary>
    public int[] randomCunstomWeight_2 = [];
    public long coinForEvery;
    public int expForEvery;

    // Unused, but part of the agreed format of the tables.
    public string name = "";
    public int[] newCharacter = [];
    public int[] newMilkTea = [];

    public override object UniqueID => level;
}

/// <summary>The weights with which a city draws its guests and cards. The key is the number of the city.</summary>
public sealed class OrdersConfig : BaseConfig
{
    public int id;
    public int[] characterWeight = [];

    /// <summary>Weight of the cards that the guests have ordered, and of all others.</summary>
    public int[] cardWeight = [];

    // Unused, but part of the agreed format of the tables.
    public int oneFoodReward;
    public int moreFoodReward;
    public int[] ABCardWeight = [];

    public override object UniqueID => id;
}

/// <summary>
/// A grade of the player: the experience that it needs, and the reward for completing it, such as a drink, coins or the next
/// city.
/// </summary>
public class GradesConfig : BaseConfig
{
    public int grade;
    public string nc_reward = "";
    public string money = "";
    public string pass_reward = "";
    public double needEXP;

    public long Coins => long.TryParse(money, CultureInfo.InvariantCulture, out var coins) ? coins : 0;

    /// <summary>Whether there is no reward. Such a row only marks the end of the journey.</summary>
    public bool HasNoReward => nc_reward == "" && pass_reward == "" && Coins == 0;

    public override object UniqueID => grade;
}

/// <summary>The grades of the first published version, for converting old saved data.</summary>
public sealed class GradesInitConfig : GradesConfig;

/// <summary>A rule that makes deals and orders easier while its condition is met.</summary>
public sealed class DynamicDiffRuleConfig : BaseConfig
{
    public int id;
    public int triggeType;
    public int triggerParam;
    public int triggerEndParam;
    public int priority;
    public int anyNeedChange;
    public int[] randomAnyChange = [];
    public int[] sameProbChange = [];
    public int putCardABWeightOff;
    public int refreshTargetMilk;
    public int cardKindOff;
    public int[] shareRatio = [];

    public override object UniqueID => id;
}

/// <summary>How an order changes with time. Unused, but existing tables contain it.</summary>
public sealed class RefreshTimeRuleConfig : BaseConfig
{
    public int id;
    public int[] refreshTimeRange = [];
    public int[] upValueRange = [];

    public override object UniqueID => id;
}

/// <summary>The coins that a city earns while the player is away.</summary>
public sealed class HangUpProfitConfig : BaseConfig
{
    public int level;
    public int profitSp;

    public override object UniqueID => level;
}
