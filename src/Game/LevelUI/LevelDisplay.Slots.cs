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

    /// <summary>The cheapest slot glows as soon as the coins for it have arrived, but never beside the places for raised cards.</summary>
    protected void RefreshBoxState()
    {
        var coins = GameControl.I?.Raised == null ? CharacterInfoControl.I.ChaAnimationCoin : 0;
        var next = cardsItems.Where(item => item.Info.IsForSale && item.Info.Price <= coins).MinBy(static item => item.Info.Price);
        foreach (var item in cardsItems)
            item.RefreshState(item == next);
    }
}
