using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>Everything that decides how an unrotated sprite looks, apart from its position and opacity.</summary>
/// <param name="Version">Version of the sprite's texture.</param>
/// <param name="Size">Size of the frame that the sprite fills.</param>
/// <param name="Scale">Pixels per unit of that frame.</param>
readonly record struct SpriteStyle(Sprite Sprite, int Version, SpriteMode Mode, Vector2 Size, Vector2 Scale, uint Color);

/// <summary>
/// Copies of sprites exactly as the screen shows them: scaled, tinted, and with all slices. Drawing a copy takes a tenth of the
/// time. Copies that have not been used for a while are removed.
/// </summary>
sealed class SpriteCache
{
    const int UsesBeforeCopy = 3;

    const int MaxCopies = 1024;

    /// <summary>Limit for the pixels of all copies together, as a multiple of the screen.</summary>
    const int MaxScreens = 8;

    /// <summary>
    /// Seconds between two removals of unused copies. Each copy keeps the whole texture of its sprite in memory.
    /// </summary>
    public const double CleanupInterval = 120;

    public struct Copy
    {
        /// <summary>Image of the sprite; null until it has been drawn often enough.</summary>
        public SKImage? Image;

        /// <summary>Distance from the frame's lower left corner to that of the image, in units of the frame.</summary>
        public Vector2 Offset;

        public int Uses;
    }

    Dictionary<SpriteStyle, Copy> recent = [], older = [];
    int pixels;
    double lastCleanup;

    /// <summary>Removes unused copies from time to time. Call it in every frame, even if that frame draws no sprites.</summary>
    public void Update()
    {
        if (Time.RealNow > lastCleanup + CleanupInterval)
            RemoveUnused();
    }

    /// <summary>
    /// Finds the copy for a style, or adds one without an image. If it <see cref="NeedsImage"/>, the caller draws that and calls
    /// <see cref="CountPixels"/>.
    /// </summary>
    public ref Copy Find(in SpriteStyle style)
    {
        if (recent.Count >= MaxCopies || pixels > MaxScreens * Screen.Width * Screen.Height)
            RemoveUnused();
        ref var copy = ref CollectionsMarshal.GetValueRefOrAddDefault(recent, style, out var isKnown);
        // Moves the copy from the older ones to the recent ones, where the reference points.
        if (!isKnown && older.Remove(style, out copy))
            CountPixels(copy);
        copy.Uses++;
        return ref copy;
    }

    public static bool NeedsImage(in Copy copy) => copy.Image == null && copy.Uses > UsesBeforeCopy;

    public void CountPixels(in Copy copy) => pixels += copy.Image is { } image ? image.Width * image.Height : 0;

    /// <summary>Removes the copies that have not been used since the last call.</summary>
    void RemoveUnused()
    {
        foreach (var copy in older.Values)
            copy.Image?.Dispose();
        older.Clear();
        (recent, older) = (older, recent);
        pixels = 0;
        lastCleanup = Time.RealNow;
    }
}
