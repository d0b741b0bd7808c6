/*
 * Checks loading through NewResLoadHelper, from an asset package and, where there is none, from
 * plain bundles. The constructor adds a note that depends on a config and switches UseNewRes on. A
 * package test writes the package and the keywords that name it, installs it with PatchManager and
 * only then starts the framework.
 */
using Zoqa.Engine.Assets;

namespace Zoqa.Framework.Tests.Assets;

public sealed class PackageTests : AssetTest
{
    public static TheoryData<IBundleEncryption> Encryptions => [new JQZEncryption(), new FileStreamEncryption(), new MemoryEncryption()];

    public PackageTests()
    {
        AddText("Data/Config", "prices");
        AddText("UI/Note", "tea", "Data/Config");
        AppSetting.UseNewRes = true;
    }

    public override void Dispose()
    {
        // The setting is static and would otherwise carry over into tests that expect it to be
        // off.
        AppSetting.UseNewRes = false;
        base.Dispose();
    }

    [Theory]
    [MemberData(nameof(Encryptions))]
    public void Package_loads_assets_in_every_storage_format(IBundleEncryption encryption)
    {
        string[] bundles = ["data/config.bundle", "ui/note.bundle"];
        AssetPackage.Write(Path.Combine(Folder, "x7"), Folder, bundles, encryption);
        // The package name is read without its surrounding spaces, and the first of two entries
        // for the same keyword counts.
        KeywordEncryption.Save(Folder, ("one", "two|three"), ("ResPackage", " x7 "), ("ResPackage", "later"));
        // With the bundles gone, the assets can come only from the package written above.
        foreach (var bundle in bundles)
            File.Delete(Path.Combine(Folder, bundle));
        PatchManager.Install();
        StartFramework();

        var note = NewResLoadHelper.LoadAsset("UI/Note", null, 7)!;
        // A synchronous load of the note's dependency while the note itself is still loading; it
        // has to deliver before any frame runs.
        var config = NewResLoadHelper.LoadAssetSync("data/config")!;
        Assert.Equal("prices", (config.mainObject as TextAsset)?.Text);
        RunFrames(4);
        Assert.Equal(("tea", 7), ((note.mainObject as TextAsset)?.Text, note.Args[0]));

        Assert.Same(note.mainObject, Assert.Single(note.AllAssets));
        note.Release();
        // Nothing holds the note after its release, so its bundle goes, while the config survives
        // through its own handle.
        NewResLoadHelper.UnloadUnusedAssets();
        Assert.Null(AssetBundleManager.GetLoadedAssetBundle("ui/note.bundle"));
        Assert.NotNull(config.mainObject);
        Assert.Equal("one", KeywordEncryption.GetValue("one"));
    }

    [Fact]
    public void Damaged_keywords_are_ignored()
    {
        // Installing must get past a keyword file it cannot read, and bundles must still load.
        File.WriteAllBytes(Path.Combine(Folder, "buildpackege"), [1, 2, 3, 4, 5, 6, 7, 8]);
        PatchManager.Install();
        Assert.Equal("tea", BundleStore.Content.Load<TextAsset>("UI/Note").Text);
    }

    [Fact]
    public void Without_a_package_assets_come_from_bundles()
    {
        StartFramework();
        var answers = new List<object?>();
        var group = new ResLoadGroup(part => answers.Add(part));

        NewResLoadHelper.LoadAsset("UI/Gone", handle => answers.Add(handle.mainObject));
        RunFrames(4);
        group.AddResLoad("UI/Note");
        // The same asset in another case counts once, so the group has two parts and reports 0.5
        // and then 1.
        group.AddResLoad("ui/note");
        group.AddResLoad("Data/Config");
        RunFrames(4);

        Assert.Equal([null, 0.5f, 1f], answers);
        Assert.True(group.WaiteComplete().IsCompleted);
        // The older helper gives null for an existing asset while UseNewRes is on.
        Assert.Null(ResLoadHelper.LoadAsset("UI/Note"));
        Assert.Equal(2, Errors.Count);
    }
}
