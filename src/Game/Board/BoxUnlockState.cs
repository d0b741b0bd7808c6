namespace Zoqa.Board;

/// <summary>How a locked slot of the board opens.</summary>
public enum BoxUnlockState
{
    None,

    /// <summary>The first customer's; open from the start.</summary>
    Receive,

    /// <summary>A customer's, for a video.</summary>
    VideoUnlockReceive,
    VideoUnlock,

    /// <summary>For whoever has passed the city, when he visits it again.</summary>
    PassUnlock,
    CoinUnlock,
    ComOrderUnlock,
    CityEvenChalUnlock,
    MidAutumnGradeUnlock,
}
