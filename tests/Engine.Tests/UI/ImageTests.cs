using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Tests.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.UI;

public sealed class ImageTests : CanvasTest, IDisposable
{
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(540, 960));

    public void Dispose() => surface.Dispose();

    /// <summary>Colour of the screen at a position, in layout units from its centre.</summary>
    SKColor At(float x, float y)
    {
        if (World.NeedsDrawing)
        {
            surface.Canvas.Clear();
            World.Draw(surface.Canvas, 540, 960);
        }
        using var pixels = surface.PeekPixels();
        var at = Pixel(x, y);
        return pixels.GetPixelColor((int)at.X, (int)(960 - at.Y));
    }

    Image Picture(Sprite? sprite, float width, float height, RectTransform? parent = null)
    {
        var image = Make<Image>("picture", parent ?? Screen, default, width, height);
        image.Sprite = sprite;
        return image;
    }

    /// <summary>A sprite that is red on the left, green in the middle and blue on the right.</summary>
    static Sprite Bar(Border border)
    {
        var painted = Engine.Tests.Drawing.Picture.Painted(100, 40, canvas =>
        {
            canvas.Clear(SKColors.Green);
            canvas.DrawRect(0, 0, 20, 40, new() { Color = SKColors.Red });
            canvas.DrawRect(80, 0, 20, 40, new() { Color = SKColors.Blue });
        });
        return new(painted.Texture) { Border = border };
    }

    [Fact]
    public void Border_of_a_sliced_sprite_keeps_its_proportions()
    {
        var bar = Picture(Bar(new(20, 0, 20, 0)), 400, 80);
        RunFrames();
        Assert.Equal(SKColors.Red, At(-164, 0));
        Assert.Equal(SKColors.Green, At(-156, 0));
        Assert.Equal(SKColors.Green, At(156, 0));
        Assert.Equal(SKColors.Blue, At(164, 0));
        bar.Mode = SpriteMode.Simple;
        Assert.Equal(SKColors.Red, At(-124, 0));
    }

    [Fact]
    public void Slices_of_a_narrow_sprite_join_without_a_step()
    {
        var painted = Engine.Tests.Drawing.Picture.Painted(100, 100, canvas =>
        {
            canvas.Clear(SKColors.Green);
            canvas.DrawRect(0, 0, 100, 5, new() { Color = SKColors.Red });
        });
        Picture(new(painted.Texture) { Border = new(20, 0, 20, 0) }, 86, 110);
        RunFrames();
        for (var y = 30; y < 60; y++)
            Assert.Equal(At(-34, y), At(0, y));
    }

    [Theory]
    [InlineData(FillMethod.FromLeft, true, false)]
    [InlineData(FillMethod.FromRight, false, true)]
    [InlineData(FillMethod.Clockwise, false, true)]
    [InlineData(FillMethod.CounterClockwise, true, false)]
    public void Half_filled_image_shows_the_correct_half(FillMethod method, bool left, bool right)
    {
        var picture = Picture(null, 200, 200);
        (picture.FillMethod, picture.FillAmount) = (method, 0.5f);
        RunFrames();
        Assert.Equal((left, right), (At(-50, 30) != default, At(50, 30) != default));
    }

    [Fact]
    public void Texture_is_decoded_when_it_becomes_visible()
    {
        var window = Make<RectMask>("window", Screen, default, 200, 200);
        var texture = new Texture("row", 10, 10, () => Engine.Tests.Drawing.Picture.Plain(SKColors.Red, 10, 10).Texture.Image);
        var row = Picture(new(texture), 100, 100, window.GameObject.RectTransform);
        row.RectTransform.AnchoredPosition = new(0, -160);
        RunFrames();
        Assert.Equal(default, At(0, -120));
        Assert.False(texture.IsDecoded);
        row.RectTransform.AnchoredPosition = new(0, -140);
        Assert.Equal(SKColors.Red, At(0, -95));
    }

    [Fact]
    public void Nested_masks_show_only_their_common_area()
    {
        var disc = Engine.Tests.Drawing.Picture.Painted(100, 100, canvas => canvas.DrawCircle(50, 50, 50, new() { Color = SKColors.White }));
        var outer = Picture(disc, 400, 400);
        outer.GameObject.AddComponent<Mask>().ShowGraphic = false;
        var inner = Make<RectMask>("window", outer.RectTransform, new(100, 0), 200, 400);
        var content = Picture(null, 1000, 1000, inner.GameObject.RectTransform);
        content.Color = Color.Parse("#FF0000");
        RunFrames();
        Assert.Equal(SKColors.Red, At(100, 0));
        Assert.Equal(default, At(-100, 0));
        Assert.Equal(default, At(190, 190));
        Assert.Equal(default, At(300, 0));
        Assert.Equal(default, At(0, 300));
        content.OutsideMask = true;
        Assert.Equal(SKColors.Red, At(190, 190));
        Assert.Equal(SKColors.Red, At(0, 300));
        Assert.Equal(default, At(100, 0));
    }

    [Fact]
    public void Canvas_group_also_fades_canvases_with_their_own_order()
    {
        var group = Make<CanvasGroup>("group", Screen);
        var badge = Picture(null, 100, 100, group.GameObject.RectTransform);
        var canvas = badge.GameObject.AddComponent<Canvas>();
        (canvas.OverrideSorting, canvas.SortingOrder) = (true, 5);
        group.Alpha = 0.5f;
        RunFrames();
        Assert.Equal(128, At(0, 0).Alpha);
        group.Alpha = 0;
        Assert.Equal(0, At(0, 0).Alpha);
    }

    [Fact]
    public void Transparent_pixels_cannot_be_tapped()
    {
        var ring = Engine.Tests.Drawing.Picture.Painted(100, 100, canvas => canvas.DrawRect(0, 0, 50, 100, new() { Color = SKColors.White }));
        var taps = 0;
        var picture = Picture(ring, 200, 200);
        picture.GameObject.AddComponent<Button>().Clicked += () => taps++;
        picture.AlphaHitThreshold = 0.3f;
        Tap(50, 0);
        Assert.Equal(0, taps);
        Tap(-50, 0);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void Unchanged_canvas_is_not_redrawn()
    {
        Widget<Button>("button", Screen);
        Make<VerticalLayoutGroup>("list", Screen).GameObject.AddComponent<ContentSizeFitter>().FitHeight = true;
        var scroll = Widget<ScrollRect>("scroll", Screen);
        scroll.Content = Make<Image>("content", scroll.GameObject.RectTransform, default, 100, 333).RectTransform;
        Camera.Main!.Transform.LocalPosition = new(3.3f, 1.7f, -10);
        Tap(0, 0);
        RunFrames(60);
        At(0, 0);
        RunFrames(3);
        Assert.False(World.NeedsDrawing);
    }
}
