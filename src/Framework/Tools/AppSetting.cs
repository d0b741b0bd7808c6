using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>Platform or store that a build is made for.</summary>
public enum EReleasePlatform { None, RPAndroid, RPGoogle, RPIOS, RPWebGL, RPWebGL_WX, RPWebGL_DY }

/// <summary>Game modes that reports distinguish.</summary>
public enum MineGameModel { None, LevelModel, InterminableModel, PVPModel, Customize }

/// <summary>Settings for the whole build and the current session.</summary>
public static class AppSetting
{
    /// <summary>Name of the file that lists the installed files, for games that update themselves.</summary>
    public const string ABFiles = "ABFiles.txt";

    /// <summary>Number of additional bytes at the start of an obfuscated asset.</summary>
    public const int BundleOffset = 512;

    /// <summary>Name of the game in saved files, asset bundles and reports.</summary>
    public static string MineGameName { get; set; } = ModelRegister.Game;

    /// <summary>Settings of the release; null if it has none.</summary>
    public static ProjectSetting? PSetting { get; private set; }

    public static EReleasePlatform EPlatformType { get; set; }

    /// <summary>Whether the game runs as a mini-game inside another app.</summary>
    public static bool IsZOVNativeMode => EPlatformType == EReleasePlatform.RPWebGL_DY;

    /// <summary>Whether this is a build for players, without test tools.</summary>
    public static bool IsVersionPackage { get; set; }

    /// <summary>Version that the developer tools show; empty to show that of the program.</summary>
    public static string appBuildTestApkVer { get; set; } = "";

    /// <summary>Whether the game runs without any service of the device.</summary>
    public static bool IsIgnoreSDK { get; set; }

    /// <summary>Whether assets are loaded from a package instead of bundles.</summary>
    public static bool UseNewRes { get; set; }

    /// <summary>Whether the lists of packaged bundles are encrypted.</summary>
    public static bool IsReleaseAB { get; set; }

    /// <summary>Current game mode, which all reports contain.</summary>
    public static MineGameModel mineGameModel { get; set; }

    /// <summary>Name of the current game mode in reports.</summary>
    public static string mineGameModelName { get; set; } = "None";

    public static bool IsPortrait { get; set; }

    /// <summary>Whether the screen has a cut-out.</summary>
    public static bool IsBangs { get; set; }

    /// <summary>Size of the cut-out in pixels.</summary>
    public static float BangsPixel { get; set; }

    public static void ReadProjectSetting()
    {
        try
        {
            var path = Path.Combine(BundleStore.Content.Folder, ProjectSetting.FileName);
            PSetting = Json.ToObject<ProjectSetting>(FileManager.ReadFileText(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            CLog.Warning("工程设置：" + error.Message);
        }
    }
}
