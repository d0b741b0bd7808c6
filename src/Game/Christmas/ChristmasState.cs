namespace Zoqa.Christmas;

/// <summary>The state of a year's festival.</summary>
public enum ChristmasState
{
    NotStarted,

    /// <summary>The festival is announced.</summary>
    Preparing,

    /// <summary>The first part of the festival, when the player can decorate the tree.</summary>
    ActiveFirst,

    /// <summary>The second part of the festival, with the sleigh ride.</summary>
    ActiveSec,

    /// <summary>The festival is over, and only the gingerbread house is still open.</summary>
    Ended,
    Closed,
}
