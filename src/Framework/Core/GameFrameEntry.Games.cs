using System.ComponentModel;
using System.Diagnostics;
using Zoqa.Engine;

namespace GameFrame;

// Switches between the games of the program. Each game begins with its own scene, and so does the menu to choose a game.
public static partial class GameFrameEntry
{
    const int ThisEngineType = 1;

    /// <summary>Ends the running game and opens the scene with this name. Set by the program that hosts the games.</summary>
    public static Action<string>? ChangeGame { get; set; }

    /// <summary>Scene of the menu where the player chose the running game; empty if the game was started directly.</summary>
    public static string GameMenuSceneName { get; private set; } = "";

    /// <summary>Whether the player is returning to the menu.</summary>
    public static bool IsGoGameMenu { get; private set; }

    /// <summary>Ends the running game and starts another one.</summary>
    /// <param name="appName">First scene of the game.</param>
    /// <param name="gameMenuScene">Scene of the menu to return to. If empty, it does not change.</param>
    public static void StartGame(string appName, string gameMenuScene)
    {
        if (gameMenuScene != "")
            GameMenuSceneName = gameMenuScene;
        GoTo(appName, isMenu: false);
    }

    /// <summary>Ends the running game and opens the menu where the player chose it.</summary>
    public static void BackToGameGameMenu()
    {
        var menu = GameMenuSceneName;
        GameMenuSceneName = "";
        GoTo(menu, isMenu: true);
    }

    /// <summary>Quits this program, and starts the program of another game: "Games/NAME/NAME" in the same folder.</summary>
    /// <param name="engineType">Engine of that game. For games of this engine, use <see cref="StartGame"/>.</param>
    /// <returns>Whether the game exists and has started.</returns>
    public static bool StartOtherEngineGame(int engineType, string gameName)
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "Games", gameName);
        var program = Path.Combine(folder, OperatingSystem.IsWindows() ? gameName + ".exe" : gameName);
        if (engineType == ThisEngineType || Path.GetFileName(gameName) != gameName || !File.Exists(program))
            return false;
        try
        {
            Process.Start(new ProcessStartInfo(program) { WorkingDirectory = folder })?.Dispose();
        }
        catch (Win32Exception error)
        {
            CLog.Error($"The game '{gameName}' does not start: {error.Message}");
            return false;
        }
        Platform.Quit();
        return true;
    }

    static void GoTo(string scene, bool isMenu)
    {
        AdsManager.HideBanner();
        IsGoGameMenu = isMenu;
        GlobalData.MineAppName = scene;
        ChangeGame?.Invoke(scene);
    }
}
