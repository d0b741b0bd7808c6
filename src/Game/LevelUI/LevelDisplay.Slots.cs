using Zoqa.Engine;

namespace Zoqa.MainMenu;

/// <summary>The slots of the board, as far as they can be bought.</summary>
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

    /// <summary>There is room again, so no help is offered.</summary>
    protected virtual void OnOpened(int box)
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        RefreshBoxState();
    }

    /// <summary>The plate with the price of a slot.</summary>
    public RectTransform PriceOf(int slot) => cardsItems[slot].coinClik;

    /// <summary>
    /// The cheapest slot that the player can pay for glows while he has use for it, but never beside the places for raised cards, nor
    /// shortly before he travels on.
    /// </summary>
    protected void RefreshBoxState()
    {
        var isWanted = GameControl.I?.Raised == null && Level.IsTight() && !(Level.IsTravelling && CharacterInfoControl.I.IsLeavingSoon);
        var next = isWanted ? Level.ToBuy(CharacterInfoControl.I.ChaAnimationCoin) : null;
        foreach (var item in cardsItems)
            item.RefreshState(item.slotIndex == next);
    }
}
