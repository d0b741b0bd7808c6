using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Assets;

/// <summary>A picture that is decoded when it is first drawn, or ahead of time by <see cref="Preload"/>.</summary>
public sealed class Texture : IDisposable
{
    /// <summary>Keeps pictures clean at any size: smaller levels are made and kept by Skia.</summary>
    public static readonly SKSamplingOptions Sampling = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    readonly Lock gate = new();
    readonly Func<SKImage>? decode;
    TextureLevel? level;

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

    /// <summary>Never null: a broken picture shows the placeholder, a destroyed one nothing.</summary>
    public SKImage Image => Level.Image;

    /// <summary>The picture in full size, which knows the smaller ones.</summary>
    internal TextureLevel Level => level ?? Decode();

    /// <summary>Decodes away from the main thread; afterwards <see cref="Image"/> costs nothing.</summary>
    public Task Preload() => IsDecoded || IsDestroyed ? Task.CompletedTask : Task.Run(Decode);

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

    TextureLevel Decode()
    {
        lock (gate)
        {
            if (level != null)
                return level;
            var full = new TextureLevel(Read(), 1);
            full.For(Screen.UnitPixels / Scale);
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
            Log.Error($"Picture '{Name}' cannot be decoded: {error.Message}");
            return Placeholder.Picture(Width, Height);
        }
    }
}
