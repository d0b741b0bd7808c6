/*
 * Compares frames that reuse cached pictures with frames drawn in full, and counts how many
 * widgets are really drawn. AddCanvas and AddImages build a repeatable scene of Counted images,
 * which tests then move, hide, recolour or reorder by their index in the list. Draw clears the
 * shared surface, draws the whole world and returns a copy of the bytes, whereas World.DrawChanges
 * updates a surface that keeps its earlier content. The counter and the surface are shared by the
 * helpers, so tests reset the counter before a frame and copy the pixels before they draw again.
 */
using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.Drawing;

/// <summary>
/// Graphics that do not change are shown from cached pictures. The result must look as if everything were drawn.
/// </summary>
public sealed class StillsTests : IDisposable
{
    readonly Picture picture = new();
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(108, 192));
    /// <summary>
    /// In order of creation across parents, so an index also tells which parent an image was added
    /// to. Changing the sibling index does not change this list.
    /// </summary>
    readonly List<Image> images = [];
    /// <summary>
    /// Raised by Counted.Draw. A widget shown from a cached picture does not raise it.
    /// </summary>
    int drawn;

    public void Dispose()
    {
        surface.Dispose();
        picture.Dispose();
    }

    [Fact]
    public void Only_moving_graphics_are_drawn_again()
    {
        var canvas = AddCanvas();
        AddImages(canvas, 60);
        for (var frame = 0; frame < 20; frame++)
        {
            // Reset in each frame, so the assertion sees the last frame alone. The frames before
            // it give the cache time to settle.
            drawn = 0;
            images[30].RectTransform.AnchoredPosition += Vector2.One;
            Draw();
        }
        Assert.Equal(1, drawn);
    }

    [Fact]
    public void Showing_and_hiding_graphics_does_not_redraw_the_others()
    {
        AddImages(AddCanvas(), 60);
        for (var frame = 0; frame < 24; frame++)
        {
            drawn = 0;
            // The last image changes in every frame, image 30 only in frames 3 and 10. By frame
            // 23, image 30 has long been visible again and should come from a cached picture.
            images[^1].GameObject.SetActive(frame % 2 == 0);
            images[30].GameObject.SetActive(frame is < 3 or > 9);
            Draw();
        }
        Assert.InRange(drawn, 0, 1);
    }

    [Fact]
    public void Moving_a_camera_does_not_redraw_overlays()
    {
        AddImages(AddCanvas(overlay: true), 60);
        var camera = new GameObject("Camera").AddComponent<Camera>();
        // Gives the camera something in the world to show. It is not a Counted image, so drawing
        // it leaves the counter at 0.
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
    public void Cached_frames_look_like_fully_drawn_ones()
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
        // Images 0 to 29 come before the list, 30 to 59 are inside it, and 60 to 89 come after it.
        // The moving one is thus taken from before, inside and behind the masked group, and 45 and
        // 46 are neighbours.
        foreach (var moving in (int[])[5, 45, 46, 80])
        {
            for (var frame = 0; frame < 20; frame++)
            {
                images[moving].RectTransform.AnchoredPosition += new Vector2(1, 1.5f);
                // Black from frame 12 on, also in the later rounds, because the other frames
                // assign the colour it already has.
                images[70].Color = frame == 12 ? Color.Black : images[70].Color;
                images[75].GameObject.SetActive(frame is < 3 or > 9);
                images[20].Transform.SiblingIndex = frame / 7;
                Draw();
            }
            // Switches the half transparency of the list off or on, so that the comparison follows
            // a change of the whole group.
            group.Enabled = !group.Enabled;
            // The first result comes after 20 frames of caching, the second after Redraw. They
            // must agree in every byte, so the order of these calls matters.
            var cached = Draw();
            picture.World.Redraw();
            Assert.Equal(Draw(), cached);
        }
    }

    [Fact]
    public void Drawing_only_changes_looks_like_drawing_everything()
    {
        var canvas = AddCanvas();
        AddImages(canvas, 40);
        // Every third one is opaque, and hides what is behind it.
        images.ForEach(image => image.Sprite = images.IndexOf(image) % 3 == 0 ? Picture.Plain(SKColors.White, 30, 30) : null);
        var label = GameObject.Rect("Label", canvas).AddComponent<Text>();
        label.Value = "tea";
        label.RimColor = Color.Black;
        label.RimWidth = 0.2f;
        label.FontSize = 30;
        var list = GameObject.Rect("List", canvas);
        list.RectTransform.SizeDelta = new(60, 90);
        list.AddComponent<RectMask>();
        AddImages(list.Transform, 20);
        var group = list.AddComponent<CanvasGroup>();
        // This surface is never cleared here. Anything that DrawChanges fails to erase or repaint
        // stays visible and shows up in a later comparison.
        using var kept = SKSurface.Create(new SKImageInfo(108, 192));
        // The text has its final look from the second frame on.
        Draw();
        for (var frame = 0; frame < 60; frame++)
        {
            // The changes have different periods, so they meet in many combinations: seven images
            // take turns moving, one in the masked list turns by 20 degrees a frame, and the order
            // changes too.
            images[frame % 7].RectTransform.AnchoredPosition += new Vector2(3, 5);
            images[50].Transform.LocalEulerAngles += new Vector3(0, 0, 20);
            images[frame].Transform.SiblingIndex = frame / 7;
            // Each image has two frames in a row here. Image 1 is hidden in frame 2 and shown in
            // frame 3.
            images[frame / 2].GameObject.SetActive(frame % 3 == 0);
            label.Value = frame % 5 == 0 ? $"{frame}" : label.Value;
            // Runs from 0 to 1.9 in steps of 0.1 and then starts again at 0, so the group is
            // invisible at times and also passes through full opacity.
            group.Alpha = frame % 20 / 10f;
            picture.World.DrawChanges(kept.Canvas, 108, 192);
            using var pixels = kept.PeekPixels();
            var changed = pixels.GetPixelSpan().ToArray();
            // DrawChanges is expected to leave an opaque black background. Alpha bytes are
            // compared as well, so a transparent one would not match.
            var whole = Draw(SKColors.Black);
            // Cached pictures round the colours a second time.
            Assert.All(changed.Zip(whole), static pair => Assert.InRange(pair.First - pair.Second, -3, 3));
        }
    }

    [Fact]
    public void Cached_sprites_look_like_freshly_drawn_ones()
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
            // The four margins differ, so mixing up two sides would change the result. The first
            // two images have no margins and are stretched as a whole.
            images[i].Sprite = new(sprite.Texture) { Border = i < 2 ? default : new(5, 9, 11, 7) };
            images[i].Mode = i == 5 ? SpriteMode.Tiled : SpriteMode.Sliced;
            // Widths run from 23.4 to 88.4. The fractions place edges inside pixels, where a
            // cached copy can most easily differ from a fresh drawing.
            images[i].RectTransform.SizeDelta = new(23.4f + 13 * i, 51.7f);
            images[i].Color = images[i].Color.WithAlpha(1 - i * 0.1f);
        }
        // In the next frame they no longer count as moving.
        picture.World.Step(0.02f);
        var first = Draw();
        for (var time = 0; time < 8; time++)
        {
            picture.World.Redraw();
            // Bytes are subtracted as integers, so a negative difference does not wrap around.
            Assert.All(Draw().Zip(first), static pair => Assert.InRange(pair.First - pair.Second, -3, 3));
        }
    }

    [Fact]
    public void Widget_looks_as_before_when_enabled_again()
    {
        AddImages(AddCanvas(), 1);
        images[0].Sprite = new(Picture.Plain(SKColors.Orange, 40, 40).Texture) { Border = new(5, 9, 11, 7) };
        images[0].Mode = SpriteMode.Sliced;
        // In the next frame it no longer counts as moving.
        picture.World.Step(0.02f);
        var before = Draw();
        // Eight frames with the faded tint come first, then eight with the normal one. Nothing of
        // the faded look may remain, so the final comparison allows no tolerance.
        foreach (var tint in (Color[])[Color.White.WithAlpha(0.6f), Color.White])
        {
            images[0].Tint = tint;
            for (var time = 0; time < 8; time++)
            {
                picture.World.Redraw();
                Draw();
            }
        }
        Assert.Equal(before, Draw());
    }

    [Fact]
    public void Scrolling_list_stays_crisp()
    {
        var view = GameObject.Rect("View", AddCanvas());
        var content = GameObject.Rect("Content", view.Transform).RectTransform;
        view.RectTransform.SizeDelta = new(40);
        content.SizeDelta = new(40, 400);
        view.AddComponent<ScrollRect>().Content = content;
        var stripes = GameObject.Rect("Stripes", content).AddComponent<Image>();
        stripes.Sprite = Picture.Painted(40, 40, static target =>
        {
            // Rows of one pixel alternate between white and black. At a fractional position
            // neighbouring rows would blend into grey.
            for (var y = 0; y < 40; y++)
                target.DrawRect(0, y, 40, 1, new() { Color = y % 2 == 0 ? SKColors.White : SKColors.Black });
        });
        stripes.SetNativeSize();
        for (var frame = 0; frame < 10; frame++)
        {
            // Moves by a fraction, so the list would rarely lie on whole pixels unless its
            // position were rounded for drawing.
            content.AnchoredPosition += new Vector2(0, 1.3f);
            picture.World.Step(0.02f);
            // Over black, alpha is 255 everywhere, and the colour bytes may be only 0 or 255.
            Assert.All(Draw(SKColors.Black), static value => Assert.True(value is 0 or 255));
        }
    }

    [Fact]
    public void Graphics_that_replace_others_of_the_same_shape_are_drawn()
    {
        var canvas = AddCanvas();
        // AddImages gives the second four images the places and sizes of the first four. Only the
        // colour tells them apart, so a comparison by shape alone would miss the change.
        foreach (var color in (Color[])[Color.Black, Color.White])
        {
            images.ForEach(static image => image.GameObject.SetActive(false));
            images.Clear();
            AddImages(canvas, 4);
            images.ForEach(image => image.Color = color.WithAlpha(0.5f));
            picture.World.DrawChanges(surface.Canvas, 108, 192);
        }
        using var pixels = surface.PeekPixels();
        // Copied before Draw, which clears and reuses the same surface.
        var changed = pixels.GetPixelSpan().ToArray();
        Assert.Equal(Draw(SKColors.Black), changed);
    }

    [Fact]
    public void Graphics_behind_a_translucent_widget_are_drawn()
    {
        var canvas = AddCanvas();
        AddImages(canvas, 10);
        // Brings the images within 10 units of the middle sideways and 18 vertically. With a size
        // of 30 they overlap, and the last one covers parts of others.
        images.ForEach(static image => image.RectTransform.AnchoredPosition /= 5);
        images[^1].Sprite = Picture.Plain(SKColors.White, 30, 30);
        images[^1].Color = Color.White.WithAlpha(0.6f);
        var translucent = Draw();
        images[^1].Color = Color.White;
        // The sprite and its colour are now opaque, and the translucency comes from the tint
        // alone. Judging by the colour would wrongly leave out what lies behind.
        images[^1].Tint = Color.White.WithAlpha(0.6f);
        Assert.Equal(translucent, Draw());
    }

    [Fact]
    public void After_clearing_the_canvas_a_change_redraws_everything()
    {
        AddImages(AddCanvas(), 10);
        Draw();
        // Nothing has changed since the full drawing, so there is nothing to draw even though the
        // canvas is not kept.
        Assert.Empty(picture.World.DrawChanges(surface.Canvas, 108, 192, isKept: false));
        images[3].RectTransform.AnchoredPosition += new Vector2(10);
        // Stands for a canvas that loses its content between frames. Repainting only the
        // surroundings of image 3 would leave the other images missing.
        surface.Canvas.Clear();
        Assert.NotEmpty(picture.World.DrawChanges(surface.Canvas, 108, 192, isKept: false));
        using var pixels = surface.PeekPixels();
        var shown = pixels.GetPixelSpan().ToArray();
        Assert.Equal(Draw(), shown);
    }

    [Fact]
    public void Invisible_movements_are_not_drawn()
    {
        var canvas = AddCanvas();
        AddImages(canvas, 10);
        var list = GameObject.Rect("List", canvas);
        list.RectTransform.SizeDelta = new(20);
        list.AddComponent<RectMask>();
        images[5].RectTransform.SetParent(list.Transform);
        // With a height of 30, the image lies outside the mask of height 20, both at 50 and later
        // at 60.
        images[5].RectTransform.AnchoredPosition = new(0, 50);
        picture.World.DrawChanges(surface.Canvas, 108, 192);
        images[5].RectTransform.AnchoredPosition = new(0, 60);
        // A small visible movement goes along with the hidden ones. The call after it must find
        // nothing left over from this step.
        images[3].RectTransform.AnchoredPosition += new Vector2(0.5f);
        images[4].RectTransform.AnchoredPosition = new(5000, 0);
        picture.World.DrawChanges(surface.Canvas, 108, 192);
        // From one place far outside the canvas to another, so no pixel changes.
        images[4].RectTransform.AnchoredPosition = new(6000, 0);
        Assert.Empty(picture.World.DrawChanges(surface.Canvas, 108, 192));
        images[3].RectTransform.AnchoredPosition += new Vector2(10);
        Assert.NotEmpty(picture.World.DrawChanges(surface.Canvas, 108, 192));
    }

    [Fact]
    public void Reopened_screen_is_complete_after_one_frame()
    {
        // The second round opens the same screen in a world that has already shown and destroyed
        // one, so leftovers of the first would come to light.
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
            // 97 shares no factor with 100, nor 61 with 180, so positions scatter without a repeat
            // in the first 100 images, and are the same in every run. Image 1 is at (47, -29),
            // image 2 at (44, 32).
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
        // The span points into the surface's memory, which the next drawing overwrites. The copy
        // stays comparable.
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
