namespace Zoqa.Level;

/// <summary>What the level asks of the screens that lie over it.</summary>
public interface ILevelScreen
{
    static ILevelScreen Current { get; set; } = new Nothing();

    /// <summary>A level begins, or goes on.</summary>
    void ShowLevel(LevelModel level) { }

    /// <summary>The player leaves the level, and with it all that lies over it.</summary>
    void HideLevel() { }

    /// <summary>Something else fills the screen: guests that come meanwhile are not heard.</summary>
    bool IsOutOfSight => false;

    /// <summary>A reward or another result covers the board.</summary>
    bool IsShowingReward => false;

    /// <summary>Coins that are the player's already, but that he has still to collect from what is shown.</summary>
    long UncollectedCoins => 0;

    /// <summary>The board is lost: offer to go on, or to begin anew.</summary>
    void ShowFailRemind() { }

    /// <summary>The board is stuck: offer to clear it, or a prop.</summary>
    void ShowClearRemind() { }

    void HideClearRemind() { }

    /// <summary>Present what a completed grade has given. <see cref="LevelModel.AfterReward"/> follows.</summary>
    void ShowGradeReward(GradesConfig grade) => LevelModelChangeCtrl.I.Current.AfterReward(grade.pass_reward != "");

    /// <summary>The same for a grade of an event, which has a pop-up of its own.</summary>
    void ShowReward(EventGrade grade) => LevelModelChangeCtrl.I.Current.AfterReward(grade.PassesLevel);

    /// <summary>The grade has brought a prop.</summary>
    void ShowNewProp(int item) { }

    /// <summary>A short line of text, by its key.</summary>
    /// <param name="args">Fill the places in the text.</param>
    void ShowTip(string key, params object[] args) { }

    sealed class Nothing : ILevelScreen;
}
