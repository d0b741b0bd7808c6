namespace Zoqa.MainMenu;

/// <summary>The slots of the board, as far as they can be bought.</summary>
public partial class NewMainLevelPlayUI
{
    readonly List<CardsItem> cardsItems = [];

    public IReadOnlyList<CardsItem> CardsItems => cardsItems;

    void BindCardsItems()
    {
        if (GameControl.I is not { } board)
            return;
        while (cardsItems.Count < board.Boxes.Count)
        {
            var item = new CardsItem();
            item.Instantiate(Get("slot"), Get("cardsContent").Transform);
            cardsItems.Add(item);
        }
        for (var i = 0; i < cardsItems.Count; i++)
            cardsItems[i].SetData(board.Boxes[i]);
        RefreshBoxState();
    }

    /// <summary>The cheapest slot glows as soon as the player can pay for it.</summary>
    void RefreshBoxState()
    {
        var coins = CharacterInfoControl.I.ChaCoin;
        var next = cardsItems.Where(item => item.IsForSale && item.Price <= coins).MinBy(static item => item.Price);
        foreach (var item in cardsItems)
            item.RefreshState(item == next);
    }
}
