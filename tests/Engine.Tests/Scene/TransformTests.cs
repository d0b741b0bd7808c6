/*
 * Tests how transforms combine with their parents, how anchored rectangles follow their parent's
 * size, and how objects are found by path, name or tag. Most expected values can be worked out by
 * hand from the few numbers in the test. Positions are compared with a small tolerance, since
 * rotations bring rounding errors.
 */
using System.Numerics;

namespace Zoqa.Engine.Tests.Scene;

public class TransformTests
{
    readonly World world = new();

    static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, got {actual}");

    [Fact]
    public void Changing_the_parent_keeps_the_world_position()
    {
        var shelf = new GameObject("shelf").Transform;
        shelf.LocalPosition = new(10, 0, 0);
        shelf.LocalScale = new(2);
        shelf.LocalEulerAngles = new(0, 0, 90);
        var cup = new GameObject("cup").Transform;
        cup.LocalPosition = new(1, 2, 3);

        cup.SetParent(shelf);
        AssertNear(new(1, 2, 3), cup.Position);
        // The shelf doubles its children, so the cup needs half the scale to keep its size.
        AssertNear(new(0.5f), cup.LocalScale);
        cup.LocalPosition = new(1, 0, 0);
        // The local (1, 0, 0) is doubled to (2, 0, 0), turned by 90 degrees to (0, 2, 0) and moved
        // by (10, 0, 0).
        AssertNear(new(10, 2, 0), cup.Position);

        // With false, the local values stay and the world position changes instead.
        cup.SetParent(null, false);
        AssertNear(new(1, 0, 0), cup.Position);
        Assert.Throws<InvalidOperationException>(() => shelf.SetParent(shelf));
    }

    /// <summary>
    /// A rotation can be written with different angles: 170 degrees about y also has a form with
    /// 180 about x and z. The cases therefore also fix which form comes back.
    /// </summary>
    [Theory]
    [InlineData(30, 0, 0)]
    [InlineData(0, 170, 0)]
    [InlineData(0, 0, -45)]
    [InlineData(20, 30, 40)]
    public void Converting_angles_to_rotations_and_back_changes_nothing(float x, float y, float z) =>
        AssertNear(new(x, y, z), Angles.FromQuaternion(Angles.ToQuaternion(new(x, y, z))));

    [Fact]
    public void Anchored_object_follows_the_size_of_its_parent()
    {
        var panel = GameObject.Rect("panel").RectTransform;
        panel.SizeDelta = new(400, 200);
        var bar = GameObject.Rect("bar", panel).RectTransform;
        bar.AnchorMin = new(0, 1);
        bar.AnchorMax = new(1, 1);
        bar.Pivot = new(0.5f, 1);
        bar.SizeDelta = new(-20, 30);
        bar.AnchoredPosition = new(0, -5);
        // The width is that of the panel plus the size delta, 400 - 20 = 380. The rectangle is
        // relative to the pivot, here the middle of the top edge.
        Assert.Equal(new Rect(-190, -30, 380, 30), bar.Rect);
        AssertNear(new(0, 95, 0), bar.Position);

        panel.SizeDelta = new(600, 300);
        Assert.Equal(580, bar.Size.X);
        // The top edge is now 150 above the centre of the panel, and the bar hangs 5 below it.
        AssertNear(new(0, 145, 0), bar.LocalPosition);

        bar.SetSize(Axis.Horizontal, 100);
        Assert.Equal(100, bar.Size.X);
        bar.LocalPosition = new(10, 0, 0);
        // The anchor lies at (0, 150), so moving the bar to (10, 0) makes its anchored position
        // (10, -150).
        Assert.Equal(new Vector2(10, -150), bar.AnchoredPosition);
        bar.Stretch(10);
        Assert.Equal(new Vector2(580, 280), bar.Size);
    }

    [Fact]
    public void Find_searches_by_path_and_skips_inactive_objects()
    {
        var root = new GameObject("Canvas");
        var close = new GameObject("Close", new GameObject("Panel", root.Transform).Transform);
        close.Tag = "exit";
        Assert.Same(close, GameObject.Find("Canvas/Panel/Close"));
        Assert.Same(close, GameObject.FindWithTag("exit"));
        close.SetActive(false);
        Assert.Null(GameObject.Find("Close"));
        // Unlike the search through the whole world, searches below a given object also find
        // inactive ones.
        Assert.Same(close, root.FindChild("Panel/Close"));
        Assert.Same(close, root.FindDeep("Close"));
        close.Transform.SetParent(root.Transform);
        close.Transform.SetAsFirstSibling();
        Assert.Equal(0, close.Transform.SiblingIndex);
        Assert.Same(world, close.World);
    }
}
