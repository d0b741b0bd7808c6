using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>A tab that opens a page of a shop. A red dot shows that something on the page is free.</summary>
/// <param name="stores">Ids of the stores on the page.</param>
public sealed class StorePage2Item(string name, int[] stores, Action onClick) : BaseItem
{
    static readonly Color ink = Color.Parse("#E6843C");

    Look? onCream;

    public void SetSelected(bool isChosen)
    {
        Get("pageIcon").SetActive(isChosen);
        var text = Get<Text>("txt_page");
        (text.Color, text.RimColor) = isChosen ? (StorePageItem.ChosenInk, StorePageItem.ChosenRim) : (ink, default);
        text.Look = isChosen ? null : onCream;
    }

    public override void Refresh() => Get("Red").SetActive(stores.Any(static store => ShopControl.I.GetStore(store)?.HasGift == true));

    protected override void Awake()
    {
        Get<Text>("txt_page").SetLang(name);
        onCream = Get<Text>("txt_page").Look;
        gameObject.GetComponent<Button>()!.AddClick(onClick);
        SetSelected(false);
        Refresh();
    }
}
