using System.Numerics;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.UI;

public class LayoutTests : CanvasTest
{
    /// <summary>Behaves like a text with several lines: the wider it is, the less height it needs.</summary>
    sealed class Paragraph : Component, ILayoutElement
    {
        float area;

        public float Area
        {
            get => area;
            set
            {
                area = value;
                Layout.Changed(this);
            }
        }

        public float PreferredWidth => area / 10;

        public float PreferredHeight => area / GameObject.RectTransform.Size.X;
    }

    [Fact]
    public void Growing_text_moves_the_next_object_in_the_same_frame()
    {
        var list = Make<VerticalLayoutGroup>("list", Screen, default, 400);
        (list.Padding, list.Spacing, list.ControlWidth, list.ExpandWidth) = (new(10, 20, 10, 30), 5, true, true);
        list.GameObject.AddComponent<ContentSizeFitter>().FitHeight = true;
        var message = Make<Paragraph>("message", list.RectTransform);
        message.GameObject.AddComponent<ContentSizeFitter>().FitHeight = true;
        message.Area = 380 * 50;
        var button = Make<Image>("button", list.RectTransform, default, 200, 80);
        RunFrames();
        Assert.Equal(new Vector2(400, 30 + 50 + 5 + 80 + 20), list.RectTransform.Size);
        Assert.Equal(new Vector2(380, 50), message.GameObject.RectTransform.Size);
        var top = list.RectTransform.Rect.Top;
        Assert.Equal(top - 30 - 50 - 5 - 40, button.RectTransform.LocalPosition.Y, 0.01f);

        message.Area = 380 * 90;
        RunFrames();
        Assert.Equal(30 + 90 + 5 + 80 + 20, list.RectTransform.Size.Y);
        message.GameObject.SetActive(false);
        RunFrames();
        Assert.Equal(30 + 80 + 20, list.RectTransform.Size.Y);
        button.RectTransform.SizeDelta = new(200, 100);
        RunFrames();
        Assert.Equal(30 + 100 + 20, list.RectTransform.Size.Y);
    }

    [Fact]
    public void Rebuild_updates_sizes_immediately()
    {
        var row = Make<HorizontalLayoutGroup>("row", Screen, default, 0, 50);
        row.GameObject.AddComponent<ContentSizeFitter>().FitWidth = true;
        for (var i = 0; i < 3; i++)
            Make<Image>("cup", row.RectTransform, default, 60, 50);
        Layout.Rebuild(row.RectTransform.GetChild(2).GameObject.RectTransform);
        Assert.Equal(180, row.RectTransform.Size.X);
    }

    [Theory]
    [InlineData(HorizontalAlign.Left, false, new[] { -150f, -50, 50 })]
    [InlineData(HorizontalAlign.Center, false, new[] { -100f, 0, 100 })]
    [InlineData(HorizontalAlign.Right, false, new[] { -50f, 50, 150 })]
    [InlineData(HorizontalAlign.Center, true, new[] { -400 / 3f, 0, 400 / 3f })]
    public void Row_aligns_or_spreads_its_children(HorizontalAlign align, bool expand, float[] places)
    {
        var row = Make<HorizontalLayoutGroup>("row", Screen, default, 400);
        (row.Align, row.ExpandWidth) = (align, expand);
        var cups = places.Select(_ => Make<Image>("cup", row.RectTransform).RectTransform).ToList();
        RunFrames();
        Assert.All(places.Zip(cups), pair => Assert.Equal(pair.First, pair.Second.LocalPosition.X, 0.01f));
    }

    [Fact]
    public void Flexible_children_get_the_remaining_space()
    {
        var row = Make<HorizontalLayoutGroup>("row", Screen, default, 400);
        row.ControlWidth = true;
        var icon = Make<LayoutElement>("icon", row.RectTransform);
        (icon.MinWidth, icon.PreferredWidth) = (100, 100);
        var name = Make<LayoutElement>("name", row.RectTransform);
        (name.MinWidth, name.PreferredWidth, name.FlexibleWidth) = (50, 150, 1);
        RunFrames();
        Assert.Equal((100, 300), (icon.GameObject.RectTransform.Size.X, name.GameObject.RectTransform.Size.X));
        row.RectTransform.SizeDelta = new(200, 100);
        RunFrames();
        Assert.Equal((100, 100), (icon.GameObject.RectTransform.Size.X, name.GameObject.RectTransform.Size.X));
    }

    [Fact]
    public void Grid_centres_an_incomplete_last_row()
    {
        var grid = Make<GridLayoutGroup>("chips", Screen, default, 170);
        (grid.CellSize, grid.Spacing, grid.Align) = (new(72, 72), new(10, 6), HorizontalAlign.Center);
        grid.GameObject.AddComponent<ContentSizeFitter>().FitHeight = true;
        var chips = Enumerable.Range(0, 3).Select(_ => Make<Image>("chip", grid.RectTransform).RectTransform).ToList();
        RunFrames();
        Assert.Equal(new Vector2(170, 150), grid.RectTransform.Size);
        Assert.Equal([new(-41, 39), new(41, 39), new(0, -39)], chips.Select(c => new Vector2(c.LocalPosition.X, c.LocalPosition.Y)));
        Assert.All(chips, chip => Assert.Equal(new Vector2(72), chip.Size));
    }

    [Theory]
    [InlineData(AspectMode.WidthControlsHeight, 300, 150)]
    [InlineData(AspectMode.HeightControlsWidth, 200, 100)]
    [InlineData(AspectMode.FitInParent, 1080, 540)]
    [InlineData(AspectMode.CoverParent, 3840, 1920)]
    public void Object_keeps_its_aspect_ratio(AspectMode mode, float width, float height)
    {
        var picture = Make<AspectRatioFitter>("picture", Screen, default, 300, 100);
        (picture.AspectRatio, picture.Mode) = (2, mode);
        RunFrames();
        Assert.Equal(new Vector2(width, height), picture.RectTransform.Size);
    }

    [Fact]
    public void Updating_the_layout_allocates_nothing()
    {
        var row = Make<HorizontalLayoutGroup>("row", Screen, default, 400);
        var cup = Make<Image>("cup", row.RectTransform);
        var other = GameObject.Rect("moving", Screen).RectTransform;
        RunFrames();
        RunFrames();
        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 10; i++)
            {
                other.AnchoredPosition += Vector2.One;
                cup.RectTransform.SizeDelta += Vector2.One;
                RunFrames();
            }
        }));
    }
}
