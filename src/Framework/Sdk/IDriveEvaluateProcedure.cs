using System.Collections;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Thanks a player for the stars that he gives the game. The screen and the thanks are the game's own.</summary>
public abstract class IDriveEvaluateProcedure
{
    /// <summary>He comes back from the page with the stars first.</summary>
    const float RewardDelay = 5;

    int starThreshold = 4;
    bool isAnswered;

    /// <param name="style">"3.4" or "3.5": the player is thanked for 4 stars, or only for 5.</param>
    public void OpenWithStyle(string style)
    {
        starThreshold = style == "3.5" ? 5 : 4;
        OpenDirveEvaluateUI();
    }

    /// <summary>Only the first answer counts.</summary>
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
        yield return Wait.RealSeconds(RewardDelay);
        SendReward();
    }
}
