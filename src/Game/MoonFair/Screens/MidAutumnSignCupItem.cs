using Zoqa.Engine.UI;

namespace Zoqa.MoonFair;

/// <summary>One of the day's drinks at the fortune sticks.</summary>
public sealed class MidAutumnSignCupItem(int drink) : FestivalCupItem
{
    public int Drink => drink;

    protected override void Awake()
    {
        base.Awake();
        if (Tables.dicMidAutumnMilkTea.GetValueOrDefault(drink) is { } row)
            Get<Image>("imgCup").ShowDrink(row.imgName);
    }
}
