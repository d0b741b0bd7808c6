using System.Numerics;
using Zoqa.Engine.Assets;

namespace Zoqa.Content.Art;

/// <summary>An SVG drawing that becomes a sprite. The size of its view box is the sprite's size in layout units.</summary>
/// <param name="Origin">Path of the file to name in error messages.</param>
public sealed record Picture(string Name, string Origin, Func<string> Svg)
{
    public PictureLook Look { get; init; } = new();

    /// <summary>
    /// Pictures with the same value share a page. Used for pictures that are shown together and without any others.
    /// </summary>
    public string Page { get; init; } = "";

    public static Picture Of(ContentFile file, PictureLook? look = null) => new(file.Name, file.Path, () => file.Text) { Look = look ?? new() };
}

/// <summary>How a picture is drawn, cut and placed.</summary>
public sealed record PictureLook
{
    public Border Border { get; init; }

    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>
    /// Size of the sprite in layout units, if the drawing may be larger; it then extends to the right or below. Null for the size
    /// of the drawing.
    /// </summary>
    public Vector2? Frame { get; init; }

    /// <summary>Number of pixels per layout unit; above 1 for pictures that are shown enlarged.</summary>
    public float Scale { get; init; } = 1;
}
