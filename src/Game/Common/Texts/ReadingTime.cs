namespace Zoqa.Common;

/// <summary>Calculates how long a message should stay visible.</summary>
static class ReadingTime
{
    const float SecondsPerLetter = 0.04f;

    const int LettersPerChineseCharacter = 3;

    /// <summary>Seconds that a player needs to read a text.</summary>
    public static float Of(string text) => text.Sum(static character => character >= '\u2E80' ? LettersPerChineseCharacter : 1) * SecondsPerLetter;
}
