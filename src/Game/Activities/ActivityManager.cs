namespace Zoqa.Activities;

public enum ActivityState { None, Close, Notice, Launch, Over }

/// <summary>The saved state of an activity. Times are in milliseconds since 1970, 0 for none.</summary>
public sealed class ActivityItemData
{
    public int id;
    public ActivityState state = ActivityState.Close;
    public string uniqueId = "";

    /// <summary>Whether the player has seen the screen for the announcement, and the one for the launch.</summary>
    public bool noticePop, launchPop;
    public long LaunchTimeStamp;
    public long WarmTimeStamp;
}

public sealed class ActivityData
{
    public List<ActivityItemData> datas = [];
}

/// <summary>Saves the state of all activities. The framework's manager of the same name only sends reports.</summary>
[ModelRegister(ModelRegister.Game)]
public sealed class ActivityManager : DataManager<ActivityData>
{
    public override string DataKey => "CommonGameModule" + nameof(ActivityManager);
}
