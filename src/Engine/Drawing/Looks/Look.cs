using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// A way of showing a picture or text differently: grey, bright, flashing, with a gradient, with a hole. Many things
/// may wear the same one. Templates name them: see <see cref="Parse"/>.
/// </summary>
public abstract class Look
{
    public static readonly Look Grey = new FilterLook(0, new(1, 0.97f, 0.94f), 0.08f);

    /// <summary>Darker than grey, with a rest of the colours: for things that are marked as taken or done.</summary>
    public static readonly Look MarkGrey = new FilterLook(0.3f, new(0.78f, 0.72f, 0.74f), 0);

    public static readonly Look Flash = new FlashLook();

    /// <summary>Reads "grey", "mark-grey", "flash", "light 1.5", "shape #DDB07C", "blur 8" and "gradient" with two or four colours, from top to bottom; behind two may stand the height of their middle.</summary>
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

    /// <summary>What every colour goes through.</summary>
    protected internal virtual SKColorFilter? Filter => null;

    /// <summary>Whether it differs from frame to frame by itself.</summary>
    protected internal virtual bool Moves => false;

    /// <summary>How far it makes things reach beyond themselves, in their own units.</summary>
    protected internal virtual float Reach => 0;

    /// <summary>What fills the thing in place of its <paramref name="color"/>; <paramref name="area"/> is its rectangle, y up.</summary>
    /// <param name="pitch">The way from line to line of a text; 0 for pictures.</param>
    protected internal virtual SKShader? Shade(Rect area, SKColor color, float pitch) => null;

    /// <summary>Prepares the canvas, for example with a clip; everything is undone afterwards.</summary>
    protected internal virtual void Begin(SKCanvas canvas, Rect area) { }

    /// <summary>Whether pointers hit the thing at a point of its own space.</summary>
    protected internal virtual bool Covers(Vector2 point) => true;

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
