using System.Globalization;

namespace Zoqa.Config;

/// <summary>The slots, orders and pay of a city. The key is the number of the city.</summary>
public sealed class BoxStateConfig : BaseConfig
{
    public int level;

    /// <summary>
    /// How each slot opens: 0 from the start, -1 for a short break, -2 if the player visits the city again, -3 for the seat of
    /// the first guest, -4 for a further seat that costs a short break. Any other number is the price, or the progress that is
    /// necessary in an event.
    /// </summary>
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

    /// <summary>What the rule depends on, as a <see cref="DynamicDiffParamType"/>.</summary>
    public int triggeType;

    /// <summary>Number of restarts or short breaks from which the rule applies.</summary>
    public int triggerParam;

    /// <summary>Number of deals of a day for which the rule applies, if it depends on them.</summary>
    public int triggerEndParam;

    /// <summary>If several rules apply, the one with the smallest number is used.</summary>
    public int priority;

    /// <summary>Number of sizes, from the smallest, that orders for any ingredients no longer have.</summary>
    public int anyNeedChange;

    /// <summary>Added to the chances in percent that the next order accepts any ingredients.</summary>
    public int[] randomAnyChange = [];

    /// <summary>Replaces <see cref="SettingConfig.sameProbConfigs"/>; empty to keep it.</summary>
    public int[] sameProbChange = [];

    /// <summary>Added to the weight of the cards that the guests have ordered.</summary>
    public int putCardABWeightOff;

    /// <summary>1 if guests order the drink for which the board has the most cards.</summary>
    public int refreshTargetMilk;

    /// <summary>Maximum number of ingredients that are not dealt because the board has no cards of them yet.</summary>
    public int cardKindOff;

    /// <summary>How often each pop-up appears before it offers to share a picture.</summary>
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
