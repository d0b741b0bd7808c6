namespace Zoqa.Config;

/// <summary>
/// An activity, such as a store or an event. It has four lists of conditions. Each condition names a value of <see
/// cref="Zoqa.Statistics.StatisticsEvent"/>, and the minimum that it must reach.
/// </summary>
public sealed class PubActivityConfig : BaseConfig
{
    public int id;

    /// <summary>Id of this run of the activity. If it changes, the activity starts again.</summary>
    public string uniqueId = "";
    public int[] parentActivityID = [];
    public Lang activityName = new();

    /// <summary>1 if the activity is switched on.</summary>
    public int open;

    /// <summary>
    /// Whether the screen for the announcement opens by itself (1 or 0), and its priority among several. The largest opens first.
    /// </summary>
    public int noticeAutoPop, popPriority;

    /// <summary>When the screen of the activity opens by itself: 0 never, 1 on the start screen, 2 only after a level.</summary>
    public int launchPopType;

    /// <summary>
    /// Group of the button that opens the activity, and its priority. Neighbouring buttons of the same group are sorted by
    /// priority.
    /// </summary>
    public int areaID, btnPriority;

    /// <summary>Text for the countdown, with a placeholder for the time left.</summary>
    public Lang noticeDes = new();
    public int[] noticeType = [];
    public string[] noticeParams = [];
    public int[] launchType = [];
    public string[] launchParams = [];
    public int[] overType = [];
    public string[] overParams = [];
    public int[] closeType = [];
    public string[] closeParams = [];

    // Unused, but part of the agreed format of the tables.
    public string module = "";

    public override object UniqueID => id;
}

public sealed class PubActivitySettingConfig : BaseConfig
{
    /// <summary>Whether a shelf can contain the same product twice. Any number except 0 means yes.</summary>
    public int randomStorePutBack;

    // Unused, but part of the agreed format of the tables.
    public int slotOrignalNumber;
}
