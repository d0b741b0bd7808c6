using System.Runtime.InteropServices;

namespace Zoqa.Board;

/// <summary>One slot of the board: whether it is open, how it opens, and which cards lie in it.</summary>
public sealed class BoxInfo(BoxStateData stateData, BoxUnlockState boxUnlockState, long unlockParam, bool isNoUseBox)
{
    /// <summary>A slot that the level does not have.</summary>
    public BoxInfo() : this(new(), BoxUnlockState.None, 0, true)
    {
    }

    /// <summary>The saved part.</summary>
    public BoxStateData stateData { get; } = stateData;

    public bool isNoUseBox { get; } = isNoUseBox;

    public BoxUnlockState boxUnlockState { get; private set; } = boxUnlockState;

    public BoxUnlockState originUnlockState { get; } = boxUnlockState;

    /// <summary>The price in coins, or what else it takes.</summary>
    public long unlockParam { get; private set; } = unlockParam;

    /// <summary>In coins. What has turned from coins to a video keeps its price.</summary>
    public long Price => OpensByTap ? unlockParam : 0;

    public string PriceText => Price > 0 ? Price.ToBigNumExtension() : Lang.Text("boxUnlock_FreeTip");

    /// <summary>False while the customer of the slot is on the way.</summary>
    public bool canPutCard { get; set; } = !isNoUseBox;

    public bool IsUnlock => !isNoUseBox && stateData.isUnlock;

    /// <summary>A tap opens it when the player has the coins.</summary>
    public bool IsForSale => !isNoUseBox && !IsUnlock && OpensByTap;

    bool OpensByTap => boxUnlockState is BoxUnlockState.CoinUnlock or BoxUnlockState.VideoUnlock or BoxUnlockState.VideoUnlockReceive;

    /// <summary>The lowest first.</summary>
    public List<int> CardIDs => stateData.cardIDs;

    /// <summary>0 when there is none.</summary>
    public int TopCard => CardIDs.Count == 0 ? 0 : CardIDs[^1];

    /// <summary>How many equal cards lie on top.</summary>
    public int RunLength => RunOf(CardIDs);

    /// <summary>Opens the slot when this is what it waits for. A watched video opens any.</summary>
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

    public void ChangToCoinUnlock(long price) => (unlockParam, boxUnlockState) = (price, BoxUnlockState.CoinUnlock);

    public void ChangToVideoUnlock() => boxUnlockState = BoxUnlockState.VideoUnlock;

    public BoxUnlockState UndoStateChange() => boxUnlockState = originUnlockState;

    public void AddCard(IEnumerable<int> cards) => CardIDs.AddRange(cards);

    public static int RunOf(List<int> pile)
    {
        var cards = CollectionsMarshal.AsSpan(pile);
        return cards.IsEmpty ? 0 : cards.Length - 1 - cards.LastIndexOfAnyExcept(cards[^1]);
    }

    /// <summary>Takes cards from the top; 0 takes them all.</summary>
    public void RemoveTopCard(int count)
    {
        var taken = count < 1 ? CardIDs.Count : Math.Min(count, CardIDs.Count);
        CardIDs.RemoveRange(CardIDs.Count - taken, taken);
    }
}
