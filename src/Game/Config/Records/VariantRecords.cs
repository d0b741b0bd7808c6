namespace Zoqa.Config;

/// <summary>
/// A variant of the game: its feature switches, its table sets, and which values of the online parameters it uses.
/// </summary>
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

    // Unused, but part of the agreed format of the tables.
    public int isNeedEmail;
    public int isNeedShake;

    public override object UniqueID => ProcessID;
}

/// <summary>The variant for each test group on a release platform.</summary>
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

/// <summary>The built-in values of an online parameter.</summary>
public sealed class OnlineValueConfig : BaseConfig
{
    public int id;
    public string OnlineKey = "";
    public string defaultValueA = "";
    public string defaultValueB = "";
    public string localValueA = "";
    public string localValueB = "";

    public override object UniqueID => id;

    /// <summary>The value that overrides the operator's; empty for none.</summary>
    public string LocalValue(ProcessDyConfig process) => process.onlineLocalValue == 1 ? localValueB : localValueA;

    /// <summary>The value that is used if there is no other.</summary>
    public string DefaultValue(ProcessDyConfig process) => process.onlineDefaultValue == 1 ? defaultValueB : defaultValueA;
}
