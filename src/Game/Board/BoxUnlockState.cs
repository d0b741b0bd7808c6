namespace Zoqa.Board;

/// <summary>How a locked slot of the board opens.</summary>
public enum BoxUnlockState
{
    None,

    /// <summary>The seat of the first guest, open from the start.</summary>
    Receive,

    /// <summary>The seat of another guest. Opens like <see cref="VideoUnlock"/>.</summary>
    VideoUnlockReceive,

    /// <summary>
    /// A video slot. In spite of the name, a tap opens it without a short break. It is free, unless it has kept the price that it
    /// had as <see cref="CoinUnlock"/>.
    /// </summary>
    VideoUnlock,

    /// <summary>Opens when the player visits the city again after passing it.</summary>
    PassUnlock,
    CoinUnlock,

    /// <summary>Opens after a number of completed orders.</summary>
    ComOrderUnlock,

    /// <summary>Opens at a grade of a city fair.</summary>
    CityEvenChalUnlock,

    /// <summary>Opens at a grade of another event.</summary>
    MidAutumnGradeUnlock,
}
