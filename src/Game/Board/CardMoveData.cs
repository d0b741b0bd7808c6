using System.Numerics;

namespace Zoqa.Board;

/// <summary>How a card moves to its place.</summary>
/// <param name="moveT">The duration in seconds.</param>
/// <param name="moveBeforeWait">Seconds to wait before the move begins.</param>
/// <param name="height">The height of the arc in which the card flies; 0 lets it slide.</param>
/// <param name="moveDir">The direction in which the card turns over; zero if it does not turn.</param>
/// <param name="sound">The sound of landing after a flight.</param>
/// <param name="scale">The scale that a flying card reaches just before it lands.</param>
public readonly record struct CardMoveData(
    float moveT, float moveBeforeWait = 0, float height = 0, Vector3 moveDir = default, int sound = AudioDefine.move, float scale = 1);
