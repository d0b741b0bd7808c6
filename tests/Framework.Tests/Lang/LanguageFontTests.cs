/*
 * Checks that the fonts cover the letters of all texts, that a language can bring its own font and
 * that spaces have an even width. Width measures a new Text that uses the font record "Title", so
 * a test has to define that record first; a different width then shows a different font. The
 * record and the language outlive a test, so Dispose resets both.
 */
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.Localisation;

public sealed class LanguageFontTests : AssetTest
{
    readonly BundleStore game = new(ContentFolder.Find());

    public override void Dispose()
    {
        TestLanguage.Use(ELangType.EN);
        base.Dispose();
        TMPFontRecord.Define("Title", [Plain]);
    }

    Font Plain => game.Load<Font>("Font/Fredoka-SemiBold");

    [Fact]
    public void The_fonts_contain_every_letter_of_the_texts()
    {
        using var latin = Plain.Typeface.ToFont();
        using var chinese = game.Load<Font>("Font/ZCOOLKuaiLe").Typeface.ToFont();
        // Runes keep a character outside the 16-bit range in one piece. Spaces and control
        // characters are left out, as they need no glyph.
        var letters = game.Load<TextAsset>("Data/Config", "LanguageConfig").Text.EnumerateRunes().Where(static letter => letter.Value > ' ');
        Assert.Empty(letters.Where(letter => !latin.ContainsGlyph(letter.Value) && !chinese.ContainsGlyph(letter.Value)).Distinct());
    }

    [Fact]
    public void A_language_can_have_its_own_font()
    {
        using (var file = game.Load<Font>("Font/ZCOOLKuaiLe").Typeface.OpenStream())
        {
            var bytes = new byte[file.Length];
            file.Read(bytes, bytes.Length);
            // Stores the Chinese font under the name "ja", before the framework starts. KO gets no
            // such bundle and must therefore measure the same as EN.
            AddBundle("Font/ja", [], ("font", "ja", bytes));
        }
        StartFramework();
        TMPFontRecord.Define("Title", [Plain]);

        Assert.NotEqual(WidthIn(ELangType.EN), WidthIn(ELangType.JA));
        Assert.Equal(WidthIn(ELangType.EN), WidthIn(ELangType.KO));

        static float WidthIn(ELangType language)
        {
            TestLanguage.Use(language);
            return Width("Mmm!");
        }
    }

    [Fact]
    public void Space_is_as_wide_before_any_letter()
    {
        TMPFontRecord.Define("Title", [Plain]);
        // Taking both words off the phrase leaves the space together with any kerning around it,
        // which must be the same before H and V.
        Assert.Equal(Width("Red Hat") - Width("Red") - Width("Hat"), Width("Red Vest") - Width("Red") - Width("Vest"), 0.01f);
    }

    static float Width(string words)
    {
        var text = GameObject.Rect("Text").AddComponent<Text>();
        (text.Font, text.Value) = ("Title", words);
        return text.PreferredWidth;
    }
}
