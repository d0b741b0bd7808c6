namespace Zoqa.Common;

/// <summary>Why the start screen opens.</summary>
public enum StartOpenReason { None, PassLevelBack, LevelBack, LoginEnter }

/// <summary>The screen where the player chooses what to do next. If there is none, the next level begins immediately.</summary>
public interface IStartScreen
{
    static IStartScreen Current { get; set; } = new NextLevel();

    void Show(StartOpenReason reason);

    /// <summary>Called when a level begins.</summary>
    void Hide();

    sealed class NextLevel : IStartScreen
    {
        public void Show(StartOpenReason reason) => LevelModelChangeCtrl.I.EnterLevel();

        public void Hide() { }
    }
}
