using System.Globalization;

namespace Zoqa.Config;

/// <summary>The slots, orders and pay of one city. The key is the number of the city.</summary>
public sealed class BoxStateConfig : BaseConfig
{
    public int level;
    public long[] initBoxState = [];

    /// <summary>Weights of one, two, three ... ingredients, for an order of any.</summary>
    public int[] needMaterialNum = [];

    /// <summary>Chance in percent that the next order is one of any ingredients, by the number of such orders, with one or two guests.</summary>
    public int[] randomCunstomWeight = [];

    /// <summary>The same with more guests.</summary>
    public int[] randomCunstomWeight_2 = [];
    public long coinForEvery;
    public int expForEvery;

    // Nobody reads these any more, but stored tables have them.
    public string name = "";
    public int[] newCharacter = [];
    public int[] newMilkTea = [];

    public override object UniqueID => level;
}

/// <summary>What one city draws its customers and cards from. The key is the number of the city.</summary>
public sealed class OrdersConfig : BaseConfig
{
    public int id;
    public int[] characterWeight = [];

    /// <summary>Weight of the cards that the guests have asked for, and of all others.</summary>
    public int[] cardWeight = [];

    // Nobody reads these any more, but stored tables have them.
    public int oneFoodReward;
    public int moreFoodReward;
    public int[] ABCardWeight = [];

    public override object UniqueID => id;
}

/// <summary>A step of the player inside a city: the experience it takes and what completing it gives: a drink, coins, the next city.</summary>
public class GradesConfig : BaseConfig
{
    public int grade;
    public string nc_reward = "";
    public string money = "";
    public string pass_reward = "";
    public double needEXP;

    public long Coins => long.TryParse(money, CultureInfo.InvariantCulture, out var coins) ? coins : 0;

    /// <summary>Only marks the end of the road.</summary>
    public bool BringsNothing => nc_reward == "" && pass_reward == "" && Coins == 0;

    public override object UniqueID => grade;
}

/// <summary>The grades of the first published game, which old saves are measured on.</summary>
public sealed class GradesInitConfig : GradesConfig;

/// <summary>A rule that eases dealing and orders while its trigger holds.</summary>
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

/// <summary>How an order refreshes with time. Nobody reads it any more, but stored tables have it.</summary>
public sealed class RefreshTimeRuleConfig : BaseConfig
{
    public int id;
    public int[] refreshTimeRange = [];
    public int[] upValueRange = [];

    public override object UniqueID => id;
}

/// <summary>Coins that a city earns while the player is away.</summary>
public sealed class HangUpProfitConfig : BaseConfig
{
    public int level;
    public int profitSp;

    public override object UniqueID => level;
}
