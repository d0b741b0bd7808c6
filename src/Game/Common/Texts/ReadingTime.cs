namespace Zoqa.Common;

/// <summary>How long a line that goes by itself is read.</summary>
static class ReadingTime
{
    const float PerLetter = 0.04f;

    /// <summary>A Chinese sign says as much as so many letters.</summary>
    const int LettersOfSign = 3;

    /// <summary>In seconds.</summary>
    public static float Of(string text) => text.Sum(static character => character >= '\u2E80' ? LettersOfSign : 1) * PerLetter;
}
