using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Christmas;

/// <summary>The way round the winter country: 28 places, gifts on some of them, and a piece that hops along.</summary>
public sealed class ChristmasTravelMap : Component
{
    const float StepTime = 0.16f, HurriedStepTime = 0.06f, HopHeight = 60, GiftTime = 0.25f;

    /// <summary>Where the way leads to the right, and the piece looks there.</summary>
    const int FirstToRight = 6, FirstToLeft = 20;

    /// <summary>The piece stands beside the middle of its place, so that what lies there can be seen.</summary>
    const float Aside = 20, Above = 50;

    /// <summary>So far from the middle all of it is still on the screen.</summary>
    const float Outermost = 428;

    readonly Dictionary<int, Transform> giftsByCell = [];

    /// <summary>Holds the places: the start, then all others from the last to the first.</summary>
    public GameObject? MapNodes { get; set; }

    /// <summary>Holds what gifts look like, from small to large.</summary>
    public GameObject? Gifts { get; set; }

    public GameObject? Chess { get; set; }

    /// <summary>The player cannot wait: all hops from now on are short.</summary>
    [Runtime] public bool IsHurried { get; set; }

    RectTransform Piece => Chess!.RectTransform;

    /// <summary>Lays out the gifts, and puts the piece to its place.</summary>
    public void Init(int piece)
    {
        foreach (var row in ConfigMgr.Instance.dicChristmasBox.Values)
            foreach (var cell in row.posBoxIndex)
            {
                CellOf(cell).GameObject.GetComponent<Engine.UI.Image>()!.SetSpriteNew("sdlx_img_gezi_purple", "Christmas");
                var gift = Gifts!.Transform.GetChild(row.level).GameObject.Clone(CellOf(cell));
                gift.SetActive(true);
                giftsByCell.TryAdd(cell, gift.Transform);
            }
        Piece.AnchoredPosition = PlaceOn(piece);
        Look(piece);
    }

    /// <summary>Hops on from place to place. The gift at the end vanishes, and the one that the piece leaves comes back.</summary>
    public IEnumerator ChessMove(int from, int steps)
    {
        giftsByCell.GetValueOrDefault(from)?.ScaleTo(1, GiftTime).Eased(Ease.OutBack);
        for (var step = 1; step <= steps; step++)
        {
            var cell = (from + step) % ChristmasTravelControl.BoardBoxCount;
            AudioControl.I.PlayAudio(AudioDefine.hop);
            yield return HopTo(cell);
            Look(cell);
        }
        if (giftsByCell.GetValueOrDefault((from + steps) % ChristmasTravelControl.BoardBoxCount) is { } found)
            yield return found.ScaleTo(0, GiftTime).Eased(Ease.InBack);
    }

    Tween HopTo(int cell)
    {
        var (start, end) = (Piece.AnchoredPosition, PlaceOn(cell));
        return Tween.Value(0f, 1f, IsHurried ? HurriedStepTime : StepTime, way => Piece.AnchoredPosition = Vector2.Lerp(start, end, way) + new Vector2(0, 4 * HopHeight * way * (1 - way)))
            .Eased(Ease.InOutQuad).OwnedBy(this);
    }

    RectTransform CellOf(int cell) => (RectTransform)MapNodes!.Transform.GetChild(cell == 0 ? 0 : ChristmasTravelControl.BoardBoxCount - cell);

    Vector2 PlaceOn(int cell)
    {
        var middle = CellOf(cell).AnchoredPosition;
        return new(Math.Clamp(middle.X - Aside * Facing(cell), -Outermost, Outermost), middle.Y + Above);
    }

    void Look(int cell) => Piece.LocalScale = new(Facing(cell), 1, 1);

    static int Facing(int cell) => cell is >= FirstToRight and < FirstToLeft ? 1 : -1;
}
