namespace Zoqa.Config;

/// <summary>Number of guests at the counter: 3 or 4.</summary>
public sealed class ZoqaCustomerNumParam() : OnLineConfig<ZoqaCustomerNumParamData>(1029)
{
    protected override void Parse(string value, ZoqaCustomerNumParamData data)
    {
        data.isOpen = true;
        data.SetCustomerNum(value.ToInt());
    }
}

public sealed class ZoqaCustomerNumParamData : OnLineConfigDataBase
{
    public int CustomerNum = 3;

    public void SetCustomerNum(int count) => CustomerNum = count == 4 ? 4 : 3;
}

/// <summary>Minutes between two supplies of cards. Format: "open_minutes_minutes_...".</summary>
public sealed class DynamicIngredientsParam() : OnLineConfig<DynamicIngredientsParamData>(1019)
{
    protected override void Parse(string value, DynamicIngredientsParamData data)
    {
        if (Split(value, '_', 2) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.addCardTimeMins = [.. parts.Skip(1).Select(OnlineText.ToInt)];
    }
}

public sealed class DynamicIngredientsParamData : OnLineConfigDataBase
{
    public List<int> addCardTimeMins = [];
}

/// <summary>Rules that make the game easier. Format: "open;id_id_...".</summary>
public sealed class ZoqaDynamicDifficultyControl() : OnLineConfig<ZoqaDynamicDifficultyControlData>(1006)
{
    protected override void Parse(string value, ZoqaDynamicDifficultyControlData data)
    {
        if (Split(value, ';', 2, 2) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        foreach (var id in parts[1].ToInts('_'))
            data.AddInConfig(id);
    }
}

public sealed class ZoqaDynamicDifficultyControlData : OnLineConfigDataBase
{
    /// <summary>Sorted by priority, the smallest first. Of equal ones, the last added comes first.</summary>
    public List<DynamicDiffRuleConfig> diffRuleConfigs = [];

    public void AddInConfig(int id)
    {
        if (!Tables.dicDynamicDiffRule.TryGetValue(id, out var rule))
            CLog.Warning($"动态难度配置表中不存在id为[{id}]的配置");
        else if (!diffRuleConfigs.Contains(rule))
            diffRuleConfigs.Insert(diffRuleConfigs.Count(other => other.priority < rule.priority), rule);
    }
}

/// <summary>
/// Lets slots of the first city cost coins at first, instead of a short break, and lets grades unlock the props. Format:
/// "open;slots_seatGrade_trayGrade_trayGrade_...;props_magnetGrade_sorterGrade", where "slots" and "props" are switches.
/// </summary>
public sealed class ZoqaVideoHideParam() : OnLineConfig<ZoqaVideoHideParamData>(1011)
{
    protected override void Parse(string value, ZoqaVideoHideParamData data)
    {
        if (Split(value, ';', 3, 3) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        if (Split(parts[1], '_', 2) is not { } slots)
            return;
        data.closeStartShowVideoSwitch = slots[0].IsOn();
        data.topBoxToVideo = slots[1].ToInt();
        data.coinMaxNBoxToVideo = [.. slots.Skip(2).Select(OnlineText.ToInt)];
        var props = parts[2].Split('_');
        data.closeItemStartGuideSwitch = props[0].IsOn();
        data.unlockMagentGrade = props.At(1).ToInt();
        data.unlockArraGrade = props.At(2).ToInt();
    }
}

public sealed class ZoqaVideoHideParamData : OnLineConfigDataBase
{
    public bool closeStartShowVideoSwitch;

    /// <summary>Grade from which the guests' seats open for a short break again.</summary>
    public int topBoxToVideo;

    /// <summary>Grades at which the most expensive locked tray changes from coins to a short break.</summary>
    public List<int> coinMaxNBoxToVideo = [];
    public bool closeItemStartGuideSwitch;
    public int unlockMagentGrade;
    public int unlockArraGrade;

    public bool IsCloseStartShowVideo => isOpen && closeStartShowVideoSwitch;

    public bool IsCloseItemStartGuide => isOpen && closeItemStartGuideSwitch;

    public int UnlockMagentGrade => closeItemStartGuideSwitch ? unlockMagentGrade : 0;

    public int UnlockArraGrade => closeItemStartGuideSwitch ? unlockArraGrade : 0;
}

/// <summary>Hints at cards that fit, for taps on a guest's seat and for raised cards. Format: "open;seat;raised".</summary>
public sealed class ZoqaCtrlTipParam() : OnLineConfig<ZoqaCtrlTipParamData>(1012)
{
    protected override void Parse(string value, ZoqaCtrlTipParamData data)
    {
        if (Split(value, ';', 3, 3) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.commitCardTip = parts[1].IsOn();
        data.upCardTip = parts[2].IsOn();
    }
}

public sealed class ZoqaCtrlTipParamData : OnLineConfigDataBase
{
    public bool commitCardTip;
    public bool upCardTip;

    public bool IsOpenCommitCardTip { get => isOpen && commitCardTip; set => commitCardTip = value; }

    public bool IsOpenUpCardTip { get => isOpen && upCardTip; set => upCardTip = value; }
}

/// <summary>
/// What happens when the player shakes the device. On the board, a card moves to a guest after a number of shakes within some
/// seconds. While the player waits for cards, shaking brings some. Format:
/// "open;board_seconds_shakes;supply_shakesPerCard_cardsPerCard", where "board" and "supply" are switches.
/// </summary>
public sealed class ZoqaShakeControl() : OnLineConfig<ZoqaShakeControlData>(1009)
{
    protected override void Parse(string value, ZoqaShakeControlData data)
    {
        var parts = value.Split(';');
        var adsorb = parts.At(1).Split('_');
        var food = parts.At(2).Split('_');
        data.isOpen = parts[0].IsOn();
        data.shakeAdsorbSwitch = adsorb[0].IsOn();
        data.ShakeAdsorb_time = adsorb.At(1).ToFloat();
        data.ShakeAdsorb_count = adsorb.At(2).ToInt();
        data.shakeAddFoodSwitch = food[0].IsOn();
        data.ShakeAddFood_dropRatio = food.At(1).ToInt();
        data.ShakeAddFood_addRatio = food.At(2).ToInt();
    }
}

public sealed class ZoqaShakeControlData : OnLineConfigDataBase
{
    public bool shakeAdsorbSwitch;
    public float ShakeAdsorb_time;
    public int ShakeAdsorb_count;
    public bool shakeAddFoodSwitch;
    public int ShakeAddFood_dropRatio;
    public int ShakeAddFood_addRatio;

    public bool ShakeAdsorb_open => isOpen && shakeAdsorbSwitch;

    public bool ShakeAddFood_open => isOpen && shakeAddFoodSwitch;
}

/// <summary>The finger that shows a move to players who hesitate. Format: "open_grade_seconds".</summary>
public sealed class ZoqaWeakGuideParam() : OnLineConfig<ZoqaWeakGuideParamData>(1018)
{
    protected override void Parse(string value, ZoqaWeakGuideParamData data)
    {
        if (Split(value, '_', 3, 3) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.limitGrade = parts[1].ToInt();
        data.guideCD = parts[2].ToFloat();
    }
}

public sealed class ZoqaWeakGuideParamData : OnLineConfigDataBase
{
    public float guideCD;
    public int limitGrade;
}
