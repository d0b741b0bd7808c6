using Zoqa.Engine;

namespace Zoqa.MainMenu;

// The slots of the board, with their prices.
public abstract partial class LevelDisplay
{
    readonly List<CardsItem> cardsItems = [];

    void BindCardsItems()
    {
        if (GameControl.I is not { } board)
            return;
        UIUtils.RefreshList(cardsItems, board.Boxes, static (item, box) => item.SetData(box), box =>
        {
            var item = new CardsItem();
            item.Instantiate(Get("slot"), Get("cardsContent").Transform);
            item.SetData(box);
            cardsItems.Add(item);
        });
        RefreshBoxState();
    }

    /// <summary>Called when a slot has been opened. Cancels offers of help, because there is room again.</summary>
    protected virtual void OnOpened(int box)
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        RefreshBoxState();
    }

    /// <summary>The plate that shows the price of a slot.</summary>
    public RectTransform PriceOf(int slot) => cardsItems[slot].coinClik;

    /// <summary>
    /// Updates all slots. If no cards can move between trays, highlights the slot that the player should buy, except while cards are
    /// raised.
    /// </summary>
    protected void RefreshBoxState()
    {
        var isWanted = GameControl.I?.Raised == null && !Level.CanMoveBetweenTrays();
        var next = isWanted ? FingerMove.SlotToBuy(Level, CharacterInfoControl.I.ChaAnimationCoin) : null;
        foreach (var item in cardsItems)
            item.RefreshState(item.slotIndex == next);
    }
}
