/*
 * Tests the path from XML text to live objects: TemplateReader turns the text into a Template and
 * collects mistakes in Problems, Instantiate builds objects from it, and Clone copies them.
 * Templates can include others, which the reader requests by name through a function given by the
 * test. The tests check sizes, overridden properties, references between objects and the reported
 * lines.
 */
using System.Numerics;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.Templates;

public class TemplateTests
{
    readonly World world = new();

    /// <summary>
    /// Serves only for templates without mistakes, as any problem fails the test. Without an
    /// include function, every included name counts as unknown.
    /// </summary>
    static Template Read(string xml, Func<string, Template?>? include = null)
    {
        var reader = new TemplateReader("test", include ?? (_ => null));
        var template = reader.Read(xml);
        Assert.Empty(reader.Problems);
        return template;
    }

    const string Button = """
        <button name="go" size="300 100">
          <text name="label" anchor="fill" margin="10 0 10 9" value="Go"/>
        </button>
        """;

    [Fact]
    public void Template_creates_objects_with_positions_and_properties()
    {
        var go = Read(Button);
        var panel = Read("""
            <rect name="panel" size="600 400">
              <include template="go" name="close" at="0 -150">
                <set path="label" value="Close" color="#FF0000"/>
              </include>
              <image name="shade" anchor="fill" active="false" color="#3A1030AD" look="grey"/>
            </rect>
            """, path => path == "go" ? go : null).Instantiate();
        world.Step(1 / 60.0);
        var label = panel.FindChild("close/label")!;
        Assert.Equal("Close", label.GetComponent<Text>()!.Value);
        // The margins take 10 + 10 from the width of 300 and 9 from the height of 100.
        Assert.Equal(new Vector2(280, 91), label.RectTransform.Size);
        Assert.Equal(new Vector2(0, -150), panel.FindChild("close")!.RectTransform.AnchoredPosition);
        Assert.False(panel.FindChild("shade")!.ActiveSelf);
        Assert.Same(Look.Grey, panel.FindChild("shade")!.GetComponent<Image>()!.Look);
        Assert.Equal(new Vector2(600, 400), panel.FindChild("shade")!.RectTransform.Size);
        // The changed value belongs to the one include, so the button template itself still
        // creates "Go".
        Assert.Equal("Go", go.Instantiate().FindChild("label")!.GetComponent<Text>()!.Value);
    }

    [Fact]
    public void Equal_parts_refer_to_their_own_objects()
    {
        // The image named bar has no Scrollbar, so the reference to "bar" must pass over it and
        // reach the bar of the page, which has one.
        const string Scroll = """
            <rect name="c">
              <ScrollRect content="content" verticalScrollbar="bar"/>
              <rect name="content"/>
              <image name="bar"/>
            </rect>
            """;
        var scroll = Read(Scroll);
        var page = Read($"""
            <rect name="page">
              <include template="s" name="a"/>
              <include template="s" name="b"/>
              {Scroll}
              <image name="bar"><Scrollbar/></image>
            </rect>
            """, _ => scroll).Instantiate();

        foreach (var name in (string[])["a", "b", "c"])
        {
            var made = page.FindChild(name)!.GetComponent<ScrollRect>()!;
            // All three parts contain an object named content, and each ScrollRect must refer to
            // the one next to it.
            Assert.Same(page.FindChild(name + "/content"), made.Content!.GameObject);
            Assert.Same(page.FindChild("bar"), made.VerticalScrollbar!.GameObject);
        }
    }

    [Fact]
    public void All_mistakes_are_reported_with_their_lines()
    {
        var reader = new TemplateReader("test", _ => null);
        reader.Read("""
            <rect name="panel" size="600 400 3">
              <imgae name="typo"/>
              <text value="x" color="red" look="gray"/>
              <include template="nowhere"/>
              <image><Buton/></image>
            </rect>
            """);
        Assert.Equal([1, 2, 3, 3, 4, 5], reader.Problems.Select(problem => problem.Line));
    }

    [Fact]
    public void Clone_is_equal_but_independent()
    {
        var source = Read(Button).Instantiate();
        // Changed before cloning, so the clone must take over the present state of the objects and
        // not that of the template.
        source.FindChild("label")!.SetActive(false);
        var clone = source.Clone();
        // Changed after cloning, so the clone must keep the old text.
        source.FindChild("label")!.GetComponent<Text>()!.Value = "changed";
        Assert.Equal("Go", clone.FindChild("label")!.GetComponent<Text>()!.Value);
        Assert.False(clone.FindChild("label")!.ActiveSelf);
        Assert.Equal(source.FindChild("label")!.RectTransform.Rect, clone.FindChild("label")!.RectTransform.Rect);
    }
}
