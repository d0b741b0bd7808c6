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
    PassUnlock,
    CoinUnlock,
    ComOrderUnlock,
    CityEvenChalUnlock,
    MidAutumnGradeUnlock,
}
