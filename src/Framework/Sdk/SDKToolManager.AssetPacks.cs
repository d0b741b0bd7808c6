using System.Globalization;
using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>Describes how the assets of a game are delivered.</summary>
public sealed record GameInfo(int GameIndex, string GameName = "", GPAssetPackType GPAssetPackType = default, string? GPAssetPackName = null);

// Packs of assets that the app store delivers separately from the program.
public static partial class SDKToolManager
{
    /// <summary>Names of the games whose packs are being downloaded.</summary>
    static readonly HashSet<string> downingGameAssets = [];

    /// <summary>The games of this release by their names; null if the release has no table of them.</summary>
    static Dictionary<string, GameInfo>? dicGameInfo;

    /// <summary>Called when a download has ended, with the name of the game and an error code; 0 for success.</summary>
    public static event Action<string, int>? DownloadGoogleAssetResultCallBack;

    /// <summary>Called during a download with the name of the game, and the total and downloaded number of bytes.</summary>
    public static event Action<string, long, long>? DownloadGoogleAssetProgressEvent;

    /// <summary>Reads which games have packs. If the release has no table of them, none has.</summary>
    public static void LoadGameInfo()
    {
        dicGameInfo = null;
        try
        {
            var text = FileManager.ReadFileText(Path.Combine(BundleStore.Content.Folder, "GADConfig"));
            if (Json.ToObject<List<GameInfo>>(text) is { } games)
            {
                dicGameInfo = [];
                foreach (var game in games)
                    if (!dicGameInfo.TryAdd(game.GameName, game))
                        CLog.Warning($"多玩法信息表中有重复的GameName=[{game.GameName}]");
                if (!GlobalData.IsReleaseVersion)
                    ShowToast("警告：，请确认是否开启谷歌资源分包");
                CLog.SdkLog("加载多玩法信息配置表成功" + text);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            CLog.Warning(error.Message);
        }
        CLog.SdkLog("加载玩法信息文件完成");
    }

    public static GPAssetPackType GetGameAssetType(string GameName) =>
        dicGameInfo?.GetValueOrDefault(GameName)?.GPAssetPackType ?? GPAssetPackType.Disable;

    /// <returns>0 if the pack is missing, 1 if it is ready or the game has none, 2 while it is being downloaded.</returns>
    public static int GetGameAssetState(string GameName)
    {
        if (dicGameInfo == null)
        {
            CLog.Warning("GameInfo集合未null");
            return 0;
        }
        if (GetGameAssetType(GameName) == GPAssetPackType.Disable)
        {
            CLog.SdkLog($"[{GameName}]不进行资源分包");
            return 1;
        }
        if (GetGoogleAssetPath(GameName) == "")
            return downingGameAssets.Contains(GameName) ? 2 : 0;
        downingGameAssets.Remove(GameName);
        return 1;
    }

    /// <summary>Downloads the pack of a game, unless it is present or the game has none.</summary>
    public static void DownGameAsset(string GameName)
    {
        if (GetGameAssetType(GameName) == GPAssetPackType.Disable)
        {
            CLog.SdkLog($"[{GameName}]不进行资源分包,不触发下载");
            return;
        }
        if (GetGoogleAssetPath(GameName) != "")
        {
            CLog.SdkLog($"本地拥有[{GameName}]资源包,不进行重复下载");
            return;
        }
        CLog.SdkLog($"本地未拥有[{GameName}]资源包");
        CLog.SdkLog(downingGameAssets.Add(GameName) ? $"开始下载[{GameName}]资源" : $"[{GameName}] 重新下载");
        DownloadGoogleAsset(GameName);
    }

    /// <summary>Folder of a pack; empty if it is not on this device.</summary>
    public static string GetGoogleAssetPath(string moduleName) => SdkBridge.Call<string>("getGoogleAssetPath", moduleName) ?? "";

    public static void DownloadGoogleAsset(string moduleName) => SdkBridge.Call("downloadGoogleAsset", moduleName);

    /// <summary>Size of a pack in bytes; 0 if unknown.</summary>
    public static long GetGoogleAssetTotalSize(string moduleName) => SdkBridge.Call<long>("getGoogleAssetTotalSize", moduleName);

    /// <summary>Number of bytes of a pack that are already downloaded.</summary>
    public static long GetGoogleAssetDownloadSize(string moduleName) => SdkBridge.Call<long>("getGoogleAssetDownloadSize", moduleName);

    /// <summary>Called by the device when a pack has been downloaded, with {"moduleName": "…"}.</summary>
    public static void downloadGoogleAssetSuccessCallBack(string data) =>
        DownloadGoogleAssetResultCallBack?.Invoke(ReadAnswer(nameof(downloadGoogleAssetSuccessCallBack), data)("moduleName"), 0);

    /// <summary>Called by the device when a download has failed, with {"moduleName": "…", "errorCode": 1}.</summary>
    public static void downloadGoogleAssetFailCallBack(string data)
    {
        const int Unknown = 2;
        var answer = ReadAnswer(nameof(downloadGoogleAssetFailCallBack), data);
        var hasCode = int.TryParse(answer("errorCode"), CultureInfo.InvariantCulture, out var code);
        DownloadGoogleAssetResultCallBack?.Invoke(answer("moduleName"), hasCode ? code : Unknown);
    }

    /// <summary>Called by the device during a download, with {"moduleName": "…", "totalSize": 9, "downloadSize": 3}.</summary>
    public static void downloadGoogleAssetScheduleCallBack(string data)
    {
        var answer = ReadAnswer(nameof(downloadGoogleAssetScheduleCallBack), data);
        DownloadGoogleAssetProgressEvent?.Invoke(answer("moduleName"), Size("totalSize"), Size("downloadSize"));

        long Size(string member) => long.TryParse(answer(member), CultureInfo.InvariantCulture, out var size) ? size : 0;
    }

    static Func<string, string> ReadAnswer(string sender, string data)
    {
        CLog.SdkLog($"{sender}: {data}");
        return SdkBridge.Read(sender, data);
    }
}
