/*
 * Checks the layout components by their results: the size of the box and the edges of its children
 * after a refresh. Refresh calls the method of whichever layout the box carries, and Place turns a
 * child into text, so that a failed case shows readable numbers. Two further tests cover a layout
 * that takes positions from a stored list.
 */
using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.UI;

public sealed class LayoutTests : WidgetTest
{
    /// <summary>
    /// The middle child is inactive and the last one is drawn at half size, as 40 by 30, so a
    /// layout has to deal with both hidden and scaled children.
    /// </summary>
    const string Two = """<rect size="60 40"/><rect size="100 50" active="false"/><rect size="80 60" scale="0.5"/>""";

    /// <summary>
    /// Expected positions of a child are "left..right" and "bottom..top", measured from the lower left corner of its parent.
    /// </summary>
    [Theory]
    [InlineData("""<VerticalLayout_M itemGapH="5" topHaveGap="true" topGap="10" downGap="99"/>""", "300x85", "120..180 35..75", "130..170 0..30")]
    [InlineData("""<VerticalLayout_M itemGapH="5" addToTop="true" downHaveGap="true" downGap="10"/>""",
        "300x85", "120..180 10..50", "130..170 55..85")]
    [InlineData("""<GridLayout_M itemRowNum="1" perItemW="60" perItemH="40" itemGapH="10"/>""", "60x90", "0..60 50..90", "10..50 10..40")]
    [InlineData("""<MidLayoutMono perItemW="50" leftGap="20" rightGap="30"/>""", "300x100", "20..70 30..70", "220..270 35..65")]
    [InlineData("""<MidLayoutMono isContentFix="false" isDymicItemWH="true" horGap="10" leftGap="5"/>""",
        "115x100", "5..65 30..70", "75..115 35..65")]
    [InlineData("""<MidLayoutMono layDir="Ver" isFitItemH="true" verGap="10"/>""", "300x100", "120..180 55..100", "130..170 0..45")]
    [InlineData("""<HorizontalLayout spaceInterval="10" parentSpaceInterval="20" isModifyParentWidth="true" isIgnoreNonActiveChild="true"/>""",
        "130x100", "10..70 30..70", "80..120 35..65")]
    [InlineData("""<AutoGridLayout maxCol="2" horGap="100" verGap="60"/>""", "300x100", "70..130 60..100", "130..170 5..35")]
    public void Layout_places_and_resizes_its_children(string layout, string size, string first, string second)
    {
        var box = Make($"""<rect name="box" size="300 100">{layout}{Two}</rect>""");
        Refresh(box);
        var rect = box.RectTransform;
        // Children 0 and 2 are compared, as 1 is inactive. In the first case the height is 10 + 40
        // + 5 + 30 = 85, and downGap does not count without downHaveGap. AutoGridLayout is the
        // exception that gives the hidden child a cell: the first row has centres 100 and 200, and
        // the last child stands alone at 150, 60 lower.
        Assert.Equal([size, first, second], [$"{rect.Size.X}x{rect.Size.Y}", Place(rect, 0), Place(rect, 2)]);
    }

    [Theory]
    [InlineData("", "100", "20")]
    [InlineData("""isChangeParentSize="true" parentSpaceMaxW="160" """, "160", "80")]
    [InlineData("""isChangeParentSize="true" parentSpaceMaxW="900" """, "180", "100")]
    public void Full_row_makes_one_child_narrower(string growth, string width, string narrowed)
    {
        // The child at adjustIndex gets what the others leave: 100 - 60 - 10 - 10 = 20. A box that
        // may grow to 160 leaves 80. With a limit of 900 the child keeps its 100, and the box
        // stops at 180.
        var box = Make($"""
            <rect name="box" size="100 50"><HorizontalLayout_FitM spaceInterval="10" parentSpaceInterval="10" adjustIndex="1" {growth}/>
              <rect size="60 40"/><rect size="100 40"/></rect>
            """);
        Refresh(box);
        Assert.Equal([width, narrowed], [$"{box.RectTransform.Size.X}", $"{((RectTransform)box.Transform.GetChild(1)).Size.X}"]);
    }

    [Fact]
    public void Children_are_placed_at_positions_from_the_template()
    {
        var box = Make("""<rect><MidLayoutNoSort poses02="-50 0; 50 20"/><rect/><rect/></rect>""");
        // Despite its name this is not random: child 1 gets the second position of the list.
        box.GetComponent<MidLayoutNoSort>()!.RandomSortLayout();
        Assert.Equal(new(50, 20), ((RectTransform)box.Transform.GetChild(1)).AnchoredPosition);
    }

    [Fact]
    public void GetPos_stores_the_positions_of_the_children()
    {
        var box = Make("""<rect><MidLayoutNoSort/><rect at="-70 10"/><rect at="0 0"/><rect at="70 10"/></rect>""");
        // Has to run before the child is moved below, because it stores the positions as they are
        // at this moment.
        box.GetComponent<MidLayoutNoSort>()!.GetPos();
        ((RectTransform)box.Transform.GetChild(2)).AnchoredPosition = default;
        box.GetComponent<MidLayoutNoSort>()!.RandomSortLayout();
        Assert.Equal(new(70, 10), ((RectTransform)box.Transform.GetChild(2)).AnchoredPosition);
    }

    /// <summary>
    /// A layout that the box does not have is null here, and its call is skipped.
    /// </summary>
    static void Refresh(GameObject box)
    {
        box.GetComponent<AutoLayout_M>()?.RefreshChildsLayout();
        box.GetComponent<MidLayoutMono>()?.ResetLayOut();
        box.GetComponent<HorizontalLayout>()?.CenterElement();
        box.GetComponent<AutoGridLayout>()?.RefreshLayout();
    }

    /// <summary>
    /// Describes a child as "left..right bottom..top", with its scale included but not a rotation.
    /// </summary>
    static string Place(RectTransform box, int index)
    {
        var child = (RectTransform)box.GetChild(index);
        var (low, high) = (Corner(child.Rect.Min), Corner(child.Rect.Max));
        return $"{low.X}..{high.X} {low.Y}..{high.Y}";

        Vector2 Corner(Vector2 corner)
        {
            // Corners are relative to the pivot of the child, so they are scaled first and then
            // moved. The corner (40, 30) of the half size child becomes (20, 15) before its
            // position is added.
            var place = new Vector3(corner, 0) * child.LocalScale + child.LocalPosition;
            // Subtracting the lower left corner of the box moves the origin there from its pivot.
            // Rounding hides float errors.
            return new Vector2(MathF.Round(place.X, 2), MathF.Round(place.Y, 2)) - box.Rect.Min;
        }
    }
}
