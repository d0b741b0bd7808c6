/*
 * Connects a drink's data to a reusable list cell. The cell keeps the provider from OnCreate, and
 * OnRenderer uses it to look up the drink for an index.
 */
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

sealed class ShelfDrink(string picture, Action choose) : ISelectData
{
    public string Picture => picture;

    public Action Choose => choose;

    public bool Selected { get; set; }
}

/// <summary>A cell of the shelf, which shows one drink.</summary>
sealed class ShelfCell : DynamicBaseItem, IDynamicRenderSelect
{
    DynamicListProvider<ShelfDrink> drinks = null!;
    /// <summary>
    /// The click handler is added once and reads this field at the time of the tap, so it chooses
    /// the drink rendered last.
    /// </summary>
    ShelfDrink drink = null!;
    Image picture = null!, plate = null!;
    Text number = null!;

    public override void OnCreate(IDynamicListProvider provider) => drinks = (DynamicListProvider<ShelfDrink>)provider;

    public override void OnRenderer(int index)
    {
        drink = drinks.GetData(index);
        number.Value = $"{index + 1}";
        picture.ShowDrink(drink.Picture);
        Tween.KillAll(picture, complete: true);
        // Clears the pink plate that a previously selected drink may have left on this cell.
        OnDeSelect();
    }

    public void OnSelect()
    {
        plate.Color = Color.Parse("#FF94B4");
        picture.Transform.LocalScale = new(0.8f, 0.8f, 1);
        picture.Transform.ScaleTo(1, 0.4f).Eased(Ease.OutBack, 4);
    }

    public void OnDeSelect() => plate.Color = Color.White;

    protected override void InitializeComponent()
    {
        picture = Get<Image>("picture");
        plate = Get<Image>("plate");
        number = Get<Text>("number");
        gameObject.GetComponent<Button>().AddClick(() => drink.Choose());
    }
}
