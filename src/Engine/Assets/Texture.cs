using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Assets;

/// <summary>
/// A picture that is decoded when it is first drawn, or ahead of time by <see cref="Preload"/>. Most windows are smaller than
/// pictures are made for: then only the half size is held, until something is shown so large that it needs the full one.
/// </summary>
public sealed class Texture : IDisposable
{
    /// <summary>Keeps pictures clean at any size: smaller levels are made and kept by Skia.</summary>
    public static readonly SKSamplingOptions Sampling = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    readonly Lock gate = new();
    readonly Func<SKImage>? decode;
    TextureLevel? level;
    bool isGrowing, isBroken;
    int neededAt;

    /// <summary>Skia looks at what the processor can do only when told to; else it draws as on the oldest one.</summary>
    static Texture() => SKGraphics.Init();

    public Texture(string name, SKImage image)
    {
        (Name, Width, Height, level) = (name, image.Width, image.Height, new(image, 1));
    }

    public Texture(string name, int width, int height, Func<SKImage> decode)
    {
        (Name, Width, Height, this.decode) = (name, width, height, decode);
    }

    /// <summary>An empty one for a camera to draw into.</summary>
    public Texture(string name, int width, int height) : this(name, width, height, Nothing) { }

    public string Name { get; }

    /// <summary>In pixels.</summary>
    public int Width { get; }

    public int Height { get; }

    /// <summary>Pixels a layout unit: above 1 when the picture is made to be shown enlarged.</summary>
    public float Scale { get; init; } = 1;

    public bool IsDestroyed { get; private set; }

    /// <summary>Rises when the picture is replaced.</summary>
    internal int Version { get; private set; }

    public bool IsDecoded => level != null;

    /// <summary>What its pixels need in memory.</summary>
    public long Bytes => level?.Bytes ?? 0;

    /// <summary>In full size, which is held from then on. Never null: a broken picture shows the placeholder, a destroyed one nothing.</summary>
    public SKImage Image => Full.Image;

    /// <summary>The largest size that is held; it knows the smaller ones.</summary>
    internal TextureLevel Level => level ?? Decode(Screen.UnitPixels / Scale);

    TextureLevel Full => (level ?? Decode(1)) is { IsFull: false } small ? Grow(small, ReadFull(small)) : Level;

    /// <summary>Decodes away from the main thread; afterwards drawing need not wait.</summary>
    public Task Preload() => IsDecoded || IsDestroyed ? Task.CompletedTask : BundleStore.Content.InBackground(() => Level);

    /// <summary>The smallest size that is large enough.</summary>
    /// <param name="density">Pixels of the screen for one of the picture.</param>
    /// <param name="isLasting">What is drawn will be kept. Else the half will do until the full size is there.</param>
    internal TextureLevel For(float density, bool isLasting)
    {
        var held = Level;
        if (!TextureLevel.NeedsFull(density))
            return held.For(density);
        neededAt = Time.FrameCount;
        if (!held.IsFull)
            if (isLasting || BundleStore.Content.Repeatable)
                held = Full;
            else if (!isGrowing)
                GrowSoon(held);
        return held.For(density);
    }

    /// <summary>Back to the half, if this screen needs no more: for when what needed the full size is painted and gone.</summary>
    public void Shrink()
    {
        isGrowing = false;
        lock (gate)
        {
            if (level is not { IsFull: true } full || decode == null || isBroken || TextureLevel.NeedsFull(Screen.UnitPixels / Scale))
                return;
            Version++;
            level = full.Shrink();
        }
    }

    /// <summary>The same, unless this frame has shown it so large.</summary>
    internal void ShrinkUnlessNeeded()
    {
        // Whoever still reads another one need not be waited for.
        if (neededAt != Time.FrameCount && level is { IsFull: true })
            Shrink();
    }

    /// <summary>Frees the pixels. Sprites that still show it show nothing.</summary>
    public void Dispose()
    {
        IsDestroyed = true;
        Clear();
    }

    /// <summary>Replaces the picture.</summary>
    internal void Show(SKImage picture)
    {
        lock (gate)
        {
            level?.Dispose();
            level = new(picture, 1);
            Version++;
        }
    }

    /// <summary>Lets go of the picture before its pixels change.</summary>
    internal void Clear() => Show(Nothing());

    static SKImage Nothing() => SKImage.Create(new SKImageInfo(1, 1));

    TextureLevel Decode(float density)
    {
        lock (gate)
        {
            if (level != null)
                return level;
            var full = new TextureLevel(Read(), 1);
            return level = isBroken || TextureLevel.NeedsFull(density) ? full : full.Shrink();
        }
    }

    /// <summary>Whoever asks, the picture grows between two frames of the world that shows it.</summary>
    void GrowSoon(TextureLevel small)
    {
        isGrowing = true;
        var world = World.Current;
        Task.Run(() =>
        {
            var full = ReadFull(small);
            MainThread.Post(() =>
            {
                if (!isGrowing)
                    return;
                isGrowing = false;
                Grow(small, full);
                world.Redraw();
            });
        });
    }

    TextureLevel ReadFull(TextureLevel small) => new(Read(), 1, small);

    /// <summary>Unless the picture was replaced meanwhile.</summary>
    TextureLevel Grow(TextureLevel small, TextureLevel full)
    {
        lock (gate)
        {
            if (level != small)
                return Level;
            Version++;
            return level = full;
        }
    }

    SKImage Read()
    {
        try
        {
            return decode!();
        }
        catch (Exception error)
        {
            isBroken = true;
            Log.Error($"Picture '{Name}' cannot be decoded: {error.Message}");
            return Placeholder.Picture(Width, Height);
        }
    }
}
