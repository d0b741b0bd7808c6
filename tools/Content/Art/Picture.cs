using System.Numerics;
using Zoqa.Engine.Assets;

namespace Zoqa.Content.Art;

/// <summary>An SVG drawing that becomes a sprite; its view box is the sprite's size in layout units.</summary>
/// <param name="Origin">The file to name when the drawing is broken.</param>
public sealed record Picture(string Name, string Origin, Func<string> Svg)
{
    public PictureLook Look { get; init; } = new();

    /// <summary>Pictures that are shown together and apart from all others share a page.</summary>
    public string Page { get; init; } = "";

    public static Picture Of(ContentFile file, PictureLook? look = null) => new(file.Name, file.Path, () => file.Text) { Look = look ?? new() };
}

/// <summary>How a picture is drawn, cut and placed.</summary>
public sealed record PictureLook
{
    public Border Border { get; init; }

    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>The sprite's size, when the drawing may reach beyond it to the right or below.</summary>
    public Vector2? Frame { get; init; }

    /// <summary>Pixels a layout unit; above 1 for what is shown enlarged.</summary>
    public float Scale { get; init; } = 1;
}
