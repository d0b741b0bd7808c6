using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Activities;

/// <summary>
/// A button that opens an activity. While the activity is announced, the button shows a countdown instead of its name.
/// </summary>
sealed class ActivityEntry(Func<ActivityBase?> getActivity, Button button)
{
    readonly UILangText? name = button.GameObject.GetComponentInChildren<UILangText>(includeInactive: true);

    public bool Exists => button.GameObject.Exists();

    public int Place { get => button.Transform.SiblingIndex; set => button.Transform.SiblingIndex = value; }

    public int Priority => getActivity()?.Config.btnPriority ?? 0;

    public bool IsBeside(ActivityEntry other) => Exists && other.Exists && Parent == other.Parent && Area == other.Area;

    Transform? Parent => button.Transform.Parent;

    int Area => getActivity()?.Config.areaID ?? 0;

    public void Refresh()
    {
        var activity = getActivity();
        button.GameObject.SetActive(activity is { State: not ActivityState.Close });
        if (activity?.Countdown is { Length: > 0 } countdown)
            name?.GetComponent<Text>()?.Value = countdown;
        else
            name?.Refresh();
    }
}
