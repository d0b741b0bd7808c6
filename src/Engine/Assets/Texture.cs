using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Assets;

/// <summary>A picture that is decoded when it is first drawn, or ahead of time by <see cref="Preload"/>.</summary>
public sealed class Texture : IDisposable
{
    /// <summary>Keeps pictures clean at any size: smaller levels are made and kept by Skia.</summary>
    public static readonly SKSamplingOptions Sampling = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    static readonly SKImage nothing = SKImage.Create(new SKImageInfo(1, 1));

    readonly Lock gate = new();
    readonly Func<SKImage>? decode;
    SKImage? image;
    TextureLevel? full, half;

    public Texture(string name, SKImage image)
    {
        (Name, Width, Height, this.image) = (name, image.Width, image.Height, image);
    }

    public Texture(string name, int width, int height, Func<SKImage> decode)
    {
        (Name, Width, Height, this.decode) = (name, width, height, decode);
    }

    /// <summary>An empty one for a camera to draw into.</summary>
    public Texture(string name, int width, int height) : this(name, width, height, static () => nothing) { }

    public string Name { get; }

    /// <summary>In pixels.</summary>
    public int Width { get; }

    public int Height { get; }

    /// <summary>Pixels a layout unit: above 1 when the picture is made to be shown enlarged.</summary>
    public float Scale { get; init; } = 1;

    public bool IsDestroyed { get; private set; }

    /// <summary>Rises when the picture is replaced.</summary>
    internal int Version { get; private set; }

    public bool IsDecoded => image != null;

    /// <summary>Never null: a broken picture shows the placeholder, a destroyed one nothing.</summary>
    public SKImage Image => image ?? Decode();

    /// <summary>What to draw it from where so many pixels of the screen meet one of its own.</summary>
    internal TextureLevel LevelFor(float density) =>
        TextureLevel.IsHalfEnough(density) && !Image.IsTextureBacked ? half ??= TextureLevel.HalfOf(Image) : full ??= new(Image, 1);

    /// <summary>Decodes away from the main thread; afterwards <see cref="Image"/> costs nothing.</summary>
    public Task Preload() => IsDecoded || IsDestroyed ? Task.CompletedTask : Task.Run(Decode);

    /// <summary>Frees the pixels. Sprites that still show it show nothing.</summary>
    public void Dispose()
    {
        IsDestroyed = true;
        Show(nothing);
    }

    /// <summary>Replaces the picture.</summary>
    internal void Show(SKImage picture)
    {
        lock (gate)
        {
            if (image != nothing)
                image?.Dispose();
            image = picture;
            full?.Dispose();
            half?.Dispose();
            (full, half) = (null, null);
            Version++;
        }
    }

    /// <summary>Lets go of the picture before its pixels change.</summary>
    internal void Clear() => Show(nothing);

    SKImage Decode()
    {
        lock (gate)
        {
            if (image != null)
                return image;
            try
            {
                image = decode!();
            }
            catch (Exception error)
            {
                Log.Error($"Picture '{Name}' cannot be decoded: {error.Message}");
                image = Placeholder.Picture(Width, Height);
            }
            return image;
        }
    }
}
