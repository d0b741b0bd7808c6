using System.Numerics;

namespace Zoqa.Board;

/// <summary>How a card goes to its place.</summary>
/// <param name="moveT">Seconds on the way.</param>
/// <param name="moveBeforeWait">Seconds before it leaves.</param>
/// <param name="height">Of the arc that it flies; 0 for a card that slides.</param>
/// <param name="moveDir">The card turns over towards this direction; none for one that keeps its face up.</param>
/// <param name="sound">Played when the card lands.</param>
/// <param name="scale">The size at the end of a flight.</param>
public readonly record struct CardMoveData(
    float moveT, float moveBeforeWait = 0, float height = 0, Vector3 moveDir = default, int sound = AudioDefine.move, float scale = 1);
