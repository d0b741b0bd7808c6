using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.Drawing;

/// <summary>What rests is shown from kept pictures: nobody may see that.</summary>
public sealed class StillsTests : IDisposable
{
    readonly Picture picture = new();
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(108, 192));
    readonly List<Image> images = [];
    int drawn;

    public void Dispose()
    {
        surface.Dispose();
        picture.Dispose();
    }

    [Fact]
    public void Only_what_moves_is_drawn()
    {
        var canvas = AddCanvas();
        AddImages(canvas, 60);
        for (var frame = 0; frame < 20; frame++)
        {
            drawn = 0;
            images[30].RectTransform.AnchoredPosition += Vector2.One;
            Draw();
        }
        Assert.Equal(1, drawn);
    }

    [Fact]
    public void What_comes_and_goes_leaves_the_rest_in_peace()
    {
        AddImages(AddCanvas(), 60);
        for (var frame = 0; frame < 24; frame++)
        {
            drawn = 0;
            images[^1].GameObject.SetActive(frame % 2 == 0);
            images[30].GameObject.SetActive(frame is < 3 or > 9);
            Draw();
        }
        Assert.InRange(drawn, 0, 1);
    }

    [Fact]
    public void What_lies_over_a_camera_rests_while_that_moves()
    {
        AddImages(AddCanvas(overlay: true), 60);
        var camera = new GameObject("Camera").AddComponent<Camera>();
        new GameObject("Thing").AddComponent<SpriteRenderer>();
        for (var frame = 0; frame < 20; frame++)
        {
            drawn = 0;
            camera.Transform.LocalPosition += Vector3.UnitX;
            Draw();
        }
        Assert.Equal(0, drawn);
    }

    [Fact]
    public void Looks_as_if_everything_were_drawn()
    {
        var canvas = AddCanvas();
        AddImages(canvas, 30);
        var list = GameObject.Rect("List", canvas);
        list.RectTransform.SizeDelta = new(60, 90);
        list.AddComponent<RectMask>();
        AddImages(list.Transform, 30);
        var group = list.AddComponent<CanvasGroup>();
        group.Alpha = 0.5f;
        AddImages(canvas, 30);
        foreach (var moving in (int[])[5, 45, 46, 80])
        {
            for (var frame = 0; frame < 20; frame++)
            {
                images[moving].RectTransform.AnchoredPosition += new Vector2(1, 1.5f);
                images[70].Color = frame == 12 ? Color.Black : images[70].Color;
                images[75].GameObject.SetActive(frame is < 3 or > 9);
                images[20].Transform.SiblingIndex = frame / 7;
                Draw();
            }
            group.Enabled = !group.Enabled;
            var quick = Draw();
            picture.World.Redraw();
            Assert.Equal(Draw(), quick);
        }
    }

    [Fact]
    public void Drawing_only_changes_shows_the_same_as_drawing_everything()
    {
        var canvas = AddCanvas();
        AddImages(canvas, 40);
        // These hide what lies behind them.
        images.ForEach(image => image.Sprite = images.IndexOf(image) % 3 == 0 ? Picture.Plain(SKColors.White, 30, 30) : null);
        var label = GameObject.Rect("Label", canvas).AddComponent<Text>();
        (label.Value, label.RimColor, label.RimWidth, label.FontSize) = ("tea", Color.Black, 0.2f, 30);
        var list = GameObject.Rect("List", canvas);
        list.RectTransform.SizeDelta = new(60, 90);
        list.AddComponent<RectMask>();
        AddImages(list.Transform, 20);
        var group = list.AddComponent<CanvasGroup>();
        using var kept = SKSurface.Create(new SKImageInfo(108, 192));
        // Only then does the text know that it rests.
        Draw();
        for (var frame = 0; frame < 60; frame++)
        {
            images[frame % 7].RectTransform.AnchoredPosition += new Vector2(3, 5);
            images[50].Transform.LocalEulerAngles += new Vector3(0, 0, 20);
            images[frame].Transform.SiblingIndex = frame / 7;
            images[frame / 2].GameObject.SetActive(frame % 3 == 0);
            label.Value = frame % 5 == 0 ? $"{frame}" : label.Value;
            group.Alpha = frame % 20 / 10f;
            picture.World.DrawChanges(kept.Canvas, 108, 192);
            using var pixels = kept.PeekPixels();
            var changed = pixels.GetPixelSpan().ToArray();
            var whole = Draw(SKColors.Black);
            // Kept pictures round colours once more.
            Assert.All(changed.Zip(whole), static pair => Assert.InRange(pair.First - pair.Second, -3, 3));
        }
    }

    [Fact]
    public void What_is_drawn_the_same_way_again_and_again_keeps_its_looks()
    {
        var canvas = AddCanvas();
        var sprite = Picture.Painted(40, 40, static target =>
        {
            target.Clear(SKColors.Orange);
            target.DrawCircle(14, 22, 9, new() { Color = SKColors.Navy, IsAntialias = true });
        });
        AddImages(canvas, 6);
        for (var i = 0; i < images.Count; i++)
        {
            (images[i].Sprite, images[i].Mode) = (new(sprite.Texture) { Border = i < 2 ? default : new(5, 9, 11, 7) }, i == 5 ? SpriteMode.Tiled : SpriteMode.Sliced);
            images[i].RectTransform.SizeDelta = new(23.4f + 13 * i, 51.7f);
            images[i].Color = images[i].Color.WithAlpha(1 - i * 0.1f);
        }
        // From then on they stand still.
        picture.World.Step(0.02f);
        var first = Draw();
        for (var time = 0; time < 8; time++)
        {
            picture.World.Redraw();
            Assert.All(Draw().Zip(first), static pair => Assert.InRange(pair.First - pair.Second, -3, 3));
        }
    }

    [Fact]
    public void A_widget_that_was_locked_for_long_looks_as_before()
    {
        AddImages(AddCanvas(), 1);
        (images[0].Sprite, images[0].Mode) = (new(Picture.Plain(SKColors.Orange, 40, 40).Texture) { Border = new(5, 9, 11, 7) }, SpriteMode.Sliced);
        // From then on it stands still.
        picture.World.Step(0.02f);
        var open = Draw();
        foreach (var tint in (Color[])[Color.White.WithAlpha(0.6f), Color.White])
        {
            images[0].Tint = tint;
            for (var time = 0; time < 8; time++)
            {
                picture.World.Redraw();
                Draw();
            }
        }
        Assert.Equal(open, Draw());
    }

    [Fact]
    public void A_list_stays_crisp_while_it_scrolls()
    {
        var view = GameObject.Rect("View", AddCanvas());
        var content = GameObject.Rect("Content", view.Transform).RectTransform;
        (view.RectTransform.SizeDelta, content.SizeDelta) = (new(40), new(40, 400));
        view.AddComponent<ScrollRect>().Content = content;
        var stripes = GameObject.Rect("Stripes", content).AddComponent<Image>();
        stripes.Sprite = Picture.Painted(40, 40, static target =>
        {
            for (var y = 0; y < 40; y++)
                target.DrawRect(0, y, 40, 1, new() { Color = y % 2 == 0 ? SKColors.White : SKColors.Black });
        });
        stripes.SetNativeSize();
        for (var frame = 0; frame < 10; frame++)
        {
            content.AnchoredPosition += new Vector2(0, 1.3f);
            picture.World.Step(0.02f);
            Assert.All(Draw(SKColors.Black), static value => Assert.True(value is 0 or 255));
        }
    }

    [Fact]
    public void What_replaces_things_of_the_same_shape_is_drawn()
    {
        var canvas = AddCanvas();
        foreach (var color in (Color[])[Color.Black, Color.White])
        {
            images.ForEach(static image => image.GameObject.SetActive(false));
            images.Clear();
            AddImages(canvas, 4);
            images.ForEach(image => image.Color = color.WithAlpha(0.5f));
            picture.World.DrawChanges(surface.Canvas, 108, 192);
        }
        using var pixels = surface.PeekPixels();
        var changed = pixels.GetPixelSpan().ToArray();
        Assert.Equal(Draw(SKColors.Black), changed);
    }

    [Fact]
    public void What_shines_through_a_locked_widget_is_drawn()
    {
        var canvas = AddCanvas();
        AddImages(canvas, 10);
        images.ForEach(static image => image.RectTransform.AnchoredPosition /= 5);
        (images[^1].Sprite, images[^1].Color) = (Picture.Plain(SKColors.White, 30, 30), Color.White.WithAlpha(0.6f));
        var translucent = Draw();
        (images[^1].Color, images[^1].Tint) = (Color.White, Color.White.WithAlpha(0.6f));
        Assert.Equal(translucent, Draw());
    }

    [Fact]
    public void A_canvas_that_forgets_is_drawn_whole_or_not_at_all()
    {
        AddImages(AddCanvas(), 10);
        Draw();
        Assert.Empty(picture.World.DrawChanges(surface.Canvas, 108, 192, isKept: false));
        images[3].RectTransform.AnchoredPosition += new Vector2(10);
        surface.Canvas.Clear();
        Assert.NotEmpty(picture.World.DrawChanges(surface.Canvas, 108, 192, isKept: false));
        using var pixels = surface.PeekPixels();
        var shown = pixels.GetPixelSpan().ToArray();
        Assert.Equal(Draw(), shown);
    }

    [Fact]
    public void What_moves_imperceptibly_or_out_of_sight_is_not_drawn()
    {
        var canvas = AddCanvas();
        AddImages(canvas, 10);
        var list = GameObject.Rect("List", canvas);
        list.RectTransform.SizeDelta = new(20);
        list.AddComponent<RectMask>();
        images[5].RectTransform.SetParent(list.Transform);
        images[5].RectTransform.AnchoredPosition = new(0, 50);
        picture.World.DrawChanges(surface.Canvas, 108, 192);
        images[5].RectTransform.AnchoredPosition = new(0, 60);
        images[3].RectTransform.AnchoredPosition += new Vector2(0.5f);
        images[4].RectTransform.AnchoredPosition = new(5000, 0);
        picture.World.DrawChanges(surface.Canvas, 108, 192);
        images[4].RectTransform.AnchoredPosition = new(6000, 0);
        Assert.Empty(picture.World.DrawChanges(surface.Canvas, 108, 192));
        images[3].RectTransform.AnchoredPosition += new Vector2(10);
        Assert.NotEmpty(picture.World.DrawChanges(surface.Canvas, 108, 192));
    }

    [Fact]
    public void A_screen_that_opens_again_is_not_taken_for_the_one_before()
    {
        for (var time = 0; time < 2; time++)
        {
            var canvas = AddCanvas();
            AddImages(canvas, 10);
            Draw();
            Assert.False(picture.World.NeedsDrawing);
            canvas.GameObject.Destroy();
            picture.World.Step(0.02f);
        }
    }

    static Transform AddCanvas(bool overlay = false)
    {
        var canvas = GameObject.Rect("Canvas");
        canvas.AddComponent<Canvas>().Overlay = overlay;
        return canvas.Transform;
    }

    void AddImages(Transform parent, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var image = GameObject.Rect("Image", parent).AddComponent<Counted>();
            image.Drawn = () => drawn++;
            image.Color = new(i % 5 / 4f, i % 7 / 6f, i % 3 / 2f);
            image.RectTransform.AnchoredPosition = new(i * 97 % 100 - 50, i * 61 % 180 - 90);
            image.RectTransform.SizeDelta = new(30);
            images.Add(image);
        }
    }

    byte[] Draw(SKColor background = default)
    {
        surface.Canvas.Clear(background);
        picture.World.Draw(surface.Canvas, 108, 192);
        using var pixels = surface.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }

    sealed class Counted : Image
    {
        public Action? Drawn { get; set; }

        protected override void Draw(Painter painter)
        {
            Drawn?.Invoke();
            base.Draw(painter);
        }
    }
}
