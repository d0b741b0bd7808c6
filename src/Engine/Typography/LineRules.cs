namespace Zoqa.Engine.Typography;

/// <summary>Where a line may end: after a space or hyphen, and between Chinese signs, but never before a closing mark. And where it had better not.</summary>
static class LineRules
{
    const string Closing = "，。、；：？！）》」』】〉〕”’…—·％,.;:?!)]}%";
    const string Opening = "（《「『【〈〔“‘([{";

    /// <summary>They rarely end a word, or want the next one beside them.</summary>
    const string Leading = "一二两三四五六七八九十几每第这那哪不没很太最更真把被给跟和在从向再也都就才还请别又想要会能可什怎我你他她它";

    /// <summary>They rarely begin a word.</summary>
    const string Trailing = "的了吗呢吧啊呀啦嘛哦么们着子儿里上下边面得过个张杯枚位份只款种次组级关座摞叠颗间家点些样人气";

    /// <summary>Latin texts write them narrow and low, Chinese ones wide and in the middle.</summary>
    const string Shared = "“”‘’…—·";

    /// <summary>A font that has it draws the shared signs as Chinese texts want them.</summary>
    public const char WideSample = '的';

    /// <summary>Signs that fill a square and need no space between them.</summary>
    public static bool IsWide(char character) => character is >= '\u2E80' and not Markup.BoxCharacter;

    /// <summary>Whether the text around it decides how it looks.</summary>
    public static bool IsShared(char character) => Shared.Contains(character);

    public static bool IsPause(char character) => "，。、；：,.;:".Contains(character);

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

    /// <summary>
    /// How much a line's end disturbs between these two: least where readers pause anyway, most within a word. A line that
    /// is twice as long as the others disturbs like 1.
    /// </summary>
    public static float Strain(char before, char after)
    {
        if (Closing.Contains(before))
            return 0;
        if (before == ' ')
            return 0.25f;
        return Leading.Contains(before) || Trailing.Contains(after) || !IsWide(before) ? 1.2f : 0.6f;
    }
}
