/*
 * Checks page sliders nested in each other, with a scrolling list on the innermost page. A drag
 * can belong to the list, the inner slider or the outer one, and the tests tell them apart by the
 * visible pages and the list position. The filled list records when the callback of a page runs.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.UI;

public sealed class PageSliderTests : WidgetTest
{
    readonly PageSlider pages;
    readonly RectTransform list;
    readonly List<string> filled = [];

    /// <summary>Creates two pages. The first one contains two inner pages, one of which has a list.</summary>
    public PageSliderTests()
    {
        var book = Make("""
            <image name="book" size="1080 1000"><PageSlider/>
              <image name="first" size="1080 1000"><PageSlider/>
                <image name="cups" size="1080 1000">
                  <ScrollRect content="list" horizontal="false"/><rect name="list" anchor="fill-top" pivot="0.5 1" size="0 5000"/>
                </image>
                <image name="cans" size="1080 1000"/>
              </image>
              <image name="second" size="1080 1000"/>
            </image>
            """);
        (pages, list) = (book.GetComponent<PageSlider>()!, book.FindDeep("list")!.RectTransform);
        var inner = book.FindDeep("first")!.GetComponent<PageSlider>()!;
        // The inner slider is opened first, hence "cups" before "first" in filled. Pages must be
        // added before Open can show one.
        foreach (var (slider, names) in ((PageSlider, string[])[])[(inner, ["cups", "cans"]), (pages, ["first", "second"])])
        {
            foreach (var name in names)
                slider.Add(book.FindDeep(name)!.RectTransform, () => filled.Add(name));
            slider.Open(0);
        }
    }

    [Fact]
    public void Swipe_turns_the_inner_pages_before_the_outer_ones()
    {
        // Mostly vertical, so the list takes the drag and no page turns.
        Drag(new(60, 400));
        Assert.True(list.AnchoredPosition.Y > 0);
        Assert.Equal("cups first", VisiblePages());

        Input.Press(0, Pixel(Vector2.Zero));
        RunFrames(1);
        Input.Move(0, Pixel(new(-300, 60)));
        RunFrames(1);
        // Checked before the release: the page follows the finger sideways by exactly 300 and
        // ignores the 60 upwards.
        Assert.Equal(-300, list.GameObject.GetComponentInParent<ScrollRect>()!.GameObject.RectTransform.AnchoredPosition.X, 1);
        Input.Release(0, Pixel(new(-300, 60)));
        RunFrames(60);
        Assert.Equal("cans first", VisiblePages());

        // The inner slider is already on its last page, so the same swipe now turns the outer one.
        Drag(new(-300, 0));
        RunFrames(60);
        Assert.Equal(("second", 1), (VisiblePages(), pages.Page));
        Drag(new(300, 0));
        RunFrames(60);
        // The inner slider kept its page while it was hidden.
        Assert.Equal("cans first", VisiblePages());
        // Returning to a page does not run its callback again.
        Assert.Equal(["cups", "first", "cans", "second"], filled);
    }

    static string VisiblePages()
    {
        string[] all = ["cups", "cans", "first", "second"];
        // Pages inside a hidden page are not active in the hierarchy, so "cans" disappears
        // together with "first".
        return string.Join(' ', all.Where(static page => GameObject.Find(page) is { ActiveInHierarchy: true }));
    }
}
