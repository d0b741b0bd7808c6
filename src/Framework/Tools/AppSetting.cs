using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>The shop or host that a build is made for.</summary>
public enum EReleasePlatform { None, RPAndroid, RPGoogle, RPIOS, RPWebGL, RPWebGL_WX, RPWebGL_DY }

public enum MineGameModel { None, LevelModel, InterminableModel, PVPModel, Customize }

/// <summary>What holds for the whole build and run.</summary>
public static class AppSetting
{
    /// <summary>The list of files by which a game that updates itself knows what it has.</summary>
    public const string ABFiles = "ABFiles.txt";

    /// <summary>The length of the head that hides where a disguised asset begins.</summary>
    public const int BundleOffset = 512;

    /// <summary>Names the game in saved files, asset bundles and reports.</summary>
    public static string MineGameName { get; set; } = ModelRegister.Game;

    /// <summary>Null when the release sets nothing for itself.</summary>
    public static ProjectSetting? PSetting { get; private set; }

    public static EReleasePlatform EPlatformType { get; set; }

    /// <summary>Runs as a small game inside another app.</summary>
    public static bool IsZOVNativeMode => EPlatformType == EReleasePlatform.RPWebGL_DY;

    /// <summary>A build for players, without test tools.</summary>
    public static bool IsVersionPackage { get; set; }

    /// <summary>What the developers' tools show as the version; empty for the program's own.</summary>
    public static string appBuildTestApkVer { get; set; } = "";

    /// <summary>Plays without any service of the device.</summary>
    public static bool IsIgnoreSDK { get; set; }

    /// <summary>Assets come through the package manager instead of bundles.</summary>
    public static bool UseNewRes { get; set; }

    /// <summary>The lists of packaged bundles are enciphered.</summary>
    public static bool IsReleaseAB { get; set; }

    public static MineGameModel mineGameModel { get; set; }

    public static string mineGameModelName { get; set; } = "None";

    public static bool IsPortrait { get; set; }

    /// <summary>The screen has a cut-out, this high in pixels.</summary>
    public static bool IsBangs { get; set; }

    public static float BangsPixel { get; set; }

    public static void ReadProjectSetting()
    {
        try
        {
            PSetting = Json.ToObject<ProjectSetting>(FileManager.ReadFileText(Path.Combine(BundleStore.Content.Folder, ProjectSetting.FileName)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            CLog.Warning("工程设置：" + error.Message);
        }
    }
}
