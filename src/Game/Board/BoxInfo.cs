using System.Runtime.InteropServices;

namespace Zoqa.Board;

/// <summary>One slot of the board: whether it is open, how it opens, and its cards.</summary>
public sealed class BoxInfo(BoxStateData stateData, BoxUnlockState boxUnlockState, long unlockParam, bool isNoUseBox)
{
    /// <summary>Creates a slot that the level does not use.</summary>
    public BoxInfo() : this(new(), BoxUnlockState.None, 0, true)
    {
    }

    /// <summary>The saved state: whether the slot is open, and its cards.</summary>
    public BoxStateData stateData { get; } = stateData;

    /// <summary>Whether the level does not use this slot.</summary>
    public bool isNoUseBox { get; } = isNoUseBox;

    public BoxUnlockState boxUnlockState { get; private set; } = boxUnlockState;

    /// <summary>The <see cref="boxUnlockState"/> from the table, before the rules of the first city have changed it.</summary>
    public BoxUnlockState originUnlockState { get; } = boxUnlockState;

    /// <summary>
    /// What opens the slot, depending on <see cref="boxUnlockState"/>: a number of coins or completed orders, or a grade.
    /// </summary>
    public long unlockParam { get; private set; } = unlockParam;

    /// <summary>The price in coins; 0 if the slot is free or cannot be bought.</summary>
    public long Price => OpensByTap ? unlockParam : 0;

    public string PriceText => Price > 0 ? Price.ToBigNumExtension() : Lang.Text("boxUnlock_FreeTip");

    /// <summary>Whether the slot takes cards now. A seat does not while its guest is arriving or leaving.</summary>
    public bool canPutCard { get; set; } = !isNoUseBox;

    public bool IsUnlock => !isNoUseBox && stateData.isUnlock;

    /// <summary>Whether the slot is locked and the player can buy it.</summary>
    public bool IsForSale => !isNoUseBox && !IsUnlock && OpensByTap;

    bool OpensByTap => boxUnlockState is BoxUnlockState.CoinUnlock or BoxUnlockState.VideoUnlock or BoxUnlockState.VideoUnlockReceive;

    /// <summary>The cards from bottom to top.</summary>
    public List<int> CardIDs => stateData.cardIDs;

    /// <summary>The top card; 0 if the slot is empty.</summary>
    public int TopCard => CardIDs.Count == 0 ? 0 : CardIDs[^1];

    /// <summary>The number of equal cards on top.</summary>
    public int RunLength => RunOf(CardIDs);

    /// <summary>Opens the slot if it was waiting for this event.</summary>
    /// <param name="state">The event. <see cref="BoxUnlockState.VideoUnlock"/> opens any slot.</param>
    /// <param name="value">The number of orders or the grade that the player has reached.</param>
    /// <returns>Whether the slot was opened.</returns>
    public bool CheckUnlock(BoxUnlockState state, long value)
    {
        if (isNoUseBox || IsUnlock)
            return false;
        var opens = (state == boxUnlockState && value >= unlockParam)
            || state == BoxUnlockState.VideoUnlock
            || boxUnlockState == BoxUnlockState.VideoUnlockReceive;
        if (opens)
            UnlockBox();
        return opens;
    }

    public void UnlockBox() => stateData.isUnlock = true;

    public void LockBox() => stateData.isUnlock = false;

    public void ChangToCoinUnlock(long price)
    {
        unlockParam = price;
        boxUnlockState = BoxUnlockState.CoinUnlock;
    }

    public void ChangToVideoUnlock() => boxUnlockState = BoxUnlockState.VideoUnlock;

    public BoxUnlockState UndoStateChange() => boxUnlockState = originUnlockState;

    public void AddCard(IEnumerable<int> cards) => CardIDs.AddRange(cards);

    public static int RunOf(List<int> pile)
    {
        var cards = CollectionsMarshal.AsSpan(pile);
        return cards.IsEmpty ? 0 : cards.Length - 1 - cards.LastIndexOfAnyExcept(cards[^1]);
    }

    /// <summary>Removes cards from the top; 0 removes all.</summary>
    public void RemoveTopCard(int count)
    {
        var taken = count < 1 ? CardIDs.Count : Math.Min(count, CardIDs.Count);
        CardIDs.RemoveRange(CardIDs.Count - taken, taken);
    }
}
