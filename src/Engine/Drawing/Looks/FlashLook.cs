using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>Makes visuals alternately brighter and darker, all at the same time. Continues while the game is paused.</summary>
sealed class FlashLook : Look
{
    const double SecondsPerFlash = 0.8;
    const float MaxLift = 0.3f;

    /// <summary>One filter for each degree of brightness. They are created in advance, because each one allocates.</summary>
    static readonly SKColorFilter[] steps =
        [.. Enumerable.Range(0, 24).Select(static i => FilterLook.Create(1, Color.White, MaxLift * i / 23))];

    protected internal override SKColorFilter Filter
    {
        get
        {
            var glow = (1 - Math.Cos(Time.RealNow / SecondsPerFlash * 2 * Math.PI)) / 2;
            return steps[(int)Math.Round(glow * (steps.Length - 1))];
        }
    }

    protected internal override bool IsAnimated => true;
}
