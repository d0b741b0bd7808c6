using Zoqa.Engine.UI;

namespace Zoqa.Activities;

/// <summary>The screens that tell of activities, and the buttons that lead there.</summary>
public sealed partial class ActivityControl
{
    readonly List<(int Activity, Type? Notice, Type? Launch)> screens = [];
    readonly List<ActivityEntry> entries = [];
    Type? due;
    BaseUI? announcement;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Says which screen announces an activity, and which one shows it when it is on. The table knows which of them come by themselves.</summary>
    /// <remarks>The last word counts, until it is taken back.</remarks>
    public void BindPopUI(int activity, Type? notice, Type? launch) => screens.Add((activity, notice, launch));

    public void RemoveBindPopUI(int activity, Type? notice, Type? launch) => screens.Remove((activity, notice, launch));

    /// <summary>Lets a button lead to an activity. It is there from the notice to the close.</summary>
    public void BindActivity(int activity, Button button)
    {
        button.AddClick(() =>
        {
            var bound = GetActivity<ActivityBase>(activity);
            if (bound != null && ScreenOf(bound) is { } screen)
                Screens.Show(screen);
            else
                bound?.SayWhenItOpens();
        });
        ActivityEntry entry = new(() => GetActivity<ActivityBase>(activity), button);
        entries.Add(entry);
        entry.Refresh();
        List<ActivityEntry> neighbours = entries.FindAll(entry.IsBeside);
        int[] places = [.. neighbours.Select(static neighbour => neighbour.Place).Order()];
        foreach (var (neighbour, place) in neighbours.OrderBy(static neighbour => neighbour.Priority).Zip(places))
            neighbour.Place = place;
    }

    void InitScreens()
    {
        StartUICtrl.I.AddStartUIDoor(StartUIPopType.ActivityPopUI, _ => Screens.Show(due!));
        MsgDispatcher.AddEventListener(GlobalEventType.OpenUI, OnOpened);
    }

    void RefreshScreens()
    {
        entries.RemoveAll(static entry => !entry.Exists);
        foreach (var entry in entries)
            entry.Refresh();
        if (announcement is null or { m_isDispose: true } && DueScreen(isLaunched: false) is { } notice)
            announcement = Screens.Show(notice);
        due = DueScreen(isLaunched: true);
        if (due == null)
            StartUICtrl.I.RemoveStartUIPopType(StartUIPopType.ActivityPopUI);
        else
            StartUICtrl.I.AddStartUIPopType(StartUIPopType.ActivityPopUI);
    }

    /// <summary>What is announced comes at once, one after the other; what has begun waits for the start screen.</summary>
    Type? DueScreen(bool isLaunched) => activities.Values.Where(activity => activity.IsLaunched == isLaunched && activity.WantsToBeSeen)
        .OrderByDescending(static activity => activity.Config.popPriority).Select(ScreenOf).FirstOrDefault(static screen => screen != null);

    /// <summary>What the player has seen once need not come by itself.</summary>
    void OnOpened(object[] args)
    {
        foreach (var activity in activities.Values)
            if (ScreenOf(activity) is { } screen && screen == args.FirstOrDefault()?.GetType())
                activity.MarkSeen();
    }

    Type? ScreenOf(ActivityBase activity) => screens.FindLast(bound => bound.Activity == activity.Config.id) is var (_, notice, launch) ? activity.State switch
    {
        ActivityState.Notice => notice,
        ActivityState.Launch or ActivityState.Over => launch,
        _ => null,
    } : null;
}
