/*
 * Checks how LangModule chooses the start language, switches languages and finds texts. Each test
 * gets a new module with a table of two texts, while a small Device class supplies the language
 * code of the player's device. The device, IgnoresSavedChoice and the current language are static,
 * so Dispose puts them back for the tests that follow.
 */
namespace Zoqa.Framework.Tests.Localisation;

public sealed class LangModuleTests : SavedDataTest
{
    const LocalELangLibrary Library = LocalELangLibrary.ZH_CN | LocalELangLibrary.EN | LocalELangLibrary.SP;

    /// <summary>
    /// Taken before a test can replace the device, so that Dispose can restore it.
    /// </summary>
    readonly IDeviceServices device = GlobalData.Device;
    readonly LangModule module = new();

    sealed class Device(int language) : IDeviceServices
    {
        public int LocaleLanguageCode => language;
    }

    /// <summary>
    /// The "english" row has no Chinese text, which the tests of the fallback need. The doubled
    /// backslash puts the two characters \n into the table, and the lookup has to turn them into a
    /// line break.
    /// </summary>
    public LangModuleTests() => module.SetLangData(new()
    {
        ["hello"] = new() { en = "Hi,\\n{0}!", zh_cn = "{0}，你好！" },
        ["english"] = new() { en = "only" },
    });

    public override void Dispose()
    {
        GlobalData.Device = device;
        LangModule.IgnoresSavedChoice = false;
        base.Dispose();
        TestLanguage.Use(ELangType.EN);
    }

    [Theory]
    [InlineData("zh-CN", "zh-CN")]
    [InlineData("ZH_cn", "zh-CN")]
    [InlineData("en", "en")]
    public void Typed_languages_may_have_any_usual_spelling(string text, string expected) =>
        Assert.Equal(expected, LangModule.ReadSystemName(text));

    [Fact]
    public void Unknown_languages_are_reported() =>
        Assert.Throws<FormatException>(static () => LangModule.ReadSystemName("klingon"));

    /// <summary>
    /// A chosen value of -1 means that no choice is saved. A device code that leads to no language
    /// of the library gives the fallback, as 99 does. Neither the fallback nor a saved choice has
    /// to be in the library: JA is returned in both cases although Library lacks it.
    /// </summary>
    [Theory]
    [InlineData(7, Library, ELangType.EN, -1, ELangType.SP)]
    [InlineData(1, LocalELangLibrary.ZH_TW | LocalELangLibrary.EN, ELangType.EN, -1, ELangType.ZH_TW)]
    [InlineData(2, LocalELangLibrary.ZH_CN | LocalELangLibrary.EN, ELangType.EN, -1, ELangType.EN)]
    [InlineData(3, Library, ELangType.ZH_CN, -1, ELangType.ZH_CN)]
    [InlineData(18, Library, ELangType.JA, -1, ELangType.JA)]
    [InlineData(99, Library, ELangType.EN, -1, ELangType.EN)]
    [InlineData(1, Library, ELangType.EN, 3, ELangType.JA)]
    public void Start_language_is_set_by_the_player_or_the_device(
        int code, LocalELangLibrary library, ELangType fallback, int chosen, ELangType expected)
    {
        GlobalData.Device = new Device(code);
        if (chosen >= 0)
            UserDataPrefs.SetInt("ELangType", chosen);

        Assert.Equal(expected, LangModule.GetAPPLangType(library, fallback));
    }

    [Fact]
    public void Saved_choice_is_ignored_until_the_player_chooses_again()
    {
        UserDataPrefs.SetInt("ELangType", (int)ELangType.SP);
        LangModule.IgnoresSavedChoice = true;
        module.SetLocalLangLibrary(Library, ELangType.EN);
        Assert.Equal(ELangType.EN, module.LangType);
        // Ignoring the saved choice must not erase it.
        Assert.Equal((int)ELangType.SP, UserDataPrefs.GetInt("ELangType", -1));

        module.LangType = ELangType.ZH_CN;
        // IgnoresSavedChoice was never set back here, so choosing a language has to end it.
        Assert.Equal(ELangType.ZH_CN, LangModule.GetAPPLangType(Library, ELangType.EN));
    }

    /// <summary>
    /// A library of -1 has all bits set and is valid, while 0 and 32767 are not. A fallback of 14
    /// is accepted and 15 is refused, which makes the library next to it invalid as well.
    /// </summary>
    [Theory]
    [InlineData(5, 2, true)]
    [InlineData(-1, 14, true)]
    [InlineData(0, 2, false)]
    [InlineData(32767, 2, false)]
    [InlineData(5, 15, false)]
    public void Invalid_language_settings_of_a_release_are_ignored(int library, int fallback, bool isValid)
    {
        var release = new ProjectSetting { langLibrary = library, defaultLang = fallback };

        Assert.Equal(isValid, release.VerifyLangValue());
        Assert.Equal(isValid ? (LocalELangLibrary)library : 0, release.LangLibrary);
    }

    [Fact]
    public void Choosing_a_language_updates_all_texts_and_is_saved()
    {
        module.SetLocalLangLibrary(Library, ELangType.EN);
        var shown = new List<string>();
        void Show() => shown.Add(module.GetFormat("hello", "Mimi"));
        // The event is static, so Show has to be removed again or it would run during other tests.
        LangModule.LanguageChanged += Show;

        module.LangType = ELangType.ZH_CN;
        module.LangType = ELangType.ZH_CN;
        Restart();
        Assert.Equal(ELangType.ZH_CN, LangModule.GetAPPLangType(Library, ELangType.EN));
        module.LangType = ELangType.KO;
        LangModule.LanguageChanged -= Show;

        // Two entries for three assignments: choosing ZH_CN a second time raises no event. KO is
        // not in the library, so the module changes to EN and reports that.
        Assert.Equal(["Mimi，你好！", "Hi,\nMimi!"], shown);
        Assert.Equal((ELangType.EN, ELangType.EN), (module.LangType, LangModule.LangTypeStatic));
    }

    [Fact]
    public void SwitchToNextLanguage_cycles_through_the_languages_of_the_build()
    {
        module.SetLocalLangLibrary(Library, ELangType.EN);
        // Select is lazy, so the language changes only while Assert.Equal reads the sequence.
        // Reading it twice would move on by four more languages.
        var chosen = Enumerable.Range(0, 4).Select(_ =>
        {
            module.SwitchToNextLanguage();
            return module.LangType;
        });

        Assert.Equal([ELangType.SP, ELangType.ZH_CN, ELangType.EN, ELangType.SP], chosen);
    }

    [Fact]
    public void Texts_from_outside_replace_only_the_given_languages()
    {
        module.ReplaceTexts([new() { id = "english", zh_cn = "只有" }, new() { id = "new", en = "New!" }], []);

        // The new row has no English text, so the old one must stay.
        Assert.Equal("only", module.Get("english", ELangType.EN));
        Assert.Equal("只有", module.Get("english", ELangType.ZH_CN));
        // The new key has only an English text, which also serves for Chinese.
        Assert.Equal("New!", module.Get("new", ELangType.ZH_CN));
    }

    [Fact]
    public void Missing_texts_appear_in_English_or_as_their_key()
    {
        Assert.Equal("only", module.Get("english", ELangType.ZH_CN));
        Assert.Equal("no.such.key", module.Get("no.such.key"));
        Assert.Equal("", module.Get(null));
        // The second argument is taken as the language and not as a value to insert, so {0} stays
        // in the text.
        Assert.Equal("Hi,\n{0}!", module.GetFormat("hello", ELangType.EN));
        Assert.Equal(["", ""], module.GetImageData("no.such.key"));
    }
}
