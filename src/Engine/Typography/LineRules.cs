namespace Zoqa.Engine.Typography;

/// <summary>Tells where lines may end, and how good each place is for that.</summary>
static class LineRules
{
    const string Closing = "，。、；：？！）》」』】〉〕”’…—·％,.;:?!)]}%";
    const string Opening = "（《「『【〈〔“‘([{";

    /// <summary>
    /// Chinese characters that usually form a word with the next one. Chinese has no spaces between words, so this list was made
    /// from many texts.
    /// </summary>
    const string Leading =
        "一两几每第这那哪不没很太最更把被给跟和在从向再也就才还请小奶什大客打珍可回明自十月时吸起地星全雪正现名坐" +
        "睡放水灯走发进城做整派早真特收东怎听装海喜气午吃音礼游高已分电招朋跳接知香蜜记完期休圣风保总所反关袜暖姜" +
        "停安桌任马原周之石认毛首当重红乖生沙结常学升谢另删白铃底眼笑悄左免服粉清味四托二嘴围存务聊鼓蛋告照幽诞配" +
        "嘀拍身滚危房旋跃命";

    /// <summary>Chinese characters that usually form a word with the one before.</summary>
    const string Trailing =
        "的了吗呢吧啊呀啦嘛们着过得是子天下么个到面家儿头样珠口手心己管币亮见夜次以晚候边位饼光颗年张行片二对件市" +
        "道慢台意西掉乐期别成息笼球前友条字方事阳欢话圈始果瓜份物铺壶车单队歌经日村干味百图诞务住钱泡加色觉巾度雨" +
        "盏生急些戏首谢为鱼动眼块步句袋级间蜂顶远乖站铁包底朵衣久算外种悄轻根号午告上门满溜花乎渴键钮表闪叶盖安容" +
        "港业户";

    /// <summary>Punctuation that is narrow and low in Latin texts, but wide and centred in Chinese ones.</summary>
    const string Shared = "“”‘’…—·";

    /// <summary>A character that only Chinese fonts have. They draw the shared punctuation as Chinese texts need it.</summary>
    public const char WideSample = '的';

    /// <summary>Whether a character is as wide as high, as in Chinese, and needs no space around it.</summary>
    public static bool IsWide(char character) => character is >= '\u2E80' and not Markup.BoxCharacter;

    /// <summary>Whether a punctuation mark looks different in Latin and Chinese texts.</summary>
    public static bool IsShared(char character) => Shared.Contains(character);

    /// <summary>Whether a character is a comma, full stop, colon or the like.</summary>
    public static bool IsPause(char character) => "，。、；：,.;:".Contains(character);

    /// <summary>Whether a line may end between two characters: after a space or hyphen, or between Chinese ones.</summary>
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
    /// Cost of a line break before a character: 0 where readers pause anyway, highest within a word. For comparison, a line that
    /// is twice as long as the average costs 1.
    /// </summary>
    public static float BreakCost(ReadOnlySpan<char> text, int at)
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
