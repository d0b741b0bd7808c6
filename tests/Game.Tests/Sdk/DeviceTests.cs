/*
 * Checks how the game reacts to what a phone reports: test group, age, language, vibration and
 * tracking permission. The constructor opens the game and then puts a Device into
 * SdkBridge.Services, so later calls of the game reach it. Tests set its properties, let the game
 * act and read back what the game stored or sent. Dispose must undo the static changes, because
 * the next test runs in the same process.
 */
using Zoqa.Ads;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;
using Zoqa.Tests.Flow;
using static Zoqa.Ads.ChannelID;

namespace Zoqa.Tests.Sdk;

/// <summary>Tests how the game handles answers that only other devices give.</summary>
public sealed class DeviceTests : GameRun
{
    readonly Device device = new();

    public DeviceTests()
    {
        Open();
        SdkBridge.Services = device;
    }

    public override void Dispose()
    {
        // Both assignments undo static state that would otherwise leak into other tests.
        ABTestRunTime.mappingData = new([], []);
        SdkBridge.Services = new OfflineServices();
        base.Dispose();
    }

    /// <summary>
    /// The last two columns are the group that SetAB returns and the group that the device holds
    /// afterwards. A first version keeps C only while C is known, and the mapping (None, A) does
    /// not help it. An updated game follows the mapping: A becomes D, but B has no rule and ends as
    /// None. In the last row the two results differ, D and None, so both are needed.
    /// </summary>
    public static TheoryData<bool, ChannelID, ChannelID[], MappingItemData[], ChannelID, ChannelID> Groups => new()
    {
        { true, C, [A, B, C], [], C, C },
        { true, C, [A, B], [], None, None },
        { true, None, [A], [new(None, A)], None, None },
        { false, A, [D], [new(A, D)], D, D },
        { false, B, [D], [new(A, D)], None, None },
        { false, A, [D, E], [new(A, D), new(None, E)], D, None },
    };

    [Theory]
    [MemberData(nameof(Groups))]
    public void Player_keeps_the_test_group_if_it_still_exists(
        bool isFirstVersion, ChannelID before, ChannelID[] known, MappingItemData[] mapping, ChannelID group, ChannelID kept)
    {
        (device.IsFirstVersion, device.Group) = (isFirstVersion, (int)before);
        ABTestRunTime.mappingData = new(known, mapping);
        // The tuple is evaluated from left to right, so device.Group is read after SetAB has had
        // the chance to change it.
        Assert.Equal((group, (int)kept), (ABTestRunTime.SetAB(), device.Group));
    }

    [Fact]
    public void Rule_for_all_players_replaces_rules_for_groups()
    {
        // The second rule for A replaces the first and moves to the end, which leaves B to E and A
        // to E. E joins the known groups once, although two rules name it. With returns a new
        // value: the rule for None does not show up in the later Without(B).
        var groups = new ABMappingData([D], []).With(A, D).With(B, E).With(A, E);
        Assert.Equal([new(B, E), new(A, E)], groups.mappingItemDatas);
        Assert.Equal([D, E], groups.currentABelements);
        Assert.Equal([new(None, D)], groups.With(None, D).mappingItemDatas);
        Assert.Equal([new(A, E)], groups.Without(B).mappingItemDatas);
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(12, "age-12")]
    [InlineData(18, "age-8")]
    public void Badge_shows_the_minimum_age(int age, string? picture)
    {
        device.Age = age;
        var badge = BundleStore.Content.Load<Template>(AssetPath.Template("widgets/age-badge")).Instantiate(GameObject.Rect("screen").Transform);
        RunFrame();
        RunFrame();
        // A hidden badge counts as null, which is expected for age 0. The picture is not simply
        // named after the number, as 18 gives "age-8".
        Assert.Equal(picture, badge.ActiveSelf ? badge.GetComponent<Image>()!.Sprite!.Name : null);
    }

