/*
 * Checks how ResourcesModule loads, shares, closes and reloads bundles, and how AssetBundleManager
 * picks a variant. The constructor writes three text assets and starts the framework; the tests
 * then request assets and run frames or seconds so that pending loads and closing timers can
 * advance. Callbacks report through Note into the answers list, whose order shows who was answered
 * and when.
 */
using Zoqa.Engine.Assets;

namespace Zoqa.Framework.Tests.Assets;

public sealed class ResourcesModuleTests : AssetTest
{
    readonly List<string> answers = [];
    /// <summary>
    /// Field initialisers run before the base constructor, so the module is fetched before
    /// StartFramework is called.
    /// </summary>
    readonly ResourcesModule resources = GameFrameEntry.GetModule<ResourcesModule>();

    public ResourcesModuleTests()
    {
        AddText("Data/Menu", "tea", "Data/Prices");
        AddText("Data/Prices", "3");
        AddText("Data/Sky.night.txt", "dark");
        StartFramework();
    }

    [Fact]
    public void Callers_share_a_bundle_but_have_their_own_arguments()
    {
        var first = resources.LoadAsset("Data/Menu", Note, "a");
        var second = resources.LoadAsset("data/menu", Note, "b");
        Assert.Same(first, second);
        Assert.Empty(answers);

        RunFrames(4);
        resources.LoadAssetNow("DATA/MENU", Note, "c");

        Assert.Equal(["a: tea", "b: tea", "c: tea"], answers);
    }

    [Fact]
    public void Bundle_closes_one_minute_after_its_last_release()
    {
        // Two loads need two releases: 70 seconds after the first release the menu can still be
        // read.
        var menu = resources.LoadAsset("Data/Menu");
        resources.LoadAsset("Data/Menu");
        RunFrames(4);

        resources.UnloadUnusedBundle(menu);
        RunSeconds(70);
        Assert.Equal("tea", ((TextAsset)menu.mainObject!).Text);

        resources.UnloadUnusedBundle("Data/Menu");
        resources.UnloadUnusedBundle(menu);
        RunSeconds(50);
        // Loading 50 seconds after the last release cancels the countdown, and the next release
        // starts a new one. The dependency is therefore open 50 seconds later, and both bundles
        // are gone after 70.
        resources.LoadAsset("Data/Menu", Note, "in time");
        RunFrames(1);
        Assert.Equal(["in time: tea"], answers);

        resources.UnloadUnusedBundle("Data/Menu");
        RunSeconds(50);
        Assert.NotNull(AssetBundleManager.GetLoadedAssetBundle("data/prices.bundle"));
        RunSeconds(20);
        Assert.Null(AssetBundleManager.GetLoadedAssetBundle("data/menu.bundle"));
        Assert.Null(AssetBundleManager.GetLoadedAssetBundle("data/prices.bundle"));
    }

    [Fact]
    public void Missing_bundle_is_logged_once_for_all_callers()
    {
        resources.LoadAsset("Data/Gone", Note, "a");
        resources.LoadAsset("Data/Gone", Note, "b");
        RunFrames(4);

        Assert.Equal(["a: nothing", "b: nothing"], answers);
        Assert.Single(Errors);
    }

    [Fact]
    public void Closed_bundle_can_be_loaded_again()
    {
        resources.LoadAsset("Data/Menu", Note, "a");
        RunFrames(4);
        // The bundle named here is the one that stays open; the menu closes at once, without the
        // one-minute wait.
        resources.UnloadAllAssetBundle("Data/Prices");
        Assert.Null(AssetBundleManager.GetLoadedAssetBundle("data/menu.bundle"));
        Assert.NotNull(AssetBundleManager.GetLoadedAssetBundle("data/prices.bundle"));

        resources.LoadAsset("Data/Menu", Note, "b");
        RunFrames(4);
        Assert.Equal(["a: tea", "b: tea"], answers);
    }

    [Theory]
    [InlineData("Data/Sky.txt", "", "Data/Sky.txt")]
    [InlineData("Data/Sky.txt", "storm night", "Data/Sky.night.txt")]
    [InlineData("Data/Menu", "night", "Data/Menu")]
    public void Preferred_variant_replaces_the_asset_if_it_exists(string path, string variants, string expected)
    {
        // No storm file exists, so with "storm night" the second entry decides. The list is
        // static, hence the reset at the end.
        AssetBundleManager.ActiveVariants = variants.Split(' ');
        Assert.Equal(expected, AssetBundleManager.RemapVariantName(path));
        AssetBundleManager.ActiveVariants = [];
    }

    /// <summary>
    /// Callers share one info object, so GetArg has to be read during the callback, while it holds
    /// that caller's argument.
    /// </summary>
    void Note(ResourcesInfo? info) => answers.Add($"{info!.GetArg<string>(0)}: {(info.mainObject as TextAsset)?.Text ?? "nothing"}");
}
