using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Map;

/// <summary>
/// What never moves on the map, as a few large pictures: hundreds of trees and houses are painted once, one piece a frame,
/// and then sleep.
/// </summary>
sealed class MapGround
{
    /// <summary>Layer of the objects that are painted.</summary>
    const int Still = 12;
    const int Columns = 2, Rows = 4;

    /// <summary>Pixels a world unit, at most: more would cost memory that nobody sees.</summary>
    const float MostPixels = 64;

    /// <summary>Neighbours overlap by this, or seams would shine through.</summary>
    const float Overlap = 0.04f;

    readonly List<GameObject> still = [];
    readonly Queue<(GameObject Painter, GameObject Piece, Texture Picture)> unfinished = [];
    readonly GameObject ground;

    /// <param name="ground">Stands at the map's own origin.</param>
    /// <param name="pixels">A world unit, as the map is usually seen.</param>
    public MapGround(GameObject ground, Rect bounds, float pixels)
    {
        this.ground = ground;
        Collect(ground);
        pixels = MathF.Min(pixels, MostPixels);
        var size = bounds.Size / new Vector2(Columns, Rows);
        for (var i = 0; i < Columns * Rows; i++)
            Add(bounds.Min + size * new Vector2(i % Columns + 0.5f, i / Columns + 0.5f), size + new Vector2(Overlap), pixels);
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
            still.ForEach(static picture => picture.SetActive(false));
        return unfinished.Count > 0;
    }

    /// <summary>What plays a clip stays alive, with all below it.</summary>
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

    void Add(Vector2 middle, Vector2 size, float pixels)
    {
        var picture = new Texture("map-ground", (int)(size.X * pixels), (int)(size.Y * pixels));
        var painter = new GameObject("painter", ground.Transform).AddComponent<Camera>();
        painter.GameObject.SetActive(false);
        painter.Transform.LocalPosition = new(middle, 0);
        (painter.OrthographicSize, painter.CullingMask, painter.TargetTexture) = (size.Y / 2, 1 << Still, picture);

        var piece = new GameObject("ground", ground.Transform).AddComponent<SpriteRenderer>();
        piece.Transform.LocalPosition = new(middle, 0);
        (piece.Sprite, piece.Size, piece.SortingOrder) = (new(picture), size, -1);
        piece.GameObject.SetActive(false);
        unfinished.Enqueue((painter.GameObject, piece.GameObject, picture));
    }
}
