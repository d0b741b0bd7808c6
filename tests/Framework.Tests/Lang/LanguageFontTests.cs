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
            AddBundle("Font/ja", [], ("font", "ja", bytes));
        }
        StartFramework();
        TMPFontRecord.Define("Title", [Plain]);

        Assert.NotEqual(Width(ELangType.EN), Width(ELangType.JA));
        Assert.Equal(Width(ELangType.EN), Width(ELangType.KO));

        static float Width(ELangType language)
        {
            TestLanguage.Use(language);
            var text = GameObject.Rect("Text").AddComponent<Text>();
            (text.Font, text.Value) = ("Title", "Mmm!");
            return text.PreferredWidth;
        }
    }
}
