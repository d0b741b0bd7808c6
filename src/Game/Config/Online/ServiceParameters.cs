namespace Zoqa.Config;

/// <summary>A gift for players who return after some days. Format: "open;cities;days".</summary>
public sealed class ZoqaBackPackPrams() : OnLineConfig<ZoqaBackPackPramsData>(1028)
{
    protected override void Parse(string value, ZoqaBackPackPramsData data)
    {
        var parts = value.Split(';');
        data.isOpen = parts[0].IsOn();
        data.cityNumLimit = parts.At(1).ToInt();
        data.OfflineDayLimit = parts.At(2).ToInt();
    }
}

public sealed class ZoqaBackPackPramsData : OnLineConfigDataBase
{
    public int cityNumLimit;
    public int OfflineDayLimit;
}

/// <summary>
/// Buttons of the start screen that are never folded away, in the left and in the right column. Format:
/// "open;id/id/...;id/id/...".
/// </summary>
public sealed class ZoqaIconStorageParam() : OnLineConfig<ZoqaIconStorageParamData>(1031)
{
    protected override void Parse(string value, ZoqaIconStorageParamData data)
    {
        var parts = value.Split(';');
        data.isOpen = parts[0].IsOn();
        data.noHideInSlider_Left = Ids(parts.At(1));
        data.noHideInSlider_Right = Ids(parts.At(2));
        CLog.Log("左侧不收纳的按钮：" + parts.At(1));
        CLog.Log("右侧不收纳的按钮：" + parts.At(2));
    }

    static List<int> Ids(string text) => text == "" ? [] : [.. text.ToInts('/')];
}

public sealed class ZoqaIconStorageParamData : OnLineConfigDataBase
{
    public List<int> noHideInSlider_Left = [];
    public List<int> noHideInSlider_Right = [];
}

/// <summary>Chooses the letters that the player gets.</summary>
public sealed class ZoqaMailTagParam() : OnLineConfig<ZoqaMailTagParamData>(1021)
{
    protected override void Parse(string value, ZoqaMailTagParamData data)
    {
        data.isOpen = true;
        data.emailTag = value;
    }
}

public sealed class ZoqaMailTagParamData : OnLineConfigDataBase
{
    public string emailTag = "";
}

/// <summary>Where the game offers to share something. Format: "open_city_card_other_coin".</summary>
public sealed class ZoqaShareControl() : OnLineConfig<ZoqaShareControlData>(1004)
{
    protected override void Parse(string value, ZoqaShareControlData data)
    {
        var parts = value.Split('_');
        data.isOpen = parts[0].IsOn();
        data.unlockNewCitySwitch = parts.At(1).IsOn();
        data.addCardSwitch = parts.At(2).IsOn();
        data.otherSwitch = parts.At(3).IsOn();
        data.lackCoinSwitch = parts.At(4).IsOn();
    }
}

public sealed class ZoqaShareControlData : OnLineConfigDataBase
{
    public bool unlockNewCitySwitch;
    public bool addCardSwitch;
    public bool otherSwitch;
    public bool lackCoinSwitch;

    public bool UnlockNewCity_open => isOpen && unlockNewCitySwitch;

    public bool AddCard_open => isOpen && addCardSwitch;

    public bool Other_open => isOpen && otherSwitch;

    public bool LackCoin_open => isOpen && lackCoinSwitch;
}

/// <summary>
/// The invitation to the game's page on the web. Format: "open;days;entry". The first part sets <c>gotoWeibo_open</c>, not
/// <c>isOpen</c>.
/// </summary>
public sealed class ZoqaGoToWeibo() : OnLineConfig<ZoqaGoToWeiboData>(1017)
{
    protected override void Parse(string value, ZoqaGoToWeiboData data)
    {
        var parts = value.Split(';');
        data.gotoWeibo_open = parts[0].IsOn();
        data.weibo_loginDayLimit = parts.At(1).ToInt();
        data.weiboEntrySwitch = parts.At(2).IsOn();
    }
}

public sealed class ZoqaGoToWeiboData : OnLineConfigDataBase
{
    public bool gotoWeibo_open;
    public int weibo_loginDayLimit;
    public bool weiboEntrySwitch;

    public bool WeiboEntry_open => gotoWeibo_open && weiboEntrySwitch;
}

/// <summary>Sharing as a replacement for a short break that is not available. Format: "open_limit".</summary>
public sealed class ZoqaVideoToShareParam() : OnLineConfig<ZoqaVideoToShareParamData>(1023)
{
    protected override void Parse(string value, ZoqaVideoToShareParamData data)
    {
        if (Split(value, '_', 2, 2) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.LimitTimes = parts[1].ToInt();
    }
}

public sealed class ZoqaVideoToShareParamData : OnLineConfigDataBase
{
    public int LimitTimes;
}

/// <summary>
/// Short breaks without a reward between levels, and their number per day. There is a pair of values for players who found the
/// game by themselves, and one for all others. Format: "open;open_limit;open_limit".
/// </summary>
public sealed class NewInterstitialAD() : OnLineConfig<NewInterstitialADData>(1033)
{
    protected override void Parse(string value, NewInterstitialADData data)
    {
        var parts = value.Split(';');
        var natural = parts.At(1).Split('_');
        var other = parts.At(2).Split('_');
        data.isOpen = parts[0].IsOn();
        data.NaturalUserOpen = natural[0].IsOn();
        data.NationalUserDayLimit = natural.At(1).ToInt();
        data.NotNaturalUserOpen = other[0].IsOn();
        data.NotNationalUserDayLimit = other.At(1).ToInt();
    }
}

public sealed class NewInterstitialADData : OnLineConfigDataBase
{
    public bool NaturalUserOpen;
    public int NationalUserDayLimit;
    public bool NotNaturalUserOpen;
    public int NotNationalUserDayLimit;
}
