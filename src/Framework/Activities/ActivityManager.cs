namespace GameFrame.Activities;

/// <summary>The names of an activity in reports, and the player's progress in it.</summary>
public sealed class Activity
{
    public string label1 = "";
    public string label2 = "";
    public string label3 = "";
    public int progress1;
    public int progress2;
}

/// <summary>
/// Stores which activity the player is in, for reports. The game has another class of the same name, which manages the saved data
/// of activities.
/// </summary>
public sealed class ActivityManager
{
    /// <summary>The activity that the player entered last; null if there was none.</summary>
    public Activity? Current { get; private set; }

    public void EnterActivity(Activity activity) => Current = activity;

    public void EnterActivity(string label1, string label2, string label3, int progress1, int progress2) =>
        EnterActivity(new() { label1 = label1, label2 = label2, label3 = label3, progress1 = progress1, progress2 = progress2 });

    public void ChangeProgress(int progress1, int progress2)
    {
        if (Current == null)
            CLog.Log("Activity:请先进入某个活动");
        else
        {
            Current.progress1 = progress1;
            Current.progress2 = progress2;
        }
    }
}
