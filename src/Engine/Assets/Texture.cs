using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Assets;

/// <summary>
/// An image that is decoded when it is first drawn, or in advance by <see cref="Preload"/>. In small windows it is kept in half
/// size to save memory, until something shows it so large that the full size is needed.
/// </summary>
public sealed class Texture : IDisposable
{
    /// <summary>How a texture is drawn in any size. Skia creates and caches the mipmaps that this needs.</summary>
    public static readonly SKSamplingOptions Sampling = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    readonly Lock gate = new();
    readonly Func<SKImage>? decode;

    /// <summary>The image in full or half size; null until it is decoded.</summary>
    TextureLevel? level;

    /// <summary>Whether the full size is being decoded in the background.</summary>
    bool isLoadingFull;

    /// <summary>Whether the image could not be decoded. A placeholder is shown instead.</summary>
    bool isBroken;

    /// <summary>Number of the last frame that needed the full size.</summary>
    int lastFullFrame;

    /// <summary>Lets Skia use all instructions of this CPU. By default, it only uses those that every CPU has.</summary>
    static Texture() => SKGraphics.Init();

    public Texture(string name, SKImage image)
    {
        Name = name;
        Width = image.Width;
        Height = image.Height;
        level = new(image, 1);
    }

    public Texture(string name, int width, int height, Func<SKImage> decode)
    {
        Name = name;
        Width = width;
        Height = height;
        this.decode = decode;
    }

    /// <summary>Creates an empty texture for a camera to draw into.</summary>
    public Texture(string name, int width, int height) : this(name, width, height, EmptyImage) { }

    public string Name { get; }

    /// <summary>Width of the full size, in pixels.</summary>
    public int Width { get; }

    public int Height { get; }

    /// <summary>Pixels per layout unit; above 1 for textures that are made to be shown enlarged.</summary>
    public float Scale { get; init; } = 1;

    public bool IsDestroyed { get; private set; }

    /// <summary>Increases whenever the image is replaced.</summary>
    internal int Version { get; private set; }

    public bool IsDecoded => level != null;

    /// <summary>Number of bytes that the decoded pixels take up.</summary>
    public long Bytes => level?.Bytes ?? 0;

    /// <summary>
    /// The image in full size. Do not keep it for later frames, because it is freed when nothing shows it that large. A broken
    /// texture returns a placeholder, a destroyed one an empty image.
    /// </summary>
    public SKImage Image => LoadFull().Image;

    /// <summary>The largest size in memory, which also provides the smaller ones.</summary>
    internal TextureLevel Largest => level ?? Decode(Screen.UnitPixels / Scale);

    /// <summary>Decodes the image in the background, so that drawing it need not wait.</summary>
    public Task Preload() => IsDecoded || IsDestroyed ? Task.CompletedTask : BundleStore.Content.InBackground(() => Largest);

    /// <summary>Returns the smallest size that is large enough.</summary>
    /// <param name="density">Screen pixels per pixel of the full texture.</param>
    /// <param name="isLasting">Whether the drawing will be cached. Otherwise, the half size is used until the full size is
    /// decoded.</param>
    internal TextureLevel For(float density, bool isLasting)
    {
        var largest = Largest;
        if (!TextureLevel.NeedsFull(density))
            return largest.For(density);
        lastFullFrame = Time.FrameCount;
        if (!largest.IsFull)
        {
            if (isLasting || BundleStore.Content.IsDeterministic)
                largest = LoadFull();
            else if (!isLoadingFull)
                LoadFullInBackground(largest);
        }
        return largest.For(density);
    }

    /// <summary>Reduces the texture to half size, if that is enough for this window.</summary>
    public void Shrink()
    {
        isLoadingFull = false; // Cancels LoadFullInBackground.
        lock (gate)
        {
            if (level is not { IsFull: true } full || decode == null || isBroken)
                return;
            if (TextureLevel.NeedsFull(Screen.UnitPixels / Scale))
                return;
            Version++;
            level = full.Shrink();
        }
    }

    /// <summary>Like <see cref="Shrink"/>, but keeps the full size if the current frame has shown it.</summary>
    internal void ShrinkUnlessNeeded()
    {
        // Check the level first, because Shrink would wait for a texture that is still being decoded.
        if (lastFullFrame != Time.FrameCount && level is { IsFull: true })
            Shrink();
    }

    /// <summary>Frees the pixels. Sprites that still use the texture become invisible.</summary>
    public void Dispose()
    {
        IsDestroyed = true;
        Clear();
    }

    /// <summary>Replaces the image.</summary>
    internal void Show(SKImage image)
    {
        lock (gate)
        {
            level?.Dispose();
            level = new(image, 1);
            Version++;
        }
    }

    /// <summary>Releases the image. A camera must call this before it changes the pixels.</summary>
    internal void Clear() => Show(EmptyImage());

    static SKImage EmptyImage() => SKImage.Create(new SKImageInfo(1, 1));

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

    /// <summary>Returns the full size. If only the half size is in memory, decodes the image again.</summary>
    TextureLevel LoadFull()
    {
        var largest = level ?? Decode(1);
        if (!largest.IsFull)
            largest = ReplaceHalf(largest, new(Read(), 1, largest));
        return largest;
    }

    /// <summary>Decodes the full size in the background. It replaces the half size between two frames.</summary>
    void LoadFullInBackground(TextureLevel half)
    {
        isLoadingFull = true;
        var world = World.Current;
        Task.Run(() =>
        {
            var full = new TextureLevel(Read(), 1, half);
            MainThread.Post(() =>
            {
                if (!isLoadingFull)
                    return;
                isLoadingFull = false;
                ReplaceHalf(half, full);
                world.Redraw();
            });
        });
    }

    /// <summary>Replaces the half size by the full size, unless the image was replaced in the meantime.</summary>
    TextureLevel ReplaceHalf(TextureLevel half, TextureLevel full)
    {
        lock (gate)
        {
            if (level != half)
                return Largest;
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
