namespace Zoqa.Level;

/// <summary>How the slots open.</summary>
public abstract partial class LevelModel
{
    /// <summary>A locked slot whose turn has come: no seat is offered before those that the level begins with.</summary>
    public bool IsOnOffer(int slot) => Boxes[slot] is { isNoUseBox: false, IsUnlock: false } && (!BoxControl.IsCommitBox(slot) || BoxControl.OrderOfBox(slot) < Seats);

    /// <summary>Opens the slots that wait for this: completed orders, or the grade of an event.</summary>
    /// <param name="reached">How far the player is.</param>
    public void OpenSlots(BoxUnlockState state, long reached)
    {
        for (var slot = 0; slot < Boxes.Length; slot++)
            if (Boxes[slot].boxUnlockState == state && Boxes[slot].CheckUnlock(state, reached))
                Open(slot);
    }

    /// <summary>The player pays for a slot, or takes a free one; false when the coins are short.</summary>
    public bool BuySlot(int slot)
    {
        var (box, player) = (Boxes[slot], CharacterInfoControl.I);
        if (!box.IsForSale || !IsOnOffer(slot) || player.ChaCoin < box.Price)
            return false;
        box.UnlockBox();
        player.AddCoin(-box.Price);
        Open(slot);
        return true;
    }

    /// <summary>A slot was opened.</summary>
    protected internal virtual void OnOpened(int box)
    {
    }

    /// <summary>A place for a customer brings an order with it.</summary>
    void Open(int slot)
    {
        Save();
        OnOpened(slot);
        if (BoxControl.IsCommitBox(slot))
            RandomOrderInfo(BoxControl.OrderOfBox(slot), false);
        BoxControl.I.Opened.Raise(slot);
        ITutorial.Current.OnAction(BoardAction.Open, slot);
    }
}
