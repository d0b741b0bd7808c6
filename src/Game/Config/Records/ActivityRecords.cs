namespace Zoqa.Config;

/// <summary>
/// Something that is on for a time, or always: a store, an event. Each of its four lists names counts of the player and of
/// the calendar, and how much of each it takes.
/// </summary>
public sealed class PubActivityConfig : BaseConfig
{
    public int id;

    /// <summary>Another text than before begins the activity anew.</summary>
    public string uniqueId = "";
    public int[] parentActivityID = [];
    public Lang activityName = new();

    /// <summary>1 unless the activity is switched off.</summary>
    public int open;

    /// <summary>1 lets the screen that announces it come by itself. Of several the largest priority comes first.</summary>
    public int noticeAutoPop, popPriority;

    /// <summary>When the screen that shows it comes by itself: 1 on the map, 2 only after a level, 0 never.</summary>
    public int launchPopType;

    /// <summary>Buttons of one area that stand beside each other stand in this order.</summary>
    public int areaID, btnPriority;

    /// <summary>With the time until it begins.</summary>
    public Lang noticeDes = new();
    public int[] noticeType = [];
    public string[] noticeParams = [];
    public int[] launchType = [];
    public string[] launchParams = [];
    public int[] overType = [];
    public string[] overParams = [];
    public int[] closeType = [];
    public string[] closeParams = [];

    // Nobody reads these any more, but stored tables have them.
    public string module = "";

    public override object UniqueID => id;
}

public sealed class PubActivitySettingConfig : BaseConfig
{
    /// <summary>Not 0 lets the same good come twice on a shelf.</summary>
    public int randomStorePutBack;

    // Nobody reads these any more, but stored tables have them.
    public int slotOrignalNumber;
}
