using Zoqa.Engine.UI;

namespace Zoqa.Activities;

// The screens of activities, and the buttons that open them.
public sealed partial class ActivityControl
{
    readonly List<(int Activity, Type? Notice, Type? Launch)> screens = [];
    readonly List<ActivityEntry> entries = [];

    /// <summary>The screen of a launched activity that opens next on the start screen; null if there is none.</summary>
    Type? nextOnStartScreen;

    /// <summary>The screen of the announcement that has opened last.</summary>
    BaseUI? announcement;

    /// <summary>
    /// Sets the screens of an activity: one for the announcement, and one after the launch. The table decides which of them open
    /// by themselves.
    /// </summary>
    /// <remarks>The latest call applies, until <see cref="RemoveBindPopUI"/> takes it back.</remarks>
    public void BindPopUI(int activity, Type? notice, Type? launch) => screens.Add((activity, notice, launch));

    public void RemoveBindPopUI(int activity, Type? notice, Type? launch) => screens.Remove((activity, notice, launch));

    /// <summary>Makes a button open an activity. The button is visible from the announcement until the activity closes.</summary>
    public void BindActivity(int activity, Button button)
    {
        button.AddClick(() =>
        {
            var bound = GetActivity<ActivityBase>(activity);
            if (bound != null && ScreenOf(bound) is { } screen)
                Screens.Show(screen);
            else
                bound?.ShowOpeningDate();
        });
        ActivityEntry entry = new(() => GetActivity<ActivityBase>(activity), button);
        entries.Add(entry);
        entry.Refresh();
        SortByPriority(entries.FindAll(entry.IsBeside));
    }

    /// <summary>Sorts neighbouring buttons by priority, within the places that they already have.</summary>
    static void SortByPriority(List<ActivityEntry> neighbours)
    {
        int[] places = [.. neighbours.Select(static entry => entry.Place).Order()];
        foreach (var (entry, place) in neighbours.OrderBy(static entry => entry.Priority).Zip(places))
            entry.Place = place;
    }

    void InitScreens()
    {
        Home.AddStartUIDoor(StartUIPopType.ActivityPopUI, _ => Screens.Show(nextOnStartScreen!));
        MsgDispatcher.AddEventListener(GlobalEventType.OpenUI, OnOpened);
    }

    void RefreshScreens()
    {
        entries.RemoveAll(static entry => !entry.Exists);
        foreach (var entry in entries)
            entry.Refresh();
        if (announcement is null or { m_isDispose: true } && NextScreen(isLaunched: false) is { } notice)
            announcement = Screens.Show(notice);
        nextOnStartScreen = NextScreen(isLaunched: true);
        if (nextOnStartScreen == null)
            Home.RemoveStartUIPopType(StartUIPopType.ActivityPopUI);
        else
            Home.AddStartUIPopType(StartUIPopType.ActivityPopUI);
    }

    /// <summary>
    /// The next screen to open by itself. Announcements open immediately, launched activities on the start screen.
    /// </summary>
    Type? NextScreen(bool isLaunched) => activities.Values
        .Where(activity => activity.IsLaunched == isLaunched && activity.ShouldOpenScreen)
        .OrderByDescending(static activity => activity.Config.popPriority)
        .Select(ScreenOf)
        .FirstOrDefault(static screen => screen != null);

    /// <summary>Records that the player has seen a screen, so that it does not open by itself again.</summary>
    void OnOpened(object[] args)
    {
        foreach (var activity in activities.Values)
            if (ScreenOf(activity) is { } screen && screen == args.FirstOrDefault()?.GetType())
                activity.MarkSeen();
    }

    /// <summary>The screen for the current state of an activity; null if it has none.</summary>
    Type? ScreenOf(ActivityBase activity)
    {
        var (_, notice, launch) = screens.FindLast(bound => bound.Activity == activity.Config.id);
        return activity.State switch
        {
            ActivityState.Notice => notice,
            ActivityState.Launch or ActivityState.Over => launch,
            _ => null,
        };
    }
}
