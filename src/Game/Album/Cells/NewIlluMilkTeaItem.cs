/*
 * Renders one fair as a card with two sides. OnRenderer fetches the fair, sets the header and
 * calls ShowPlaces or ShowDrinks, each of which hides the cells of the other. Cells are created on
 * demand under one shared parent and kept for later renders, so both lists only grow. The chosen
 * side is stored in the fair, so it is not lost when this card renders another one.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>The card of a fair. It shows the stops of the fair, and its drinks on the back.</summary>
public sealed class NewIlluMilkTeaItem : DynamicBaseItem
{
    const float PlaceHeight = 342, Gap = 12, Edge = 10;
    const int DrinksPerRow = 4;

    static readonly Vector2 drinkSize = new(204, 250);

    readonly List<CityActivityInfoItem> places = [];
    readonly List<MilkTeaLoopItem> drinks = [];
    DynamicListProvider<AlbumFair> provider = null!;
    AlbumFair fair = null!;

    public override void OnCreate(IDynamicListProvider provider) => this.provider = (DynamicListProvider<AlbumFair>)provider;

    public override void OnRenderer(int index)
    {
        fair = provider.GetData(index);
        Get("UnlockNode").SetActive(fair.IsOpen);
        Get("LockNode").SetActive(!fair.IsOpen);
        Get<Text>("nameText").Value = Lang.Text(fair.Fair?.Row.ActivityName ?? "");
        // A placeholder has no fair, so the null falls through to the general text.
        Get<Text>("nameText_Lock").Value = fair.Fair?.OpeningHint ?? Lang.Text(LangKeyConst.CityEventLock);
        Get("toDrinks").SetActive(!fair.ShowsDrinks);
        Get("toPlaces").SetActive(fair.ShowsDrinks);
        if (fair.ShowsDrinks)
            ShowDrinks(DrinkGroup.OfFair(fair.Fair!.Id));
        else
            ShowPlaces();
    }

    protected override void Awake() => Get<Button>("turn").AddClick(() =>
    {
        // Must change before the update is requested, because OnRenderer picks the side from it.
        fair.ShowsDrinks = !fair.ShowsDrinks;
        provider.UpdateItemData(provider.IndexOf(fair));
    });

    void ShowPlaces()
    {
        // Null stops count towards the total but not as known, so a placeholder with three of them
        // shows 0 of 3.
        ShowProgress(fair.Places.Count(static place => place != null && Places.IsKnown(place)), fair.Places.Length);
        drinks.ForEach(static drink => drink.GameObject.SetActive(false));
        while (places.Count < fair.Places.Length)
            AddPlace();
        // Runs over the cells, not the stops: with 5 cells and 3 stops, the last 2 are hidden and
        // get no data.
        for (var i = 0; i < places.Count; i++)
        {
            places[i].SetVisible(i < fair.Places.Length);
            if (i < fair.Places.Length)
                places[i].SetData(fair, i);
        }
    }

    void ShowDrinks(DrinkGroup menu)
    {
        ShowProgress(menu.Known, menu.Drinks.Count);
        places.ForEach(static place => place.SetVisible(false));
        while (drinks.Count < menu.Drinks.Count)
            AddDrink();
        for (var i = 0; i < drinks.Count; i++)
        {
            drinks[i].GameObject.SetActive(i < menu.Drinks.Count);
            if (i < menu.Drinks.Count)
                drinks[i].Init(menu.Drinks[i]);
        }
    }

    void ShowProgress(int known, int all) => Get<Text>(fair.IsOpen ? "proText" : "proText_Lock").SetLang("collectPro", known, all);

    void AddPlace()
    {
        var place = new CityActivityInfoItem();
        place.Instantiate(Get("objItems").Transform);
        place.rectTransform.AnchorMin = place.rectTransform.AnchorMax = place.rectTransform.Pivot = new(0.5f, 1);
        // The count serves as the index of the new cell, so the cell is added to the list
        // afterwards. The first three offsets are -12, -366 and -720.
        place.rectTransform.AnchoredPosition = new(0, -Gap - (PlaceHeight + Gap) * places.Count);
        places.Add(place);
    }

    void AddDrink()
    {
        var template = BundleStore.Content.Load<Template>(AssetPath.Template("UI/Items/MilkTeaIllustreateItem"));
        var drink = template.Instantiate(Get("objItems").Transform).GetComponent<MilkTeaLoopItem>()!;
        var (row, column) = Math.DivRem(drinks.Count, DrinksPerRow);
        // For the fifth drink the count is 4, which gives row 1 and column 0: the corner is (22,
        // -274), and half the size moves it to the centre at (124, -399).
        var corner = new Vector2(Edge + Gap, -Gap) + new Vector2(column, -row) * (drinkSize + new Vector2(Gap));
        drink.RectTrans.AnchoredPosition = corner + new Vector2(drinkSize.X, -drinkSize.Y) / 2;
        drinks.Add(drink);
    }
}
