namespace GameFrame;

/// <summary>Several games can live in one program. Each begins with a scene; so does the menu that leads to them.</summary>
public static partial class GameFrameEntry
{
    /// <summary>Takes the running game down behind a curtain, and opens the scene in its place. Set by the host of the games.</summary>
    public static Action<string>? ChangeGame { get; set; }

    /// <summary>Where the player chose the running game; empty when it began by itself.</summary>
    public static string GameMenuSceneName { get; private set; } = "";

    /// <summary>The player is on his way to the menu.</summary>
    public static bool IsGoGameMenu { get; private set; }

    /// <summary>Leaves the running game for another one.</summary>
    /// <param name="appName">Its first scene.</param>
    /// <param name="gameMenuScene">Empty leaves the way back as it is.</param>
    public static void StartGame(string appName, string gameMenuScene)
    {
        if (gameMenuScene != "")
            GameMenuSceneName = gameMenuScene;
        GoTo(appName, isMenu: false);
    }

    /// <summary>Leaves the running game for the menu from which it was chosen.</summary>
    public static void BackToGameGameMenu()
    {
        var menu = GameMenuSceneName;
        GameMenuSceneName = "";
        GoTo(menu, isMenu: true);
    }

    static void GoTo(string scene, bool isMenu)
    {
        (IsGoGameMenu, GlobalData.MineAppName) = (isMenu, scene);
        ChangeGame?.Invoke(scene);
    }
}
