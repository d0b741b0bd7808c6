using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Map;

/// <summary>
/// Things of the map that rest, as a few large pictures: hundreds of trees or clouds are painted once, one piece a frame,
/// and then sleep.
/// </summary>
sealed class MapPicture
{
    /// <summary>Layer of the objects that are painted.</summary>
    const int Still = 12;

    /// <summary>Neighbours overlap by these pixels, or seams would shine through.</summary>
    const int Overlap = 2;

    readonly List<GameObject> still = [];
    readonly Queue<(GameObject Painter, GameObject Piece, Texture Picture)> unfinished = [];
    readonly List<(GameObject Piece, Texture Picture)> pieces = [];
    readonly GameObject home;
    readonly float pixels;
    readonly int order;

    /// <param name="home">Stands at the map's own origin, and gets the pictures.</param>
    /// <param name="things">Painted with all below them, but for what plays a clip.</param>
    /// <param name="pixels">A world unit: they need no smoothing where it has as many on the screen.</param>
    public MapPicture(GameObject home, IEnumerable<GameObject> things, Rect bounds, float pixels, int columns, int rows, int order)
    {
        (this.home, this.pixels, this.order) = (home, pixels, order);
        foreach (var thing in things)
            Collect(thing);
        var size = bounds.Size / new Vector2(columns, rows);
        for (var i = 0; i < columns * rows; i++)
            Add(bounds.Min + size * new Vector2(i % columns + 0.5f, i / columns + 0.5f), size);
    }

    /// <summary>Call it each frame until it is done.</summary>
    /// <returns>Whether pieces are still missing.</returns>
    public bool Finish()
    {
        while (unfinished.TryPeek(out var piece) && piece.Picture.IsDecoded)
        {
            piece.Painter.Destroy();
            piece.Piece.SetActive(true);
            unfinished.Dequeue();
        }
        if (unfinished.TryPeek(out var next))
            next.Painter.SetActive(true);
        else
            still.ForEach(static thing => thing.SetActive(false));
        return unfinished.Count > 0;
    }

    /// <summary>What was painted sleeps, and no longer needs its own pictures in full size.</summary>
    public void ShrinkSources()
    {
        foreach (var texture in still.Select(static thing => thing.GetComponent<SpriteRenderer>()?.Sprite?.Texture).Distinct())
            texture?.Shrink();
    }

    /// <summary>The things themselves are back, and can move.</summary>
    public void Wake()
    {
        still.ForEach(static thing => thing.SetActive(true));
        still.Clear();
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
            at.Layer = Still;
            still.Add(at);
        }
        for (var i = 0; i < at.Transform.ChildCount; i++)
            Collect(at.Transform.GetChild(i).GameObject);
    }

    void Add(Vector2 middle, Vector2 size)
    {
        var (width, height) = ((int)(size.X * pixels) + Overlap, (int)(size.Y * pixels) + Overlap);
        var picture = new Texture("map", width, height);
        var painter = new GameObject("painter", home.Transform).AddComponent<Camera>();
        painter.GameObject.SetActive(false);
        painter.Transform.LocalPosition = new(middle, 0);
        (painter.OrthographicSize, painter.CullingMask, painter.TargetTexture) = (height / pixels / 2, 1 << Still, picture);
        var piece = new GameObject("picture", home.Transform).AddComponent<SpriteRenderer>();
        piece.Transform.LocalPosition = new(middle, 0);
        (piece.Sprite, piece.Size, piece.SortingOrder) = (new(picture), new(width / pixels, height / pixels), order);
        piece.GameObject.SetActive(false);
        pieces.Add((piece.GameObject, picture));
        unfinished.Enqueue((painter.GameObject, piece.GameObject, picture));
    }
}
