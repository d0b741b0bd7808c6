using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Christmas;

/// <summary>
/// The board of the sleigh ride: 28 places in a circle, gifts on some of them, and a piece that hops from place to place.
/// </summary>
public sealed class ChristmasTravelMap : Component
{
    const float StepTime = 0.16f, HurriedStepTime = 0.06f, HopHeight = 60, GiftTime = 0.25f;

    /// <summary>
    /// The first place from which the path leads to the right, and the first from which it leads back to the left.
    /// </summary>
    const int FirstToRight = 6, FirstToLeft = 20;

    /// <summary>The offset of the piece from the centre of its place, so that it does not hide the gift.</summary>
    const float OffsetX = 20, OffsetY = 50;

    /// <summary>The maximum distance from the middle at which the whole piece is still on the screen.</summary>
    const float MaxX = 428;

    readonly Dictionary<int, Transform> giftsByCell = [];

    /// <summary>The parent of the places: first the start, then all others from the last to the first.</summary>
    public GameObject? MapNodes { get; set; }

    /// <summary>The parent of the pictures of gifts, from small to large.</summary>
    public GameObject? Gifts { get; set; }

    public GameObject? Chess { get; set; }

    /// <summary>Whether the remaining hops are faster, because the player has tapped.</summary>
    [Runtime] public bool IsHurried { get; set; }

    RectTransform Piece => Chess!.RectTransform;

    /// <summary>Places the gifts and the piece.</summary>
    public void Init(int piece)
    {
        foreach (var row in Tables.dicChristmasBox.Values)
            foreach (var cell in row.posBoxIndex)
            {
                CellOf(cell).GameObject.GetComponent<Engine.UI.Image>()!.SetSpriteNew("sdlx_img_gezi_purple", "Christmas");
                var gift = Gifts!.Transform.GetChild(row.level).GameObject.Clone(CellOf(cell));
                gift.SetActive(true);
                giftsByCell.TryAdd(cell, gift.Transform);
            }
        Piece.AnchoredPosition = PlaceOn(piece);
        TurnPiece(piece);
    }

    /// <summary>
    /// Moves the piece from place to place. The gift at its new place disappears, and the one that it leaves appears again.
    /// </summary>
    public IEnumerator ChessMove(int from, int steps)
    {
        giftsByCell.GetValueOrDefault(from)?.ScaleTo(1, GiftTime).Eased(Ease.OutBack);
        for (var step = 1; step <= steps; step++)
        {
            var cell = (from + step) % ChristmasTravelControl.BoardBoxCount;
            AudioControl.I.PlayAudio(AudioDefine.hop);
            yield return HopTo(cell);
            TurnPiece(cell);
        }
        if (giftsByCell.GetValueOrDefault((from + steps) % ChristmasTravelControl.BoardBoxCount) is { } found)
            yield return found.ScaleTo(0, GiftTime).Eased(Ease.InBack);
    }

    Tween HopTo(int cell)
    {
        var start = Piece.AnchoredPosition;
        var end = PlaceOn(cell);
        return Tween.Value(0f, 1f, IsHurried ? HurriedStepTime : StepTime,
            progress => Piece.AnchoredPosition = Vector2.Lerp(start, end, progress) + new Vector2(0, 4 * HopHeight * progress * (1 - progress)))
            .Eased(Ease.InOutQuad).OwnedBy(this);
    }

    RectTransform CellOf(int cell) => (RectTransform)MapNodes!.Transform.GetChild(cell == 0 ? 0 : ChristmasTravelControl.BoardBoxCount - cell);

    Vector2 PlaceOn(int cell)
    {
        var middle = CellOf(cell).AnchoredPosition;
        return new(Math.Clamp(middle.X - OffsetX * Facing(cell), -MaxX, MaxX), middle.Y + OffsetY);
    }

    void TurnPiece(int cell) => Piece.LocalScale = new(Facing(cell), 1, 1);

    static int Facing(int cell) => cell is >= FirstToRight and < FirstToLeft ? 1 : -1;
}
