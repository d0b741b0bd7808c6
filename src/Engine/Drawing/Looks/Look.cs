using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// An effect on how a picture or text is drawn: grey, brighter, flashing, with a gradient or with a hole. Several visuals can
/// share one. Templates refer to looks by the names that <see cref="Parse"/> reads. A look must not mix a visual with what is
/// behind it, because visuals at rest are first drawn onto a transparent picture.
/// </summary>
public abstract class Look
{
    public static readonly Look Grey = new FilterLook(0, new(1, 0.97f, 0.94f), 0.08f);

    /// <summary>Darker than <see cref="Grey"/>, with some colour left. Marks what has been collected or completed.</summary>
    public static readonly Look MarkGrey = new FilterLook(0.3f, new(0.78f, 0.72f, 0.74f), 0);

    public static readonly Look Flash = new FlashLook();

    /// <summary>
    /// Reads "grey", "mark-grey", "flash", "light 1.5", "shape #DDB07C", "blur 8", or "gradient" with two or four colours from
    /// top to bottom. After two colours, a number from 0 to 1 can say at which height they are mixed equally.
    /// </summary>
    public static Look Parse(string text) => text.Split(' ') switch
    {
        ["grey"] => Grey,
        ["mark-grey"] => MarkGrey,
        ["flash"] => Flash,
        ["light", var brightness] => new LightLook(Number(brightness)),
        ["shape", var color] => new FilterLook(SKColorFilter.CreateBlendMode(Color.Parse(color), SKBlendMode.SrcIn)),
        ["blur", var radius] => new BlurLook(Number(radius)),
        ["gradient", var top, var bottom] => new GradientLook(Color.Parse(top), Color.Parse(bottom)),
        ["gradient", var top, var bottom, var center] => new GradientLook(Color.Parse(top), Color.Parse(bottom), Number(center)),
        ["gradient", var first, var second, var third, var fourth] =>
            new GradientLook(Color.Parse(first), Color.Parse(second), Color.Parse(third), Color.Parse(fourth)),
        _ => throw new FormatException($"there is no look '{text}'"),
    };

    /// <summary>Colour filter for everything that the visual draws; null for none.</summary>
    protected internal virtual SKColorFilter? Filter => null;

    /// <summary>Whether the effect changes by itself, so that the visual has to be redrawn in every frame.</summary>
    protected internal virtual bool IsAnimated => false;

    /// <summary>How far the effect extends beyond the visual, in its local units.</summary>
    protected internal virtual float Reach => 0;

    /// <summary>Shader that replaces the visual's plain colour; null for none.</summary>
    /// <param name="area">Rectangle of the visual, y up.</param>
    /// <param name="color">The plain colour.</param>
    /// <param name="pitch">Distance from one line of a text to the next; 0 for pictures.</param>
    protected internal virtual SKShader? Shade(Rect area, SKColor color, float pitch) => null;

    /// <summary>
    /// Prepares the canvas before the visual is drawn, for example by clipping it. All changes are undone afterwards.
    /// </summary>
    protected internal virtual void Begin(SKCanvas canvas, Rect area) { }

    /// <summary>Whether a click or touch at a point in local coordinates hits the visual, and not a hole in it.</summary>
    protected internal virtual bool Covers(Vector2 point) => true;

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
