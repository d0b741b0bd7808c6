namespace Zoqa.Level;

/// <summary>An action of the player on the board.</summary>
public enum BoardAction
{
    /// <summary>Raises the cards of a slot.</summary>
    Raise,

    /// <summary>Lowers the raised cards.</summary>
    PutBack,

    /// <summary>Moves the raised cards to another slot, or to a place beside the slots such as the bin.</summary>
    Put,
    Deal,

    /// <summary>Opens a slot.</summary>
    Open,
    UseProp,

    /// <summary>Removes all cards of some ingredients.</summary>
    Clear,
}
