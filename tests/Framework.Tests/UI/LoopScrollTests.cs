/*
 * Checks a scrolling grid that shows many entries with few cells. Cups supplies the numbers from 0
 * as entries, and Cup remembers the number it was given, so a test can tell which entry a cell
 * shows and where. Positions follow from the start position and the intervals set in the
 * constructor.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.UI;

public sealed class LoopScrollTests : WidgetTest
{
    readonly Cups cups;

    public LoopScrollTests()
    {
        var view = Make("""
            <image name="view" size="600 400">
              <ScrollRect content="content"/>
              <rect name="content" anchor="fill-top" pivot="0.5 1"><rect name="cell" anchor="top-left"/></rect>
            </image>
            """);
        cups = view.AddComponent<Cups>();
        // The prefab and the grid values have to be set before List, which builds the cells.
        cups.itemPrefab = view.FindDeep("cell")!.AddComponent<Cup>();
        (cups.startItemPosX, cups.startItemPosY, cups.horizontalInterval, cups.verticalInterval) = (100, -50, 200, 100);
    }

    [Fact]
    public void Cells_follow_scrolling_and_new_entries()
    {
        cups.List(1000);
        Assert.Equal("0 at 100 -50", VisibleCups()[0]);
        // Three cells fit into a row, so 13 is in row 4, column 1: x = 100 + 200 and y = -50 - 4 *
        // 100.
        Assert.Equal("13 at 300 -450", VisibleCups()[13]);

        // Far beyond the end, so the content stops at the bottom, where the normalized position is
        // 0. Entry 999 is in row 333: y = -50 - 33300.
        cups.SetContentPos(50_000);
        RunFrames(1);
        Assert.Equal(0, cups.GetComponent<ScrollRect>()!.NormalizedPosition.Y);
        Assert.Equal("999 at 100 -33350", VisibleCups()[^1]);
        cups.UpdateScrollVertical(1);
        RunFrames(1);
        Assert.Equal("0 at 100 -50", VisibleCups()[0]);

        var reported = 0f;
        cups.VerticalScrollChanged += position => reported = position;
        cups.DisableScroll();
        cups.SetContentPos(50_000);
        // Updates the cells directly, without waiting for a frame. Moving by code still works
        // after DisableScroll.
        cups.OnContentChange();
        Assert.Equal((0, "999 at 100 -33350"), (reported, VisibleCups()[^1]));

        // A shorter list also has to drop surplus cells and return to the top.
        cups.List(2);
        Assert.Equal(["0 at 100 -50", "1 at 300 -50"], VisibleCups());
        cups.OnDispose();
        Assert.Empty(VisibleCups());
    }

    [Theory]
    [InlineData(-300, 4, "Left")]
    [InlineData(300, 4, "Right")]
    [InlineData(300, 30, null)]
    public void Slow_drag_is_no_swipe(float way, int frames, string? direction)
    {
        cups.List(100);
        var swipes = new List<string>();
        cups.DragEvent += side => swipes.Add(side.ToString());
        // The same distance counts as a swipe in 4 frames but not in 30, so speed decides.
        Drag(new(way, 0), frames);
        Assert.Equal(direction == null ? [] : [direction], swipes);
    }

    /// <summary>
    /// Sorted by number, since the order of reused cells in the hierarchy need not follow the
    /// entries.
    /// </summary>
    List<string> VisibleCups() => [.. cups.GameObject.GetComponentsInChildren<Cup>().OrderBy(cup => cup.Number)
        .Select(cup => $"{cup.Number} at {cup.RectTrans.AnchoredPosition.X} {cup.RectTrans.AnchoredPosition.Y}")];
}

public sealed class Cups : LoopScrollBaseView<int>
{
    int count;

    public void List(int count)
    {
        // Must be set before Init, because LoadConfigList creates the entries from it.
        this.count = count;
        Init();
    }

    protected override void LoadConfigList() => allConfigList = [.. Enumerable.Range(0, count)];
}

public sealed class Cup : LoopBaseItem<int>
{
    public int Number { get; private set; }

    public override void Init(int config) => Number = config;
}
