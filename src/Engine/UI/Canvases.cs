/*
 * Keeps canvases in the order of their Add calls, which decides both drawing and hits: a later
 * overlay is painted over earlier ones, and its hits come later in the list.
 */
using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>All canvases that show something, in the order they are drawn.</summary>
static class Canvases
{
    static readonly List<Canvas> shown = [];

    public static void Add(Canvas canvas) => shown.Add(canvas);

    public static void Remove(Canvas canvas) => shown.Remove(canvas);

    public static void Reset() => shown.Clear();

    public static void Fit()
    {
        for (var i = 0; i < shown.Count; i++)
            shown[i].Fit();
    }

    public static void Raycast(Vector2 screenPoint, List<GameObject> hits)
    {
        // A nested canvas with neither flag is skipped, because the canvas around it already tests
        // its graphics and they would be hit twice.
        for (var i = 0; i < shown.Count; i++)
            if (shown[i].HasOwnPlace || shown[i].Overlay)
                shown[i].Raycast(screenPoint, hits);
    }

    /// <summary>Draws what lies over all cameras.</summary>
    public static void DrawOverlays(Painter painter)
    {
        for (var i = 0; i < shown.Count; i++)
            if (shown[i].Overlay)
                shown[i].Draw(painter);
    }
}
