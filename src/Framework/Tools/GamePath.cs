using Zoqa.Engine;

namespace GameFrame;

/// <summary>The folders of the game below the user's data folder. Every path ends with "/".</summary>
public static class GamePath
{
    static string user = "";

    public static string RootPath => StringTools.ChangePathFormat(Platform.UserFolder) + "/LocalFile/";

    public static string LogPath => RootPath + "Log/";

    public static string UserDataPath => RootPath + "UserData/";

    public static string MineGameDataBasePath => RootPath + AppSetting.MineGameName + "/";

    /// <summary>The folder of the logged-in user, or the game's own when nobody is.</summary>
    public static string MineGameDataPath => MineGameDataBasePath + user;

    public static string PatchMainfestPath => $"{RootPath}AssetsData/{AppSetting.MineGameName}/";

    public static string PatchAseetsPath => PatchMainfestPath + "Data/";

    /// <summary>The folder of a user, whoever is logged in; the game's own for nobody.</summary>
    public static string DataPathOf(string loginUserId) => MineGameDataBasePath + FolderOf(loginUserId);

    /// <summary>Call it whenever another user logs in; empty for nobody.</summary>
    public static void ReshMineGameDataPath(string loginUserId) => user = FolderOf(loginUserId);

    /// <summary>A text for others. The player's folder bears his name, so it stays unnamed, in either way of writing it.</summary>
    public static string Hide(string text) => text.Replace(Platform.UserFolder, "~").Replace(StringTools.ChangePathFormat(Platform.UserFolder), "~");

    /// <summary>Creates the folders that are missing.</summary>
    public static void FindMineGamePath()
    {
        foreach (var folder in (string[])[LogPath, UserDataPath, MineGameDataPath, PatchAseetsPath])
            Create(folder);
    }

    public static void EnsureUserFolder(string userId)
    {
        if (userId == "")
            CLog.Log("创建用户文件夹失败，用户ID为空");
        else
            Create(MineGameDataBasePath + FolderOf(userId));
    }

    /// <summary>Where nothing can be written the game is played all the same; the first save tells the player.</summary>
    static void Create(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"'{folder}' cannot be made: {error.Message}");
        }
    }

    /// <summary>An id comes from outside and must not lead out of the game's folder.</summary>
    static string FolderOf(string userId) => userId == "" ? "" : Uri.EscapeDataString(userId).Replace(".", "%2E") + "/";
}
