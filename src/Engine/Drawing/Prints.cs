using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>How a sprite is shown: upright, in a colour, with its margins kept or not.</summary>
/// <param name="Scale">Pixels for a unit of the frame, y down.</param>
readonly record struct PrintStyle(Sprite Sprite, int Version, SpriteMode Mode, Vector2 Size, Vector2 Scale, uint Color);

/// <summary>
/// Copies of sprites as they stand on the screen: scaled, coloured, with all their slices. Showing a copy takes a tenth
/// of the time. What has not been shown for long makes room.
/// </summary>
sealed class Prints
{
    /// <summary>Times that something is drawn in the same way before it gets a copy.</summary>
    const int Patience = 3;

    const int Enough = 1024, EnoughScreens = 8;

    /// <summary>Seconds. A copy keeps its sprite's whole texture in memory.</summary>
    public const double LongEnough = 120;

    public struct Print
    {
        /// <summary>None until it has been asked for often enough.</summary>
        public SKImage? Image;

        /// <summary>From the frame's lower left corner to that of the copy, in units of the frame.</summary>
        public Vector2 Offset;

        public int Uses;
    }

    Dictionary<PrintStyle, Print> fresh = [], stale = [];
    int pixels;
    double begun;

    /// <summary>Call it for each picture, also when nothing on it asks for copies.</summary>
    public void Age()
    {
        if (Time.RealNow > begun + LongEnough)
            Forget();
    }

    /// <summary>The copy, or room for one: whoever draws makes it when <see cref="IsDue"/>.</summary>
    public ref Print Find(in PrintStyle style)
    {
        if (fresh.Count >= Enough || pixels > EnoughScreens * Screen.Width * Screen.Height)
            Forget();
        ref var print = ref CollectionsMarshal.GetValueRefOrAddDefault(fresh, style, out var isKnown);
        if (!isKnown && stale.Remove(style, out print))
            Count(print);
        print.Uses++;
        return ref print;
    }

    public static bool IsDue(in Print print) => print.Image == null && print.Uses > Patience;

    public void Count(in Print print) => pixels += print.Image is { } image ? image.Width * image.Height : 0;

    /// <summary>What was not asked for since the last time goes.</summary>
    void Forget()
    {
        foreach (var print in stale.Values)
            print.Image?.Dispose();
        stale.Clear();
        (fresh, stale, pixels, begun) = (stale, fresh, 0, Time.RealNow);
    }
}
