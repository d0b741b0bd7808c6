/*
 * Checks dragging, flinging, wheel scrolling and the scrollbar of a ScrollRect through simulated
 * input and real frames. The test framework builds a new instance for each test, so each starts
 * from the constructor's vertical list: a view 1000 high over 30 rows of 100. Tests feed input or
 * set a velocity, run frames so that layout and motion take effect, then read the content's
 * position. Settle is the common way to wait for motion to end.
 */
using System.Numerics;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.UI;

public class ScrollTests : CanvasTest
{
    readonly ScrollRect list;
    readonly RectTransform content;

    public ScrollTests()
    {
        list = Make<ScrollRect>("list", Screen, default, 600, 1000);
        list.GameObject.AddComponent<RectMask>();
        list.Horizontal = false;
        // The content hangs from the list's top edge by anchors and pivot, so AnchoredPosition.Y
        // is the distance scrolled: 0 at the top and 30 * 100 - 1000 = 2000 at the bottom.
        content = Make<VerticalLayoutGroup>("content", list.GameObject.RectTransform).RectTransform;
        (content.AnchorMin, content.AnchorMax, content.Pivot, content.SizeDelta) = (new(0, 1), new(1, 1), new(0.5f, 1), new(0, 0));
        content.AnchoredPosition = default;
        // SizeDelta gives the content no height of its own; the fitter takes it from the rows, so
        // hiding or removing rows changes the scroll range.
        content.GameObject.AddComponent<ContentSizeFitter>().FitHeight = true;
        list.Content = content;
        Fill(30);
    }

    void Fill(int rows)
    {
        for (var i = 0; i < rows; i++)
            Widget<Button>($"row {i}", content, default, 600, 100);
    }

    /// <summary>
    /// Runs frames until one passes with neither movement nor velocity left, and returns its index.
    /// Both are checked because a list can stand still for a frame while it still has speed. After
    /// 600 restless frames it returns int.MaxValue, so that upper bounds such as Settle() &lt; 300
    /// fail.
    /// </summary>
    int Settle()
    {
        for (var frame = 0; frame < 600; frame++)
        {
            var before = content.AnchoredPosition;
            RunFrames();
            if (content.AnchoredPosition == before && list.Velocity == default)
                return frame;
        }
        return int.MaxValue;
    }

    [Fact]
    public void List_continues_to_scroll_after_its_release()
    {
        var taps = 0;
        // Row 5 spans y 0 to -100 before scrolling, so the drag starts at its lower edge; the
        // count shows that dragging a row is not taken for a tap on it.
        content.GetChild(5).GameObject.GetComponent<Button>()!.Clicked += () => taps++;
        RunFrames();
        Drag(new(0, -100), new(0, 400), 5);
        Release(new(0, 400));
        var after = content.AnchoredPosition.Y;
        RunFrames(5);
        Assert.True(content.AnchoredPosition.Y > after + 50);
        Assert.True(Settle() < 300);
        Assert.InRange(content.AnchoredPosition.Y, 600, 2000);
        Assert.Equal(0, taps);

        // Fast enough to overshoot: the content must pass 2000 first and then be pulled back to
        // exactly the end, where the normalized position is 0.
        list.Velocity = new(0, 9000);
        RunFrames(20);
        Assert.True(content.AnchoredPosition.Y > 2000);
        Assert.True(Settle() < 120);
        Assert.Equal(2000, content.AnchoredPosition.Y, 0.1f);
        Assert.Equal(0, list.NormalizedPosition.Y, 0.001f);
    }

    [Fact]
    public void List_can_be_dragged_where_it_has_no_entry()
    {
        // DestroyNow removes the child at once, which lowers ChildCount and lets the loop end.
        while (content.ChildCount > 0)
            content.GetChild(0).GameObject.DestroyNow();
        // The gap keeps the content 3000 high, so there is a range to scroll but no button under
        // the finger.
        Make<LayoutElement>("gap", content, default, 600, 3000);
        RunFrames();
        Drag(new(0, 0), new(0, 300));
        Assert.InRange(content.AnchoredPosition.Y, 200, 300);
    }

    [Fact]
    public void Elastic_list_resists_being_dragged_beyond_its_edge()
    {
        RunFrames();
        Drag(new(0, 0), new(0, -400));
        // The finger goes 400 past the top edge, but the content may follow by 300 at most.
        Assert.InRange(content.AnchoredPosition.Y, -300, -100);
        Release(new(0, -400));
        Settle();
        Assert.Equal(0, content.AnchoredPosition.Y, 0.1f);
        list.Movement = ScrollMovement.Clamped;
        Drag(new(0, 0), new(0, -400));
        Assert.Equal(0, content.AnchoredPosition.Y, 0.1f);
    }

    [Fact]
    public void ValueChanged_is_raised_in_the_same_frame()
    {
        var heard = new List<float>();
        RunFrames();
        // Subscribed after the first frame, so that the initial layout cannot add to the single
        // expected call.
        list.ValueChanged += position => heard.Add(position.Y);
        list.ScrollVertically(0.5f);
        RunFrames();
        Assert.Equal(0.5f, Assert.Single(heard), 0.001f);
        Assert.Equal(1000, content.AnchoredPosition.Y, 0.01f);
        // The pointer has to be over the list for the wheel to reach it.
        Input.Move(0, Pixel(0, 0));
        Input.Scroll(new(0, -1));
        Settle();
        Assert.Equal(1000 + ScrollRect.WheelStep, content.AnchoredPosition.Y, 0.1f);

        // Five rows remain, 500 high in a view of 1000. Nothing is left to scroll, so the position
        // returns to 0 and the normalized position counts as 1, the top.
        for (var i = 0; i < 25; i++)
            content.GetChild(i).GameObject.SetActive(false);
        RunFrames();
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);
        Assert.Equal(1, list.NormalizedPosition.Y);
    }

    [Fact]
    public void Scrollbar_shows_and_moves_the_visible_part()
    {
        var bar = Widget<Scrollbar>("bar", Screen, new(400, 0), 40, 1000);
        bar.Direction = Direction.BottomToTop;
        var handle = Make<Image>("handle", bar.GameObject.RectTransform, default, 40, 0).RectTransform;
        bar.Handle = handle;
        list.VerticalScrollbar = bar;
        RunFrames(2);
        // A third of the content is visible, so the handle takes a third of the bar. It can then
        // travel 1000 - 333.3 = 666.7, and dragging it down by 333.3 is half of that, which puts
        // the content at 1000 of 2000.
        Assert.Equal(1000 / 3f, handle.Size.Y, 0.1f);
        Assert.Equal(1, bar.Value);
        Drag(new(400, 400), new(400, 400 - 1000 / 3f));
        RunFrames();
        Assert.Equal(1000, content.AnchoredPosition.Y, 1);
    }

    [Fact]
    public void Scrolling_allocates_nothing()
    {
        RunFrames(2);
        // A first run outside the measurement takes the one-time allocations of first use.
        Scroll();
        Assert.Equal(0, Allocated.By(Scroll));

        void Scroll()
        {
            list.Velocity = new(0, 1000);
            RunFrames(20);
        }
    }
}
