namespace Zoqa.Board;

/// <summary>The sorting layer of the play boxes, and the orders in it of what lies over all their piles.</summary>
static class BoardLayer
{
    public const string Name = "UIMain";

    /// <summary>Cards in the player's hand lie over all screens, also over what a guide has darkened.</summary>
    public const string Hand = "UITip";

    /// <summary>Cards between two boxes.</summary>
    public const int Flight = 5000;

    /// <summary>Cards that a prop has.</summary>
    public const int Prop = 8000;

    /// <summary>Cards that leave the board.</summary>
    public const int Thrown = 9000;

    /// <summary>The numbers on raised cards.</summary>
    public const int Badge = 9500;
}