    [Theory]
    [InlineData("ja-JP", ELangType.JA)]
    [InlineData("de", ELangType.Ge)]
    [InlineData("zh-HK", ELangType.ZH_TW)]
    [InlineData("zh-CN", ELangType.ZH_CN)]
    [InlineData("cs-CZ", ELangType.Cs)]
    [InlineData("da-DK", ELangType.EN)]
    [InlineData("", ELangType.EN)]
    public void Game_uses_the_language_of_the_system(string system, ELangType expected)
    {
        SdkBridge.Services = new OfflineServices();
        var (before, shipped) = (Platform.Language, LangModule.LocalLangLibraryStatic);
        Platform.Language = system;
        // The cast of -1 sets all bits of the library, so the languages shipped do not limit the
        // result. Danish has no row of its own and falls back to the second argument, EN.
        Assert.Equal(expected, LangModule.GetAPPLangType((LocalELangLibrary)(-1), ELangType.EN));
        Platform.Language = before;
        // The result is dropped; the call makes LangModule work with the shipped library and the
        // restored system language again.
        LangModule.GetAPPLangType(shipped, ELangType.EN);
    }

    /// <summary>
    /// Six digits may stay in a name. Eleven digits with a space among them become one "***", while
    /// a mail address and a web address are replaced separately.
    /// </summary>
    [Theory]
    [InlineData("Pearl 171311", "Pearl 171311")]
    [InlineData("Mia 0171 2345678", "Mia ***")]
    [InlineData("mia@home.org www.x.y", "*** ***")]
    public void Contact_details_are_removed_from_names(string name, string seen)
    {
        SdkBridge.Services = new OfflineServices();
        Assert.Equal(seen, SDKToolManager.CheckSensitiveWord(name));
    }

    [Fact]
    public void Taps_vibrate_only_if_the_player_has_turned_it_on()
    {
        AudioControl.I.vibrativeTime_click = 20;
        AudioControl.PlayClickAudio();
        Assert.Empty(device.Felt);
        GlobalData.Vibration = 1;
        AudioControl.PlayClickAudio();
        Assert.Equal([20], device.Felt);
    }

    [Fact]
    public void Permission_for_tracking_is_rewarded_once()
    {
        Assert.True(IDFAHelper.RefreshIDFAEnterState());
        var thanks = 0;
        var panel = new IDFAMono(() => thanks++);
        var template = BundleStore.Content.Load<Template>(AssetPath.Template("ui/items/idfamono"));
        panel.InstantiateNoNewItem(template.Instantiate(GameObject.Rect("screen").Transform));
        panel.Refresh();
        Assert.True(panel.Get("btnOpenIDFA").ActiveSelf);
        panel.Get<Button>("btnOpenIDFA").Click();
        // Checking twice and then clicking the award button must still call the thanks action just
        // once.
        panel.Check();
        panel.Check();
        panel.Get<Button>("btnReceiveAward").Click();
        Assert.Equal((1, true), (thanks, panel.Get("objReceiveTips").ActiveSelf));
        Assert.False(IDFAHelper.RefreshIDFAEnterState());

        device.Tracking = 0;
        panel.Refresh();
        Assert.True(panel.Get("objReceiveTips").ActiveSelf);
        Assert.Equal(["Click", "Open", "Close"], device.Reported.Distinct());

        device.Tracking = 2;
        panel.Refresh();
        Assert.False(panel.gameObject.ActiveSelf);
    }

    sealed class Device
    {
        public bool IsFirstVersion { get; set; }

        public int Group { get; set; }

        public int Age { get; set; }

        /// <summary>
        /// The test starts at -1, where the button for opening the request is shown. The request
        /// itself sets 1, and then RefreshIDFAEnterState returns false.
        /// </summary>
        public int Tracking { get; set; } = -1;

        public List<string> Reported { get; } = [];

        public List<long> Felt { get; } = [];

        public void vibrateStatic(long milliseconds, int shakeLevel) => Felt.Add(milliseconds);

        public bool isInstallVersion() => IsFirstVersion;

        public int getAppChannelId() => Group;

        public void setAppChannelId(int group) => Group = group;

        public int getUnderAgeLimitLevelStatic() => Age;

        public int getAppInfoPageVersion() => 0;

        public int getATTrackStateStatic() => Tracking;

        public void showAllowedUserATTrackStatic() => Tracking = 1;

        public string getOnlineConfigParams(string name) => name.StartsWith("IDFA_Game_", StringComparison.Ordinal) ? "1" : "";

        /// <summary>
        /// Keeps the part of the label before the first underscore. Repeated events are all stored,
        /// hence the Distinct in the test.
        /// </summary>
        public void onEventOnlyOnce(string name, string label) => Reported.Add(label.Split('_')[0]);
    }
}
