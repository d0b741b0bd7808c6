using Zoqa.Engine.UI;

namespace Zoqa.MoonFair;

/// <summary>One of the drinks of the day.</summary>
public sealed class MidAutumnSignCupItem(int drink) : FestivalCupItem
{
    public int Drink => drink;

    protected override void Awake()
    {
        base.Awake();
        if (ConfigMgr.Instance.dicMidAutumnMilkTea.GetValueOrDefault(drink) is { } row)
            Get<Image>("imgCup").ShowDrink(row.imgName);
    }
}
