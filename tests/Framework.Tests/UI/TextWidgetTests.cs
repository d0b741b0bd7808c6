/*
 * Checks three text related widgets: a typewriter effect, blanks within a text, and a language
 * dependent layout. The first two run frames and then read the state of the text or its blanks.
 * The last one prepares clips and the language beforehand, because the rule is applied when the
 * view is created.
 */
using System.Text;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.UI;

public sealed class TextWidgetTests : WidgetTest
{
    [Fact]
    public void Letters_appear_one_by_one_without_counting_tags()
    {
        var pen = Make("""<text><MeshTypeWriteEffect/></text>""").GetComponent<MeshTypeWriteEffect>()!;
        var (text, ends) = (pen.GetComponent<Text>()!, 0);
        pen.onFinished += () => ends++;
        // The tags do not count, so there are three letters, of which two are visible after 15
        // frames.
        pen.DoText("<b>ab</b>c", 10);
        RunFrames(15);
        Assert.Equal((2, 0, false), (text.VisibleCharacters, ends, pen.isComplete));
        RunFrames(10);
        // A finished text has no limit, which is expressed as -1.
        Assert.Equal((-1, 1, true), (text.VisibleCharacters, ends, pen.isComplete));

        pen.DoText("A much longer text", 10);
        // Ends the effect early. The callback still runs, and just once, so the count goes from 1
        // to 2.
        pen.QuickShow();
        RunFrames(3);
        Assert.Equal((-1, 2, false), (text.VisibleCharacters, ends, pen.IsPlaying));
    }

    [Fact]
    public void Blanks_take_up_space_and_can_contain_answers()
    {
        var text = Make("""
            <rect size="600 100"><AnswerText fontSize="40" underlineWidth="3" blank="blank"/><rect name="blank"><image/><text/></rect></rect>
            """).GetComponent<AnswerText>()!;
        text.Value = text.GetUnderLineStr() + text.GetUnderLineStr();
        text.GetUnderLineText(1)!.Value = "tea";
        var (first, second) = (text.GetUnderLineText(0)!.Transform.Parent!, text.GetUnderLineText(1)!.Transform.Parent!);
        // A blank is 3 * 40 = 120 wide, underlineWidth times fontSize, and as high as the font.
        // The second starts where the first ends.
        Assert.Equal((new(120, 40), 120), (((RectTransform)first).Size, second.LocalPosition.X - first.LocalPosition.X));
        Assert.Null(text.GetUnderLineText(2));

        text.Value = "no blanks";
        // Unused blanks are hidden by the next frame, not by the assignment.
        RunFrames(1);
        Assert.False(first.GameObject.ActiveSelf);
    }

    [Theory]
    [InlineData("JA: b; EN, Fr: a; EN: b", 300)]
    [InlineData("JA, KO: a", 100)]
    public void Layout_for_the_language_is_applied_at_the_start(string rule, float width)
    {
        // Clip a makes the child 300 wide and clip b 500, so the width tells which clip was
        // applied.
        foreach (var (name, size) in new[] { ("a", 300), ("b", 500) })
            AddBundle(AssetPath.Clip(name), [], ("clip", name, Encoding.UTF8.GetBytes($"""<clip><part path="child" size="0: {size} 20"/></clip>""")));
        StartFramework();
        UserDataPrefs.Reset();
        // Must come before Make, which applies the rule.
        TestLanguage.Use(ELangType.EN);
        var screen = Make($"""<rect><Animation clips="a b" playOnEnable="false"/><UIAdjuster rule="{rule}"/><rect name="child"/></rect>""");
        // The first matching entry wins: EN finds a before b and gives 300. Without a match the
        // child keeps its width of 100.
        Assert.Equal(width, ((RectTransform)screen.Transform.GetChild(0)).Size.X);
    }
}
