using GameFrame;

namespace Zoqa.Tests;

static class TestLanguage
{
    /// <summary>Sets the language of the game, as at the start of a build that contains no other.</summary>
    public static void Use(ELangType language) => LangModule.GetAPPLangType((LocalELangLibrary)(1 << (int)language), language);
}
