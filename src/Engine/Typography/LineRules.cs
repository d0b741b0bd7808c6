namespace Zoqa.Engine.Typography;

/// <summary>Where a line may end: after a space or hyphen, and between Chinese signs, but never before a closing mark. And where it had better not.</summary>
static class LineRules
{
    const string Closing = "，。、；：？！）》」』】〉〕”’…—·％,.;:?!)]}%";
    const string Opening = "（《「『【〈〔“‘([{";

    /// <summary>More often than not the next sign belongs to the same word, as many texts show. Chinese has no other sign of words.</summary>
    const string Leading =
        "一两几每第这那哪不没很太最更把被给跟和在从向再也就才还请小今奶什大好客打珍可回明自十出月时吸金起地星全雪正现名坐" +
        "睡半放水灯走发进城做口整派早排真特收东怎听装海喜气路午吃音礼游高已分电招朋跳接知香蜜记完期休送圣风保总所中反关旅" +
        "袜暖泡姜停安桌任马原周之石信认毛首当重山红乖生沙结常学升谢另删白铃底眼笑悄左免服通草粉清叶味";

    /// <summary>More often than not the sign before belongs to the same word.</summary>
    const string Trailing =
        "的了吗呢吧啊呀啦嘛们着过得是子来天有人在下么个到茶面家起儿去头样珠口手心己管币亮见夜次以晚候后边位饼光颗年张行片" +
        "二对件市声想道慢台意西掉乐期别成息直笼球前友条字方事阳欢话圈始果瓜份物铺壶车单队歌经日村干味百图诞务住钱泡加色觉" +
        "巾度雨盏生急些戏首谢为鱼动桃草眼块秋步句袋级枚间信蜂顶远乖站莓铁包底朵衣久算外种悄知轻根号牛园午呜告";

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
    /// How much it disturbs when a line begins with this character: least where readers pause anyway, most within a word. A
    /// line that is twice as long as the others disturbs like 1.
    /// </summary>
    public static float Strain(ReadOnlySpan<char> text, int at)
    {
        var line = text[..at].TrimEnd(' ');
        var isPause = line.IsEmpty || Closing.Contains(line[^1]) && line[^1] is not ('%' or '％' or '·');
        if (line.Length < at)
            return isPause ? 0.1f : 0.25f;
        if (isPause)
            return 0;
        return Leading.Contains(line[^1]) || Trailing.Contains(text[at]) || !IsWide(line[^1]) ? 1.2f : 0.6f;
    }
}
