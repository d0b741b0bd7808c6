/*
 * Checks the text format of patch lists, the comparison of two lists, and loading bundles through
 * one. The first line holds the version, a data field and optionally a key; each further line
 * describes a file by name, stored path, MD5, size and an optional version. The last test builds
 * such a list from real files and plugs it into the bundle store, so that loading and integrity
 * checks run on the same entries.
 */
using Zoqa.Engine.Assets;

namespace Zoqa.Framework.Tests.Assets;

public sealed class PatchManifestTests : AssetTest
{
    [Theory]
    [InlineData("12|2024", false, "")]
    [InlineData("12|2024||pearl\n", true, "pearl")]
    public void First_line_contains_version_and_key(string text, bool obfuscated, string key)
    {
        var list = new PatchManifest(text);

        Assert.Equal((12, "2024", obfuscated, key), (list.ResourceVersion, list.ResourceVersionData, list.IsEncrypAB, list.RandomSeed));
    }

    [Fact]
    public void Files_are_compared_by_version_and_content()
    {
        var old = new PatchManifest("3|a\nsame|f|m1|7\nolder|f|m1|7|2\nnewer|f|m1|7|4\n");
        // A line without a version takes that of its list, here 3. So "same" gives 0, "older" goes
        // from 2 to 3 and gives 1, and "newer" falls from 4 to 3 and gives 2. "added" is unknown
        // to the old list and also gives 1. The MD5 is compared separately, which is why "newer"
        // still matches.
        var latest = new PatchManifest("3|b\nsame|f|m1|7|3\nolder|f|m2|7\nnewer|f|m1|7|3|x\nadded|f|m1|7");

        Assert.Equal([("same", 0, true), ("older", 1, false), ("newer", 2, true), ("added", 1, false)],
            latest.DicPatchInfo.Values.Select(file => (file.EName, old.CheckVer(file), old.ContainsByMD5(file))));
        Assert.Equal("same|f|m1|7|3", latest.DicPatchInfo["same"].GetFileString());
    }

    /// <summary>
    /// In turn: a version that is no number, a missing second field, a path that climbs out of the
    /// folder, an absolute path, and a name listed twice.
    /// </summary>
    [Theory]
    [InlineData("version one|a")]
    [InlineData("1")]
    [InlineData("1|a\nx|../../x|m|1")]
    [InlineData("1|a\nx|/etc/x|m|1")]
    [InlineData("1|a\nx|a|m|1\nx|b|m|1")]
    public void Invalid_lists_and_paths_outside_the_folder_are_rejected(string text) =>
        Assert.ThrowsAny<Exception>(() => new PatchManifest(text));

    [Fact]
    public void Obfuscated_bundles_are_loaded_and_checked_by_their_list()
    {
        AddText("data/config", "prices");
        AddText("ui/note", "tea");
        var lines = new List<string> { "1|a||pearl" };
        string[] bundles = ["data/config.bundle", "ui/note.bundle"];
        foreach (var name in bundles)
        {
            var path = Path.Combine(Folder, name);
            // The key has to equal the one in the list's first line, or the bundles could not be
            // read back.
            EncryptedFileStore.EncryptAssetFile(name, path, "pearl");
            var stored = name.Replace('/', '_');
            File.Move(path, Path.Combine(Folder, stored));
            // Hashed after encryption, so the entry describes the bytes on disk. The hash is
            // evaluated before the size in the same string, which is what sets size.
            lines.Add($"{name}|{stored}|{MD5Utils.MD5File(Path.Combine(Folder, stored), out var size)}|{size}");
        }
        var files = new CachePatchManifestReader(string.Join('\n', lines));
        // The files no longer have their bundle names, so each name is mapped to a function that
        // looks up its stored file. This store must be in place before the framework starts.
        BundleStore.Content = new(Folder)
        {
            IsDeterministic = true,
            Patches = bundles.ToDictionary(
                static name => name,
                name => (Func<BundleFile>)(() => AssetBundleManager.FileAt(files.GetAssetBundleInfo(name)))),
        };
        StartFramework();
        var resources = GameFrameEntry.GetModule<ResourcesModule>();

        var config = resources.LoadAsset("Data/Config");
        var note = resources.LoadAsset("UI/Note");
        RunFrames(4);

        Assert.Equal(["prices", "tea"], new[] { config, note }.Select(info => (info.mainObject as TextAsset)?.Text));
        Assert.True(files.CheckContentIntegrity("ui/note.bundle"));
        // A single added character makes the file differ from its entry, so the same check now
        // fails.
        File.AppendAllText(Path.Combine(Folder, "ui_note.bundle"), "!");
        Assert.False(files.CheckContentIntegrity("ui/note.bundle"));
    }
}
