/*
 * Checks how a BundleStore finds, shares, unloads and replaces assets, using bundles that each
 * test writes into a temporary folder. Write makes the files, the store opens them, and Note
 * collects the logged errors for comparison. The log event and BundleStore.Content are static and
 * outlive a test, so Dispose detaches the one and restores the other.
 */
using System.Runtime.CompilerServices;
using System.Text;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Tests.Drawing;

namespace Zoqa.Engine.Tests.Assets;

public sealed class BundleTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("zoqa-bundles-");
    /// <summary>
    /// The content is remembered before a test can replace it.
    /// </summary>
    readonly BundleStore store, contentBefore = BundleStore.Content;
    readonly List<string> errors = [];

    public BundleTests()
    {
        store = new(folder.FullName);
        Log.Written += Note;
    }

    public void Dispose()
    {
        Log.Written -= Note;
        BundleStore.Content = contentBefore;
        folder.Delete(true);
    }

    [Fact]
    public void Assets_are_found_by_name_and_type()
    {
        var texture = new Texture("Harbour", Pixels(40, 20));
        // The sprite uses 10 by 8 pixels of the texture, placed at (1, 2) within a nominal size of
        // 12 by 12.
        var part = new Sprite(texture, SKRectI.Create(4, 2, 10, 8)) { Size = new(12, 12), Content = new(1, 2, 10, 8) };
        // Texture and sprite share a name on purpose, so that only the requested type can tell
        // them apart.
        Write("textures/harbour.png.bundle",
            ("texture", "Harbour", TextureReader.Write(40, 20, 1, Png(40, 20))),
            ("sprite", "Harbour", SpriteReader.Write(part)),
            ("text", "notes", "a pearl"u8.ToArray()));

        var bundle = store.Open("Textures/Harbour.png.bundle".ToLowerInvariant())!;

        Assert.Equal(["Harbour", "Harbour", "notes"], bundle.AssetNames);
        var main = Assert.IsType<Texture>(bundle.MainAsset);
        // Must come before the next line, because reading Image decodes the picture.
        Assert.False(main.IsDecoded);
        Assert.Equal((40, 40), (main.Width, main.Image.Width));
        var sprite = bundle.Load<Sprite>("HARBOUR")!;
        Assert.Same(main, sprite.Texture);
        // A place of 24 by 24 doubles the nominal size, so the content (1, 2, 10, 8) lands at (2,
        // 4, 20, 16).
        Assert.Equal(new Rect(2, 4, 20, 16), sprite.Place(new(0, 0, 24, 24)));
        Assert.Equal("a pearl", store.Load<TextAsset>("Textures/Harbour.png", "Notes").Text);
        // A bundle answers null for a wrong type and logs nothing, whereas the store's Load gives
        // a replacement for what is missing.
        Assert.Null(bundle.Load<Font>("harbour"));
        Assert.Empty(errors);
    }

    [Fact]
    public void Unloading_destroys_assets_only_on_request()
    {
        Write("a.png.bundle", ("texture", "a", TextureReader.Write(8, 8, 1, Png(8, 8))));
        var kept = store.Load<Texture>("a.png");
        // The bundle is closed but the texture in use survives, and the reopened bundle must hand
        // out this same object instead of a second copy.
        store.Find("a.png.bundle")!.Unload(withObjects: false);
        Assert.Equal(8, kept.Image.Width);

        var bundle = store.Open("a.png.bundle")!;
        Assert.Same(kept, bundle.Load<Texture>("a"));
        bundle.Unload(withObjects: true);

        Assert.True(kept.IsDestroyed);
        // Whoever still holds a destroyed texture gets an image and not null.
        Assert.NotNull(kept.Image);
        Assert.Null(bundle.MainAsset);
        Assert.Null(store.Find("a.png.bundle"));
        // Loading after the destruction makes a new texture.
        Assert.False(store.Load<Texture>("a.png").IsDestroyed);
    }

    [Fact]
    public void Unused_assets_are_freed()
    {
        foreach (var name in (string[])["shown", "closed"])
            Write(name + ".png.bundle", ("texture", name, TextureReader.Write(8, 8, 1, Png(8, 8))));
        var shown = store.Load<Texture>("shown.png");
        // Both calls depend on the time since the last use: nothing has been idle for a minute,
        // but with zero the closed texture can go at once.
        Assert.False(store.ReleaseUnused(TimeSpan.FromMinutes(1)));
        UseClosed();
        Assert.True(store.ReleaseUnused(TimeSpan.Zero));
        // The texture leaves the list only when the collector has run and nothing refers to it.
        GC.Collect();

        Assert.Equal([shown], store.LoadedAssets());
        // This also keeps the variable in use until after the collection, so "shown" cannot be
        // collected before.
        Assert.Same(shown, store.Load<Texture>("shown.png"));
        UseClosed();

        // A separate method, so that no variable keeps the texture in memory.
        [MethodImpl(MethodImplOptions.NoInlining)]
        void UseClosed() => Assert.Equal(8, store.Load<Texture>("closed.png").Image.Width);
    }

    [Fact]
    public void Only_textures_shown_large_stay_in_full_size()
    {
        // Four bytes for each pixel: 10,000 at half the side length and 40,000 in full.
        const long Half = 4 * 50 * 50, Full = 4 * 100 * 100;
        using var picture = new Picture();
        BundleStore.Content = store;
        foreach (var name in (string[])["large", "small"])
            Write(name + ".png.bundle", ("texture", name, TextureReader.Write(100, 100, 1, Png(100, 100))));
        var (large, small) = (store.Load<Texture>("large.png"), store.Load<Texture>("small.png"));
        Picture.Add(new(small));
        var shown = Picture.Add(new(large));
        (shown.Color, shown.Transform.LocalScale) = (Color.Black, new(8));
        // Reading Image decodes both in full, so the later difference can come only from
        // shrinking.
        Assert.Equal((100, 100), (large.Image.Width, small.Image.Width));

        // After a few frames the large sprite is drawn from a cached copy, which no longer requests the texture.
        for (var i = 0; i < 6; i++)
            Draw();
        Assert.True(small.Bytes >= Full);
        picture.World.ShrinkTextures();
        Draw();

        Assert.True(large.Bytes >= Full);
        // The small one must have lost pixels, but not more than half of each side.
        Assert.InRange(small.Bytes, Half, Full - 1);

        void Draw()
        {
            picture.World.Step(Time.SecondsPerFrame);
            picture.World.Redraw();
            _ = picture[0, 0];
        }
    }

    [Fact]
    public void Missing_and_broken_assets_are_logged_once_and_replaced()
    {
        File.WriteAllText(Path.Combine(folder.FullName, "broken.prefab.bundle"), "not a bundle at all");
        Write("uiatlas/ui.spriteatlas.bundle", ("spriteatlas", "ui", SpriteAtlasReader.Write([], new Dictionary<string, string>())));
        // The header promises 30 by 30 but the picture data is useless, so the replacement can
        // still have the right size.
        Write("textures/torn.png.bundle", ("texture", "torn", TextureReader.Write(30, 30, 1, "no picture"u8)));

        // The second round asks for the same assets again and may add no further errors.
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal("", store.Load<TextAsset>("Gone").Text);
            Assert.Equal("", store.Load<TextAsset>("broken.prefab").Text);
            Assert.Equal("pearl", store.Sprite("ui/pearl").Name);
            Assert.Equal(30, store.Load<Texture>("Textures/torn.png").Image.Width);
        }
        // A name that leads out of the folder is refused with null and an error.
        Assert.Null(store.Open("../outside"));

        Assert.Collection(errors,
            line => Assert.Contains("gone.bundle", line),
            line => Assert.Contains("broken.prefab.bundle", line),
            line => Assert.Contains("ui/pearl", line),
            line => Assert.Contains("'torn'", line),
            line => Assert.Contains("outside", line));
    }

    [Fact]
    public void Bundle_can_begin_in_the_middle_of_a_file()
    {
        var path = Path.Combine(folder.FullName, "led.bin");
        // The bundle starts after 512 other bytes. It has to be written from the stream's current
        // position and read with the same offset.
        using (var file = File.Create(path))
        {
            file.Write(new byte[512]);
            BundleFile.Write(file, "led", [("text", "word", "tea"u8.ToArray())]);
        }

        // The function supplies the file, as no file is named after the bundle; the store still
        // lists it under its name, whatever the capitals.
        var bundle = store.Open("led", () => BundleFile.Open(path, 512))!;

        Assert.Equal("tea", Encoding.UTF8.GetString(bundle.Load<TextAsset>("word")!.Bytes));
        Assert.Same(bundle, store.Find("LED"));
    }

    /// <summary>
    /// The file is closed on return, so the store can open it straight away.
    /// </summary>
    void Write(string name, params (string, string, byte[])[] assets)
    {
        var path = Path.Combine(folder.FullName, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = File.Create(path);
        BundleFile.Write(file, name, assets);
    }

    /// <summary>
    /// Other levels are left out, so the tests compare errors only.
    /// </summary>
    void Note(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            errors.Add(message);
    }

    static SKImage Pixels(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(SKColors.Pink);
        return surface.Snapshot();
    }

    static byte[] Png(int width, int height)
    {
        using var image = Pixels(width, height);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
