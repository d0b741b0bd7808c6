using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Map;

/// <summary>
/// Caches static objects of the map as a few large pictures, because drawing hundreds of trees or clouds in each frame would be
/// slow. The objects themselves are switched off afterwards.
/// </summary>
sealed class MapPicture
{
    /// <summary>The layer of the objects while they are drawn into the pictures.</summary>
    const int CachedLayer = 12;

    /// <summary>Pixels by which neighbouring pictures overlap. Without them, seams would be visible.</summary>
    const int Overlap = 2;

    readonly List<GameObject> sources = [];
    readonly Queue<(GameObject Painter, GameObject Piece, Texture Picture)> unfinished = [];
    readonly List<(GameObject Piece, Texture Picture)> pieces = [];
    readonly GameObject home;
    readonly float pixelsPerUnit;
    readonly int order;

    /// <param name="home">The parent of the pictures, at the origin of the map.</param>
    /// <param name="things">The objects to cache, with their children. Animated ones and particles are left out.</param>
    /// <param name="pixelsPerUnit">Pixels per world unit. The pictures are sharpest if the screen has the same number.</param>
    public MapPicture(GameObject home, IEnumerable<GameObject> things, Rect bounds, float pixelsPerUnit, int columns, int rows, int order)
    {
        this.home = home;
        this.pixelsPerUnit = pixelsPerUnit;
        this.order = order;
        foreach (var thing in things)
            Collect(thing);
        var size = bounds.Size / new Vector2(columns, rows);
        for (var i = 0; i < columns * rows; i++)
            Add(bounds.Min + size * new Vector2(i % columns + 0.5f, i / columns + 0.5f), size);
    }

    /// <summary>Draws the next picture. Call this in each frame until it returns false.</summary>
    /// <returns>Whether pictures are still missing.</returns>
    public bool DrawNext()
    {
        while (unfinished.TryPeek(out var drawn) && drawn.Picture.IsDecoded)
        {
            drawn.Painter.Destroy();
            drawn.Piece.SetActive(true);
            unfinished.Dequeue();
        }
        // An active painter draws its picture in this frame, and a later call shows it.
        if (unfinished.TryPeek(out var next))
            next.Painter.SetActive(true);
        else
            sources.ForEach(static thing => thing.SetActive(false));
        return unfinished.Count > 0;
    }

    /// <summary>Reduces the textures of the original objects to save memory, because the objects are no longer drawn.</summary>
    public void ShrinkSources()
    {
        foreach (var texture in sources.Select(static thing => thing.GetComponent<SpriteRenderer>()?.Sprite?.Texture).Distinct())
            texture?.Shrink();
    }

    /// <summary>Removes the pictures and shows the original objects again, for example to animate them.</summary>
    public void Restore()
    {
        sources.ForEach(static thing => thing.SetActive(true));
        sources.Clear();
        while (unfinished.TryDequeue(out var piece))
            piece.Painter.Destroy();
        foreach (var (piece, picture) in pieces)
        {
            piece.Destroy();
            picture.Dispose();
        }
        pieces.Clear();
    }

    void Collect(GameObject at)
    {
        if (at.GetComponent<ClipPlayer>() != null || at.GetComponent<ParticleSystem>() != null)
            return;
        if (at.GetComponent<Renderer>() != null)
        {
            at.Layer = CachedLayer;
            sources.Add(at);
        }
        for (var i = 0; i < at.Transform.ChildCount; i++)
            Collect(at.Transform.GetChild(i).GameObject);
    }

    void Add(Vector2 middle, Vector2 size)
    {
        var (width, height) = ((int)(size.X * pixelsPerUnit) + Overlap, (int)(size.Y * pixelsPerUnit) + Overlap);
        var picture = new Texture("map", width, height);
        var painter = new GameObject("painter", home.Transform).AddComponent<Camera>();
        painter.GameObject.SetActive(false);
        painter.Transform.LocalPosition = new(middle, 0);
        painter.OrthographicSize = height / pixelsPerUnit / 2;
        painter.CullingMask = 1 << CachedLayer;
        painter.TargetTexture = picture;
        var piece = new GameObject("picture", home.Transform).AddComponent<SpriteRenderer>();
        piece.Transform.LocalPosition = new(middle, 0);
        piece.Sprite = new(picture);
        piece.Size = new(width / pixelsPerUnit, height / pixelsPerUnit);
        piece.SortingOrder = order;
        piece.GameObject.SetActive(false);
        pieces.Add((piece.GameObject, picture));
        unfinished.Enqueue((painter.GameObject, piece.GameObject, picture));
    }
}
