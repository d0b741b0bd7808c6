using Zoqa.Engine.UI;

namespace Zoqa.Activities;

// The screens of activities, and the buttons that open them.
public sealed partial class ActivityControl
{
    readonly List<(int Activity, Type? Notice, Type? Launch)> screens = [];
    readonly List<ActivityEntry> entries = [];
    Type? due;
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
        List<ActivityEntry> neighbours = entries.FindAll(entry.IsBeside);
        int[] places = [.. neighbours.Select(static neighbour => neighbour.Place).Order()];
        foreach (var (neighbour, place) in neighbours.OrderBy(static neighbour => neighbour.Priority).Zip(places))
            neighbour.Place = place;
    }

    void InitScreens()
    {
        Home.AddStartUIDoor(StartUIPopType.ActivityPopUI, _ => Screens.Show(due!));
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
            Home.RemoveStartUIPopType(StartUIPopType.ActivityPopUI);
        else
            Home.AddStartUIPopType(StartUIPopType.ActivityPopUI);
    }

    /// <summary>
    /// The next screen to open by itself. Announcements open immediately, launched activities on the start screen.
    /// </summary>
    Type? DueScreen(bool isLaunched) => activities.Values.Where(activity => activity.IsLaunched == isLaunched && activity.ShouldOpenScreen)
        .OrderByDescending(static activity => activity.Config.popPriority).Select(ScreenOf).FirstOrDefault(static screen => screen != null);

    /// <summary>Records that the player has seen a screen, so that it does not open by itself again.</summary>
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
