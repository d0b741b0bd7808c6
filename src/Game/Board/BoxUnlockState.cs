namespace Zoqa.Board;

/// <summary>How a locked slot of the board opens.</summary>
public enum BoxUnlockState
{
    None,

    /// <summary>The seat of the first guest, open from the start.</summary>
    Receive,

    /// <summary>The seat of another guest; opens for a video.</summary>
    VideoUnlockReceive,
    VideoUnlock,

    /// <summary>Opens when the player visits the city again after passing it.</summary>
    PassUnlock,
    CoinUnlock,
    ComOrderUnlock,
    CityEvenChalUnlock,
    MidAutumnGradeUnlock,
}
