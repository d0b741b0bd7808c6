namespace Zoqa.Board;

/// <summary>The sorting layer of the board, and the sorting orders in it for everything that is drawn above the piles.</summary>
static class BoardLayer
{
    public const string Name = "UIMain";

    /// <summary>The layer of dragged cards: above all screens, even above the dark overlay of a tutorial.</summary>
    public const string Hand = "UITip";

    /// <summary>Sorting order of cards that fly from one slot to another.</summary>
    public const int Flight = 5000;

    /// <summary>Sorting order of cards that a prop moves.</summary>
    public const int Prop = 8000;

    /// <summary>Sorting order of cards that leave the board.</summary>
    public const int Thrown = 9000;

    /// <summary>Sorting order of the numbers on piles.</summary>
    public const int Badge = 9500;
}
