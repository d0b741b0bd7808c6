namespace Zoqa.Common;

/// <summary>What brings the player to the start screen.</summary>
public enum StartOpenReason { None, PassLevelBack, LevelBack, LoginEnter }

/// <summary>Where the player chooses what to do next. Without such a screen the next level begins at once.</summary>
public interface IStartScreen
{
    static IStartScreen Current { get; set; } = new NextLevel();

    void Show(StartOpenReason reason);

    /// <summary>A level begins.</summary>
    void Hide();

    sealed class NextLevel : IStartScreen
    {
        public void Show(StartOpenReason reason) => LevelModelChangeCtrl.I.EnterLevel();

        public void Hide() { }
    }
}
