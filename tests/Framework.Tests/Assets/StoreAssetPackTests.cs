/*
 * Follows a game's asset pack from "not downloaded" to a loaded asset, with a fake device in place
 * of the SDK services. The test moves a bundle into a pack folder, lists it in an index and names
 * the game in a config file. It then lets the device report a download and checks the states, the
 * events and the loaded text. Services, config and event handlers are shared static state, so they
 * are put back afterwards.
 */
using Zoqa.Engine.Assets;

namespace Zoqa.Framework.Tests.Assets;

public sealed class StoreAssetPackTests : AssetTest
{
    readonly object servicesBefore = SdkBridge.Services;

    /// <summary>
    /// The config file is deleted before LoadGameInfo runs, so that call cannot pick up this test's
    /// entries. The base class is disposed last because Folder is still needed here.
    /// </summary>
    public override void Dispose()
    {
        SdkBridge.Services = servicesBefore;
        File.Delete(Path.Combine(Folder, "GADConfig"));
        SDKToolManager.LoadGameInfo();
        base.Dispose();
    }

    [Fact]
    public void Game_loads_its_assets_from_its_pack_once_it_is_downloaded()
    {
        const string Bundle = "ui/note.bundle";
        var game = AppSetting.MineGameName;
        var device = new Device();
        var answers = new List<object>();
        void NoteResult(string pack, int code) => answers.Add((pack, code));
        void NoteProgress(string pack, long total, long done) => answers.Add((pack, total, done));
        AddText("UI/Note", "tea");
        var pack = Directory.CreateDirectory(Path.Combine(Folder, "pack")).FullName;
        File.Move(Path.Combine(Folder, Bundle), Path.Combine(pack, "note"));
        // The index line maps the bundle name to the file name "note" inside the pack, matching
        // the move above.
        EncryptedFileStore.SaveTextFixedKey(Path.Combine(pack, "ABFiles.txt"), $"1|a\n{Bundle}|note|-|1");
        File.WriteAllText(Path.Combine(Folder, "GADConfig"), $$"""
            [{"GameName": "{{game}}", "GPAssetPackType": 2, "GPAssetPackName": null}, {"GameName": "{{game}}", "GPAssetPackType": 0}]
            """);
        SdkBridge.Services = device;
        SDKToolManager.DownloadGoogleAssetResultCallBack += NoteResult;
        SDKToolManager.DownloadGoogleAssetProgressEvent += NoteProgress;

        Assert.False(StoreAssetPack.Use());
        Assert.Equal((0, 1), (SDKToolManager.GetGameAssetState(game), SDKToolManager.GetGameAssetState("another")));
        // The device reports success during this call, yet the state stays 2 until
        // getGoogleAssetPath returns a folder; then it becomes 1.
        SDKToolManager.DownGameAsset(game);
        Assert.Equal(2, SDKToolManager.GetGameAssetState(game));
        device.Pack = pack;
        Assert.Equal(1, SDKToolManager.GetGameAssetState(game));
        Assert.True(StoreAssetPack.Use());

        SDKToolManager.DownloadGoogleAssetResultCallBack -= NoteResult;
        SDKToolManager.DownloadGoogleAssetProgressEvent -= NoteProgress;
        Assert.Equal("tea", BundleStore.Content.Load<TextAsset>("UI/Note").Text);
        // The list holds boxed tuples, which are equal only if their element types match, so the
        // sizes need the L suffix. Sizes absent from the message arrive as 0; failure is code 2
        // and success code 0.
        Assert.Equal([(game, 9L, 3L), (game, 0L, 0L), (game, 2), (game, 0)], answers);
    }

    /// <summary>
    /// The class is private and has no interface, so its methods can only be found by name at run
    /// time. Renaming one breaks the link.
    /// </summary>
    sealed class Device
    {
        public string Pack { get; set; } = "";

        public string getGoogleAssetPath(string game) => Pack;

        public void showToast(string text) { }

        public void downloadGoogleAsset(string game)
        {
            SDKToolManager.downloadGoogleAssetScheduleCallBack($$"""{"moduleName": "{{game}}", "totalSize": 9, "downloadSize": 3}""");
            SDKToolManager.downloadGoogleAssetScheduleCallBack($$"""{"moduleName": "{{game}}"}""");
            SDKToolManager.downloadGoogleAssetFailCallBack($$"""{"moduleName": "{{game}}"}""");
            SDKToolManager.downloadGoogleAssetSuccessCallBack($$"""{"moduleName": "{{game}}"}""");
        }
    }
}
