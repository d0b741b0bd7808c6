using System.ComponentModel;
using System.Diagnostics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Several games can live in one program. Each begins with a scene; so does the menu that leads to them.</summary>
public static partial class GameFrameEntry
{
    /// <summary>The type of this one.</summary>
    const int OwnEngine = 1;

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

    /// <summary>Ends this program for a game that is one by itself: it lies beside this one, as "Games/NAME/NAME".</summary>
    /// <param name="engineType">What it was made with. Games of this engine begin with <see cref="StartGame"/>.</param>
    /// <returns>False when there is no such game, or it does not start.</returns>
    public static bool StartOtherEngineGame(int engineType, string gameName)
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "Games", gameName);
        var program = Path.Combine(folder, OperatingSystem.IsWindows() ? gameName + ".exe" : gameName);
        if (engineType == OwnEngine || Path.GetFileName(gameName) != gameName || !File.Exists(program))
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
        (IsGoGameMenu, GlobalData.MineAppName) = (isMenu, scene);
        ChangeGame?.Invoke(scene);
    }
}
