namespace Zoqa.Level;

// Opens the slots of a level.
public abstract partial class LevelModel
{
    /// <summary>
    /// Whether a slot is locked and can be opened now. The fourth seat is only on offer when the third is open.
    /// </summary>
    public bool IsOnOffer(int slot) => Boxes[slot] is { isNoUseBox: false, IsUnlock: false }
        && (!BoxControl.IsCommitBox(slot) || BoxControl.OrderOfBox(slot) < Seats);

    /// <summary>Opens the slots that wait for a number of completed orders, or for a grade of an event.</summary>
    /// <param name="state">What the slots wait for.</param>
    /// <param name="reached">The number or grade that the player has reached.</param>
    public void OpenSlots(BoxUnlockState state, long reached)
    {
        for (var slot = 0; slot < Boxes.Length; slot++)
            if (Boxes[slot].boxUnlockState == state && Boxes[slot].CheckUnlock(state, reached))
                AfterUnlock(slot);
    }

    /// <summary>Buys a slot, or opens a free one.</summary>
    /// <returns>Whether the slot was opened. False if the player does not have enough coins.</returns>
    public bool BuySlot(int slot)
    {
        var box = Boxes[slot];
        var player = CharacterInfoControl.I;
        if (!box.IsForSale || !IsOnOffer(slot) || player.ChaCoin < box.Price)
            return false;
        box.UnlockBox();
        player.AddCoin(-box.Price);
        AfterUnlock(slot);
        return true;
    }

    protected internal virtual void OnOpened(int box)
    {
    }

    void AfterUnlock(int slot)
    {
        Save();
        OnOpened(slot);
        if (BoxControl.IsCommitBox(slot))
            RandomOrderInfo(BoxControl.OrderOfBox(slot), false);
        BoxControl.I.Opened.Raise(slot);
        ITutorial.Current.OnAction(BoardAction.Open, slot);
    }
}
