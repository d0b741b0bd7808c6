namespace Zoqa.Level;

/// <summary>What the player does on the board.</summary>
public enum BoardAction
{
    /// <summary>Raises the cards of a box.</summary>
    Raise,

    /// <summary>Puts them down again.</summary>
    PutBack,

    /// <summary>Puts them into another box, or into the bin.</summary>
    Put,

    /// <summary>Asks for new cards.</summary>
    Deal,

    /// <summary>Opens a slot.</summary>
    Open,

    /// <summary>Lets a prop act.</summary>
    UseProp,

    /// <summary>Has ingredients taken out that nobody needs.</summary>
    Clear,
}
