namespace Zoqa.Config;

/// <summary>Short breaks without a reward, for example between levels.</summary>
public sealed class InterstitialAD() : OnLineSwitch<InterstitialADData>(1001);

public sealed class InterstitialADData : OnLineConfigDataBase;

/// <summary>The counting table.</summary>
public sealed class DailyCoinParam() : OnLineSwitch<DailyCoinData>(1003);

public sealed class DailyCoinData : OnLineConfigDataBase;

/// <summary>Styles for the player's shop.</summary>
public sealed class ZoqaCustomizationControl() : OnLineSwitch<ZoqaCustomizationControlData>(1007);

public sealed class ZoqaCustomizationControlData : OnLineConfigDataBase;

/// <summary>Whether a pop-up offers a missing prop. Otherwise, its button starts the short break directly.</summary>
public sealed class ZoqaItemPopupControlParam() : OnLineSwitch<ZoqaItemPopupControlParamData>(1013);

public sealed class ZoqaItemPopupControlParamData : OnLineConfigDataBase;

/// <summary>The clouds over areas of the map that the player has not reached.</summary>
public sealed class ZoqaMapFogParam() : OnLineSwitch<ZoqaMapFogParamData>(1014);

public sealed class ZoqaMapFogParamData : OnLineConfigDataBase;

public sealed class ZoqaAchievementParam() : OnLineSwitch<ZoqaAchievementParamData>(1025);

public sealed class ZoqaAchievementParamData : OnLineConfigDataBase;

/// <summary>The player's card.</summary>
public sealed class ZoqaProfileParam() : OnLineSwitch<ZoqaProfileParamData>(1026);

public sealed class ZoqaProfileParamData : OnLineConfigDataBase;

/// <summary>Whether the album also lists guests by kind. Otherwise, it shows them in a simple grid.</summary>
public sealed class ZoqaNewCharHandbookParam() : OnLineSwitch<ZoqaNewCharHandbookParamData>(1027);

public sealed class ZoqaNewCharHandbookParamData : OnLineConfigDataBase;

/// <summary>The tutorial in which players create their own drink.</summary>
public sealed class ZoqaDIYGuideParam() : OnLineSwitch<ZoqaDIYGuideParamData>(1030);

public sealed class ZoqaDIYGuideParamData : OnLineConfigDataBase;

/// <summary>Whether the first deal in the tutorial always has the same cards.</summary>
public sealed class ZoqaFirstDeliverParam() : OnLineSwitch<ZoqaFirstDeliverParamData>(1032);

public sealed class ZoqaFirstDeliverParamData : OnLineConfigDataBase;

public sealed class ZoqaOnlineRewardsParam() : OnLineSwitch<ZoqaOnlineRewardsData>(1037);

public sealed class ZoqaOnlineRewardsData : OnLineConfigDataBase;

/// <summary>Switches the ranking on. Any number except 0 means yes.</summary>
public sealed class ZoqaRankingControl() : OnLineConfig<ZoqaRankingControlData>(1016)
{
    protected override void Parse(string value, ZoqaRankingControlData data) => data.isOpen = value.ToInt() != 0;
}

public sealed class ZoqaRankingControlData : OnLineConfigDataBase;
