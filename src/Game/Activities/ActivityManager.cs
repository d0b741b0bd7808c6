namespace Zoqa.Activities;

public enum ActivityState { None, Close, Notice, Launch, Over }

/// <summary>How far an activity is. Moments are in milliseconds, 0 for none.</summary>
public sealed class ActivityItemData
{
    public int id;
    public ActivityState state = ActivityState.Close;
    public string uniqueId = "";

    /// <summary>The player has seen the screen that announces it, and the one that shows it.</summary>
    public bool noticePop, launchPop;
    public long LaunchTimeStamp;
    public long WarmTimeStamp;
}

public sealed class ActivityData
{
    public List<ActivityItemData> datas = [];
}

/// <summary>What is saved of all activities. The framework's manager of this name only serves reports.</summary>
[ModelRegister(ModelRegister.Game)]
public sealed class ActivityManager : DataManager<ActivityData>
{
    public override string DataKey => "CommonGameModule" + nameof(ActivityManager);
}
