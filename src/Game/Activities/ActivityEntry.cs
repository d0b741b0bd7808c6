using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Activities;

/// <summary>A button of some screen that leads to an activity.</summary>
sealed class ActivityEntry(Func<ActivityBase?> getActivity, Button button, Text? timeLeft)
{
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
        timeLeft?.GameObject.SetActive(activity is { State: ActivityState.Notice });
        if (activity is { State: ActivityState.Notice } announced)
            timeLeft?.SetLang(announced.Config.noticeDes.key, TimeHelper.ToDDHHMMSS(announced.SecondsToLaunch));
    }
}
