using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>Glows up and down, all things together, also while the game is paused.</summary>
sealed class FlashLook : Look
{
    const double Seconds = 0.8;
    const float Lift = 0.3f;

    static readonly SKColorFilter[] steps = [.. Enumerable.Range(0, 24).Select(static i => FilterLook.Create(1, Color.White, Lift * i / 23))];

    protected internal override SKColorFilter Filter
    {
        get
        {
            var glow = (1 - Math.Cos(Time.RealNow / Seconds * 2 * Math.PI)) / 2;
            return steps[(int)Math.Round(glow * (steps.Length - 1))];
        }
    }

    protected internal override bool Moves => true;
}
