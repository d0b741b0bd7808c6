using System.Collections;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Rewards the player for a good rating. The game provides the screen and the reward.</summary>
public abstract class IDriveEvaluateProcedure
{
    /// <summary>Seconds until the reward comes, because the player visits the game's web page first.</summary>
    const float RewardDelay = 5;

    int starThreshold = 4;
    bool isAnswered;

    /// <param name="style">"3.4" to reward at least 4 stars, "3.5" to reward only 5.</param>
    public void OpenWithStyle(string style)
    {
        starThreshold = style == "3.5" ? 5 : 4;
        OpenDirveEvaluateUI();
    }

    /// <summary>Handles the rating. Only the first one counts.</summary>
    internal void OnUserChoice(int stars)
    {
        if (isAnswered)
            return;
        isAnswered = true;
        ReportManager.Count("jilihaoping", $"{stars}X");
        if (stars >= starThreshold)
        {
            SDKExtension.Open(SDKOpenFunction.ShowEvaluate);
            UpdateManager.Instance.StartRoutine(Reward());
        }
        CloseDirveEvaluateUI();
        GlobalData.IsShowEvaluate = 1;
        UserDataPrefs.OnSave();
    }

    protected abstract void OpenDirveEvaluateUI();

    protected abstract void SendReward();

    protected abstract void CloseDirveEvaluateUI();

    IEnumerator Reward()
    {
        yield return Wait.UnscaledSeconds(RewardDelay);
        SendReward();
    }
}
