namespace Zoqa.Config;

/// <summary>A variant of the game: feature switches, table sets and the columns of the online values.</summary>
public sealed class ProcessDyConfig : BaseConfig
{
    public int ProcessID;
    public int isOpenAgrEmjoyChange;
    public int isOpenCoinBoxAutoRefresh;
    public int isOpenHandGuide;
    public int isOpenAccumulateCoinMul;
    public int MilkTeaConfigRes;
    public int GradesConfigRes;
    public int BoxStateConfigRes;
    public int CityConfigRes;
    public int isOpenCollectingUIBtnDot;
    public int isOpenHangUpProfit;
    public int isNeedCoinLackUI;
    public int isNeedRewardInfoRemind;
    public int onlineDefaultValue;
    public int onlineLocalValue;

    // Nobody reads these any more, but stored tables have them.
    public int isNeedEmail;
    public int isNeedShake;

    public override object UniqueID => ProcessID;
}

/// <summary>The variant that each test group of a release platform plays.</summary>
public sealed class ProcesChannelConfig : BaseConfig
{
    public int ChannelID;
    public int channelA;
    public int channelB;
    public int channelC;
    public int channelD;
    public int channelE;

    public override object UniqueID => ChannelID;
}

/// <summary>The values that a feature switch falls back to.</summary>
public sealed class OnlineValueConfig : BaseConfig
{
    public int id;
    public string OnlineKey = "";
    public string defaultValueA = "";
    public string defaultValueB = "";
    public string localValueA = "";
    public string localValueB = "";

    public override object UniqueID => id;

    /// <summary>Goes before what the operator says.</summary>
    public string LocalValue(ProcessDyConfig process) => process.onlineLocalValue == 1 ? localValueB : localValueA;

    /// <summary>Counts when nobody says anything.</summary>
    public string DefaultValue(ProcessDyConfig process) => process.onlineDefaultValue == 1 ? defaultValueB : defaultValueA;
}
