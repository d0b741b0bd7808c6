namespace Zoqa.Level;

/// <summary>What a level needs from the screens in front of it.</summary>
public interface ILevelScreen
{
    static ILevelScreen Current { get; set; } = new Nothing();

    /// <summary>Shows the screen of a level that starts or continues.</summary>
    void ShowLevel(LevelModel level) { }

    /// <summary>Closes the screen and all pop-ups of the level, because the player leaves it.</summary>
    void HideLevel() { }

    /// <summary>Whether another screen hides the level. If so, guests arrive silently.</summary>
    bool IsOutOfSight => false;

    /// <summary>Whether the player still has to see the reward for a completed grade.</summary>
    bool IsShowingReward => false;

    /// <summary>Coins from rewards on the screen, which belong to the player but are not in the coin counter yet.</summary>
    long UncollectedCoins => 0;

    /// <summary>Called when the board is lost. Offers to continue or to restart.</summary>
    void ShowFailRemind() { }

    /// <summary>Called when the board is stuck. Offers to clear cards or to use a prop.</summary>
    void ShowClearRemind() { }

    void HideClearRemind() { }

    /// <summary>Shows the reward for a completed grade, and then calls <see cref="LevelModel.AfterReward"/>.</summary>
    void ShowGradeReward(GradesConfig grade) => LevelModelChangeCtrl.I.Current.AfterReward(grade.pass_reward != "");

    /// <summary>
    /// Shows the reward for a completed grade of an event, and then calls <see cref="LevelModel.AfterReward"/>.
    /// </summary>
    void ShowReward(EventGrade grade) => LevelModelChangeCtrl.I.Current.AfterReward(grade.PassesLevel);

    /// <summary>Presents a prop that the player has unlocked with a grade.</summary>
    void ShowNewProp(int item) { }

    /// <summary>Shows a short text.</summary>
    /// <param name="key">The key of the text.</param>
    /// <param name="args">The values for the placeholders in the text.</param>
    void ShowTip(string key, params object[] args) { }

    sealed class Nothing : ILevelScreen;
}
