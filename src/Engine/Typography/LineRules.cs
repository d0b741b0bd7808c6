namespace Zoqa.Engine.Typography;

/// <summary>Where a line may end: after a space or hyphen, and between Chinese signs, but never before a closing mark.</summary>
static class LineRules
{
    const string Closing = "，。、；：？！）》」』】〉〕”’…—·％,.;:?!)]}%";
    const string Opening = "（《「『【〈〔“‘([{";

    /// <summary>Signs that fill a square and need no space between them.</summary>
    public static bool IsWide(char character) => character is >= '\u2E80' and not Markup.BoxCharacter;

    public static bool MayBreak(char before, char after)
    {
        if (after == ' ')
            return false;
        if (before == ' ')
            return true;
        if (before == '-')
            return char.IsLetter(after);
        return (IsWide(before) || IsWide(after)) && !Closing.Contains(after) && !Opening.Contains(before);
    }
}
