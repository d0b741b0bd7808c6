using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Activities;

/// <summary>A button of some screen that leads to an activity.</summary>
sealed class ActivityEntry(Func<ActivityBase?> getActivity, Button button, Text? timeLeft)
{
    public bool Exists => button.GameObject.Exists();

    public void Refresh()
    {
        var activity = getActivity();
        button.GameObject.SetActive(activity is { State: not ActivityState.Close });
        timeLeft?.GameObject.SetActive(activity is { State: ActivityState.Notice });
        if (activity is { State: ActivityState.Notice } announced)
            timeLeft?.SetLang(announced.Config.noticeDes.key, TimeHelper.ToDDHHMMSS(announced.SecondsToLaunch));
    }
}
