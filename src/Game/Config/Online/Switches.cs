namespace Zoqa.Config;

public sealed class InterstitialAD() : OnLineSwitch<InterstitialADData>(1001);

public sealed class InterstitialADData : OnLineConfigDataBase;

public sealed class DailyCoinParam() : OnLineSwitch<DailyCoinData>(1003);

public sealed class DailyCoinData : OnLineConfigDataBase;

public sealed class ZoqaCustomizationControl() : OnLineSwitch<ZoqaCustomizationControlData>(1007);

public sealed class ZoqaCustomizationControlData : OnLineConfigDataBase;

public sealed class ZoqaItemPopupControlParam() : OnLineSwitch<ZoqaItemPopupControlParamData>(1013);

public sealed class ZoqaItemPopupControlParamData : OnLineConfigDataBase;

public sealed class ZoqaMapFogParam() : OnLineSwitch<ZoqaMapFogParamData>(1014);

public sealed class ZoqaMapFogParamData : OnLineConfigDataBase;

public sealed class ZoqaAchievementParam() : OnLineSwitch<ZoqaAchievementParamData>(1025);

public sealed class ZoqaAchievementParamData : OnLineConfigDataBase;

public sealed class ZoqaProfileParam() : OnLineSwitch<ZoqaProfileParamData>(1026);

public sealed class ZoqaProfileParamData : OnLineConfigDataBase;

public sealed class ZoqaNewCharHandbookParam() : OnLineSwitch<ZoqaNewCharHandbookParamData>(1027);

public sealed class ZoqaNewCharHandbookParamData : OnLineConfigDataBase;

public sealed class ZoqaDIYGuideParam() : OnLineSwitch<ZoqaDIYGuideParamData>(1030);

public sealed class ZoqaDIYGuideParamData : OnLineConfigDataBase;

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
