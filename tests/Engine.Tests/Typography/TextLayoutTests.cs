using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Typography;

namespace Zoqa.Engine.Tests.Typography;

public class TextLayoutTests
{
    const float Size = 20;

    public TextLayoutTests() => BoxFonts.Define();

    /// <param name="letters">The width of the frame, in Latin letters.</param>
    static TextLayout Layout(string text, float letters = 0, float lines = 0) => new()
    {
        Font = BoxFonts.Name, FontSize = Size, Text = text,
        Frame = new(0, 0, letters * Size / 2, lines * Size * TextLayout.LineHeight),
    };

    /// <summary>Returns the visible characters, with '|' between the lines.</summary>
    static string Lines(TextLayout layout, string characters) => string.Join('|', Enumerable.Range(0, layout.CharacterCount)
        .Where(i => layout.BoxOf(i).Width > 0)
        .GroupBy(i => MathF.Round(layout.BoxOf(i).Center.Y))
        .Select(line => string.Concat(line.Select(i => characters[i])).TrimEnd()));

    [Theory]
    [InlineData("one two three", 7, "one two|three")]
    [InlineData("one two three", 8, "one two|three")]
    [InlineData("unbreakable", 4, "unbr|eaka|ble")]
    [InlineData("Mid-Autumn -5", 5, "Mid-|Autum|n -5")]
    [InlineData("one\r\ntwo", 9, "one|two")]
    [InlineData("珍珠奶茶，好喝", 8, "珍珠奶|茶，好喝")]
    [InlineData("珍珠（奶茶）", 6, "珍珠|（奶|茶）")]
    [InlineData("买30张卡", 6, "买|30张卡")]
    [InlineData("来，使劲摇杯子", 12, "来，|使劲摇杯子")]
    [InlineData("the last word alone", 14, "the last|word alone")]
    [InlineData("No name, no address", 14, "No name,|no address")]
    public void Lines_are_broken_at_suitable_places(string text, float letters, string expected) =>
        Assert.Equal(expected, Lines(Layout(text, letters), text.Replace("\r", "")));

    [Theory]
    [InlineData("<b>a<i>b</i></b>", 1)]
    [InlineData("<color=#FF0000>a</color><#00FF00>b", 1)]
    [InlineData("<size=200%>a</size>", 1)]
    [InlineData("<size=40>a</size>", 1)]
    [InlineData("<size=0%>abc</size>d", 0.5f)]
    [InlineData("<quad width=3 height=1/>", 3)]
    [InlineData("<quad size=40 width=0.5 height=0.5/>", 1)]
    [InlineData("<quad img=coin size=20 width=0.5 height=0.5/>", 2)]
    [InlineData("<sprite name=\"coin\">", 2.08f)]
    [InlineData("<sprite name=\"nobody\">", 11)]
    [InlineData("</b>a<c>", 4)]
    [InlineData("1 < 2 <color=mud>", 8.5f)]
    [InlineData("<font=Nowhere>", 7)]
    [InlineData("<font=" + BoxFonts.Name + ">a</font>", 0.5f)]
    [InlineData("<>", 1)]
    public void Valid_tags_are_applied_and_others_remain_as_text(string text, float width)
    {
        var coin = new Sprite(new Texture("coin", 40, 20, () => throw new InvalidOperationException()));
        TextLayout.FindSprite = name => name == "coin" ? coin : null;
        Assert.Equal(width * Size, Layout(text).PreferredWidth, 0.01f);
    }

    [Fact]
    public void Missing_font_is_logged_once_and_replaced()
    {
        var errors = Log.ErrorCount;
        foreach (var value in (string[])["a", "b"])
        {
            var text = Layout(value);
            text.Font = "Nowhere";
            Assert.True(text.PreferredWidth > 0);
        }
        Assert.Equal(errors + 1, Log.ErrorCount);
    }

    [Fact]
    public void Text_fits_its_preferred_width()
    {
        var text = Layout("one two 珍珠 three");
        text.Frame = new(0, 0, text.PreferredWidth, 0);
        Assert.Equal(Size * TextLayout.LineHeight, text.PreferredHeight, 0.01f);
    }

    [Theory]
    [InlineData(Overflow.Wrap, "one|two|three|four")]
    [InlineData(Overflow.Overflow, "one two three four")]
    [InlineData(Overflow.Truncate, "one|two")]
    [InlineData(Overflow.Ellipsis, "one|two t")]
    public void Overflow_wraps_or_cuts_long_texts(Overflow overflow, string expected)
    {
        var text = Layout("one two three four", 6, 2);
        text.Overflow = overflow;
        Assert.Equal(expected, Lines(text, text.Text));
    }

    [Fact]
    public void Best_fit_uses_the_largest_size_without_broken_words()
    {
        var text = Layout("three words", 5, 3);
        (text.BestFit, text.MinSize, text.MaxSize) = (true, 10, 60);
        Assert.Equal("three|words", Lines(text, text.Text));
        Assert.Equal(Size / 2, text.BoxOf(0).Width, 0.01f);
        text.Text = "three long words";
        text.Frame = text.Frame with { Height = 2.2f * Size };
        Assert.InRange(text.BoxOf(0).Width, 6, Size / 2 - 0.5f);
    }

    [Theory]
    [InlineData("see <link=\"shop\">the shop</link> now")]
    [InlineData("see <a href=shop>the shop</a> now")]
    public void Link_can_be_tapped_on_each_of_its_lines(string written)
    {
        var text = Layout(written, 7, 3);
        Assert.Equal(["shop", "shop"], text.LinkBoxes().Select(box => box.Link));
        Assert.All(text.LinkBoxes(), box => Assert.Equal("shop", text.LinkAt(box.Area.Center)));
        Assert.Null(text.LinkAt(text.BoxOf(0).Center));
    }

    [Fact]
    public void Letters_are_placed_by_the_alignment()
    {
        var text = Layout("ab", 10, 3);
        Assert.Equal(text.Frame.Center.X, text.BoxOf(1).X, 0.01f);
        Assert.Equal(text.Frame.Center.Y, text.BoxOf(0).Center.Y, 0.01f);
        (text.Align, text.VerticalAlign) = (HorizontalAlign.Right, VerticalAlign.Top);
        Assert.Equal(text.Frame.Max, text.BoxOf(1).Max, (a, b) => Vector2.Distance(a, b) < 0.01f);
    }
}
