using Zoqa.Engine;

namespace GameFrame;

/// <summary>The game's folders within the data folder. Every path ends with "/".</summary>
public static class GamePath
{
    static string user = "";

    public static string RootPath => StringTools.ChangePathFormat(Platform.UserFolder) + "/LocalFile/";

    public static string LogPath => RootPath + "Log/";

    /// <summary>Folder for the settings and the last login.</summary>
    public static string UserDataPath => RootPath + "UserData/";

    /// <summary>The game's own folder, for records that are not synced with an account.</summary>
    public static string MineGameDataBasePath => RootPath + AppSetting.MineGameName + "/";

    /// <summary>Folder of the current user; the game's own folder if no user is logged in.</summary>
    public static string MineGameDataPath => MineGameDataBasePath + user;

    public static string PatchMainfestPath => $"{RootPath}AssetsData/{AppSetting.MineGameName}/";

    public static string PatchAseetsPath => PatchMainfestPath + "Data/";

    /// <summary>Folder of any user; the game's own folder if the id is empty.</summary>
    public static string DataPathOf(string loginUserId) => MineGameDataBasePath + FolderOf(loginUserId);

    /// <summary>Call this whenever another user logs in, and with an empty id when they log out.</summary>
    public static void ReshMineGameDataPath(string loginUserId) => user = FolderOf(loginUserId);

    /// <summary>
    /// Replaces the data folder in a text that other people will read, because its path contains the player's name.
    /// </summary>
    public static string Hide(string text) =>
        text.Replace(Platform.UserFolder, "~").Replace(StringTools.ChangePathFormat(Platform.UserFolder), "~");

    /// <summary>Creates all folders that are missing.</summary>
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

    /// <summary>
    /// Creates a folder. If that fails, the game still starts, and the player is informed when it first tries to save.
    /// </summary>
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

    /// <summary>
    /// Returns the name of a user's folder. The id is escaped because it comes from outside and could otherwise lead to any other
    /// folder.
    /// </summary>
    static string FolderOf(string userId) => userId == "" ? "" : Uri.EscapeDataString(userId).Replace(".", "%2E") + "/";
}
