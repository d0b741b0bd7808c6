using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>The assets of this game, if the app store delivers them separately from the program.</summary>
public static class StoreAssetPack
{
    /// <summary>Whether the game has a pack that is missing or empty.</summary>
    public static bool IsMissing { get; private set; }

    /// <summary>Makes the game load its assets from its pack, if it has one. Call it before the modules start.</summary>
    /// <returns>False if the game cannot start, because its pack is missing or empty.</returns>
    public static bool Use()
    {
        IsMissing = !TryUse();
        return !IsMissing;
    }

    static bool TryUse()
    {
        SDKToolManager.LoadGameInfo();
        var game = AppSetting.MineGameName;
        var type = SDKToolManager.GetGameAssetType(game);
        if (AppSetting.UseNewRes || type == GPAssetPackType.Disable)
            return true;
        CLog.Log("资源进行了谷歌资源分包");
        var folder = SDKToolManager.GetGoogleAssetPath(game);
        if (folder == "")
        {
            CLog.Error("谷歌资源未下载完成");
            SDKToolManager.ShowToast("警告：谷歌资源未下载完成");
            return false;
        }
        var content = BundleStore.Content;
        if (type == GPAssetPackType.InstallTime)
            folder = folder.Replace("assets", content.Folder);
        var list = EncryptedFileStore.ReadTextFixedKey(Path.Combine(folder, AppSetting.ABFiles));
        if (list == "")
        {
            CLog.Error("谷歌资源abfile文件为空");
            return false;
        }
        PatchManifestReader files = new(list, folder, type);
        BundleStore.Content = new(content.Folder)
        {
            Package = name => files.CheckHaveLocalAsset(name) ? () => AssetBundleManager.FileAt(files.GetAssetBundleInfo(name)) : null,
            Patches = content.Patches,
            IsDeterministic = content.IsDeterministic,
        };
        return true;
    }
}
