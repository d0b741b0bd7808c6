/*
 * Checks which cells a DynamicList inside a ScrollRect shows, fills, reuses and aligns when it is
 * scrolled, resized or given other entries. The constructor builds the view and binds the provider
 * to the list. Fill then replaces the entries and runs a frame, after which Shown returns the
 * visible indexes. Cell records each filling in Drawn and each creation in Made, which tells
 * reused cells from new ones.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.UI;

public sealed class DynamicListTests : WidgetTest
{
    readonly DynamicListProviderSelection<Entry> provider = new();
    readonly ScrollRect scroll;
    readonly DynamicList list;

    /// <summary>The view shows four columns and three and a half rows.</summary>
    public DynamicListTests()
    {
        scroll = Make("""
            <rect name="view" size="440 350">
              <ScrollRect content="list"/>
              <rect name="list" anchor="fill-top" pivot="0.5 1">
                <DynamicList prefabItem="cell" spacingSize="10 0"/>
                <rect name="cell" size="100 100"><UIOutlet/></rect>
              </rect>
            </rect>
            """).GetComponent<ScrollRect>()!;
        list = scroll.GameObject.GetComponentInChildren<DynamicList>()!;
        list.InitRendererList<Cell>(provider);
        // Drawn and Made are static and would otherwise carry over from the test before.
        Cell.Drawn.Clear();
        Cell.Made = 0;
    }

    [Fact]
    public void Cells_follow_every_kind_of_scrolling()
    {
        Fill(10_000);
        // Four columns take 4 * 100 + 3 * 10 = 430 of the 440, and the half row counts as a whole
        // one: 4 * 4 = 16 cells.
        Assert.Equal(Enumerable.Range(0, 16), Shown());
        var made = Cell.Made;

        Cell.Drawn.Clear();
        // Moves the list by exactly one row: cells 0 to 3 leave, and only the four that enter may
        // be filled.
        list.GameObject.RectTransform.AnchoredPosition += new System.Numerics.Vector2(0, 100);
        RunFrames(1);
        Assert.Equal([16, 17, 18, 19], Cell.Drawn);
        Assert.Equal(Enumerable.Range(4, 16), Shown());

        // Position 0 is the lower end, so the last four rows show the entries 9984 to 9999.
        scroll.ScrollVertically(0);
        RunFrames(1);
        Assert.Equal(Enumerable.Range(9_984, 16), Shown());

        provider.CenteredWithIndex(5_000, 0.5f);
        RunFrames(40);
        var cell = list.GetItem(5_000)!;
        Assert.Equal(0, scroll.Transform.InverseTransformPoint(cell.transform.Position).Y, 0.5f);
        // Neither the jump to the end nor the animated scrolling may create cells beyond those of
        // the first filling.
        Assert.Equal(made, Cell.Made);
    }

    [Fact]
    public void Scrolling_allocates_nothing()
    {
        Fill(10_000);
        // Scrolls once before measuring, so that allocations which happen only the first time are
        // not counted.
        scroll.Velocity = new(0, 3000);
        RunFrames(200);
        Cell.Drawn.Clear();
        var tree = World.Current.HierarchyVersion;
        Assert.Equal(0, Allocated.By(() =>
        {
            scroll.Velocity = new(0, 3000);
            RunFrames(60);
        }));
        // An unchanged version means that cells are reused without changing the object tree.
        Assert.Equal(tree, World.Current.HierarchyVersion);
        // Without this check the test would also pass if the list had not moved at all.
        Assert.NotEmpty(Cell.Drawn);
    }

    [Fact]
    public void Cells_fill_the_view_after_each_change_of_size()
    {
        Fill(100);
        Fill(0);
        Assert.Empty(Shown());
        // An empty list reports -1 for both ends of the visible range, since 0 would name an
        // entry.
        Assert.Equal((-1, -1), (list.ShowMinIdx, list.ShowMaxIdx));
        Assert.DoesNotContain(Children(), child => child.ActiveSelf);

        Fill(2);
        // Two entries fill one row of 100, less than the height of 350, so there is nothing to
        // scroll.
        Assert.False(scroll.Vertical);
        Fill(100);
        Assert.Equal(16, Shown().Count);
        Assert.True(scroll.Vertical);

        scroll.GameObject.RectTransform.SetSize(new(550, 650));
        RunFrames(1);
        // Five columns take 5 * 100 + 4 * 10 = 540 of the 550, and 650 shows six and a half rows,
        // which count as seven: 5 * 7 = 35.
        Assert.Equal(35, Shown().Count);
    }

    [Fact]
    public void List_on_a_closed_page_can_be_scrolled()
    {
        var page = Make("""
            <rect size="440 350" active="false">
              <ScrollRect content="list"/>
              <rect name="list" anchor="fill-top" pivot="0.5 1">
                <DynamicList prefabItem="cell"/>
                <rect name="cell" size="100 100"><UIOutlet/></rect>
              </rect>
            </rect>
            """);
        page.GetComponentInChildren<DynamicList>(includeInactive: true)!.InitRendererList<Cell>(provider);
        Fill(100);
        // The page is still inactive, so the position has to be kept until it opens and the first
        // frame draws the cells.
        provider.CenteredWithIndex(50);
        page.SetActive(true);
        RunFrames(1);
        Assert.Contains(50, Shown());
        Assert.False(page.GetComponent<ScrollRect>()!.Horizontal);
    }

    [Fact]
    public void Appended_entries_do_not_refill_visible_cells()
    {
        Fill(6);
        Cell.Drawn.Clear();
        provider.datas.Add(new());
        provider.UpdateListIncrement();
        RunFrames(1);
        // The new entry falls into the second row, which is already in view, so it is the only one
        // to fill.
        Assert.Equal([6], Cell.Drawn);
    }

    [Fact]
    public void Cells_are_reused_after_Dispose()
    {
        Fill(20);
        var made = Cell.Made;
        // Dispose hides the cells but must keep them for the next filling, since Made may not
        // grow.
        list.Dispose();
        RunFrames(1);
        Assert.DoesNotContain(Children(), child => child.ActiveSelf);

        Fill(20);
        Assert.Equal(16, Shown().Count);
        Assert.Equal(made, Cell.Made);

        // Disposes of a single cell that is in view; the list has to fill the gap within two
        // frames and without an error.
        list.GetItem(3)!.Dispose();
        RunFrames(2);
        Assert.Equal(16, Shown().Count);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Three cells with two gaps are 320 wide, which leaves 120 of the 440, so centering starts
    /// them at 60. Five cells need two rows and start at 0 on the left.
    /// </summary>
    [Theory]
    [InlineData("Middle", 3, 60, 0)]
    [InlineData("Left", 5, 0, 0)]
    public void Cells_are_aligned_within_the_list(string alignment, int count, float x, int index)
    {
        list.m_ColumnAlignment = Enum.Parse<DynamicList.ColumnAlignment>(alignment);
        list.SpaceList = [30, 5];
        Fill(count);
        var corner = list.GetItem(index)!.rectTransform;
        // Position plus Rect.Min is the lower left corner whatever the pivot: 30 of space above
        // and 100 of cell height below the upper edge.
        Assert.Equal(new(x, -30 - 100), corner.AnchoredPosition + corner.Rect.Min);
        // The height is the space above, the rows and the space below: 30 + 100 + 5 = 135, or 235
        // with two rows.
        Assert.Equal(count > 4 ? 235 : 135, list.GameObject.RectTransform.Size.Y);
    }

    [Fact]
    public void Only_one_entry_is_selected_even_outside_the_view()
    {
        Fill(100);
        provider.SetSelect(2);
        // Entry 90 has no cell in view yet, but selecting it must still clear entry 2 and its
        // visible cell.
        provider.SetSelect(90);
        Assert.Equal([90], Selected());
        Assert.False(((Cell)list.GetItem(2)!).IsSelected);

        provider.CenteredWithIndex(90);
        RunFrames(1);
        // This cell is filled only after the selection was made, so the list has to call OnSelect
        // on it once OnRenderer has run.
        Assert.True(((Cell)list.GetItem(90)!).IsSelected);
        provider.KillSelect();
        Assert.Empty(Selected());
        Assert.False(((Cell)list.GetItem(90)!).IsSelected);
    }

    void Fill(int count)
    {
        provider.datas.Clear();
        provider.datas.AddRange(Enumerable.Range(0, count).Select(_ => new Entry()));
        provider.UpdateList();
        RunFrames(1);
    }

    List<int> Shown()
    {
        var cells = new List<BaseItem>();
        provider.GetVisibleItems(cells);
        Assert.All(cells, cell => Assert.True(cell.gameObject.ActiveInHierarchy));
        return [.. cells.Cast<Cell>().Select(cell => cell.Index)];
    }

    /// <summary>
    /// Asks the entries and not the cells, so that a selection outside the view counts too.
    /// </summary>
    List<int> Selected() => [.. Enumerable.Range(0, provider.datas.Count).Where(i => provider.datas[i].Selected)];

    IEnumerable<GameObject> Children() => Enumerable.Range(0, list.Transform.ChildCount).Select(i => list.Transform.GetChild(i).GameObject);

    sealed class Entry : ISelectData
    {
        public bool Selected { get; set; }
    }

    sealed class Cell : DynamicBaseItem, IDynamicRenderSelect
    {
        public static readonly List<int> Drawn = [];
        public static int Made;

        public int Index { get; private set; }
        public bool IsSelected { get; private set; }

        public override void OnCreate(IDynamicListProvider provider) => Made++;

        /// <summary>
        /// Clears IsSelected because a reused cell may still carry the state of its previous entry.
        /// </summary>
        public override void OnRenderer(int index)
        {
            Drawn.Add(index);
            (Index, IsSelected) = (index, false);
        }

        public void OnSelect() => IsSelected = true;

        public void OnDeSelect() => IsSelected = false;
    }
}
