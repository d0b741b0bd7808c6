using System.Numerics;

namespace Zoqa.LevelUI;

/// <summary>The display of a level that has a place for tips.</summary>
public interface ITipPlace
{
    /// <summary>The position on the screen where a tip covers nothing that the player needs; null if there is none.</summary>
    Vector2? TipPosition { get; }
}
