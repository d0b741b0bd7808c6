namespace Zoqa.Christmas;

/// <summary>How far the festival of a winter is.</summary>
public enum ChristmasState
{
    NotStarted,

    /// <summary>It is announced.</summary>
    Preparing,

    /// <summary>The tree is decorated.</summary>
    ActiveFirst,

    /// <summary>The sleigh goes round.</summary>
    ActiveSec,

    /// <summary>Only the gingerbread house is open.</summary>
    Ended,
    Closed,
}
