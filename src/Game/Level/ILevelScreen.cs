namespace Zoqa.Level;

/// <summary>What the level asks of the screens that lie over it.</summary>
public interface ILevelScreen
{
    static ILevelScreen Current { get; set; } = new Nothing();

    /// <summary>A level begins, or goes on.</summary>
    void ShowLevel(LevelModel level) { }

    /// <summary>A reward or another result covers the board.</summary>
    bool IsShowingReward => false;

    /// <summary>Coins that are the player's already, but that he has still to collect from what is shown.</summary>
    long UncollectedCoins => 0;

    /// <summary>The board is lost: offer to go on, or to begin anew.</summary>
    void ShowFailRemind() { }

    /// <summary>The board is stuck: offer to clear it, or a prop.</summary>
    void ShowClearRemind() { }

    void HideClearRemind() { }

    /// <summary>
    /// Present what a completed grade has given. When it has led to another city, the player then leaves the level; its
    /// next entry begins in that city.
    /// </summary>
    void ShowGradeReward(GradesConfig grade)
    {
        if (grade.pass_reward == "")
            return;
        IStartScreen.Current.Show(StartOpenReason.PassLevelBack);
        GameControl.I?.DealFirstCards();
    }

    /// <summary>A short line of text, by its key.</summary>
    /// <param name="args">Fill the places in the text.</param>
    void ShowTip(string key, params object[] args) { }

    sealed class Nothing : ILevelScreen;
}
