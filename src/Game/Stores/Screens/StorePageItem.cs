/*
 * Labels a tab with its store's name and hands that store to onClick when tapped. A tap does not
 * recolour the tab; the owner must call ShowSelection on its tabs after the choice changes.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>A tab that opens a stall of the market.</summary>
public sealed class StorePageItem(Store store, Action<Store> onClick) : BaseItem
{
    /// <summary>
    /// StorePage2Item uses these too, so a change affects both kinds of tab.
    /// </summary>
    internal static readonly Color ChosenInk = Color.Parse("#FFF1D3"), ChosenRim = Color.Parse("#A32A5E");

    static readonly Color ink = Color.Parse("#975919");

    public void ShowSelection(Store chosen)
    {
        Get("pageIcon").SetActive(store == chosen);
        var text = Get<Text>("txt_page");
        (text.Color, text.RimColor) = store == chosen ? (ChosenInk, ChosenRim) : (ink, default);
    }

    protected override void Awake()
    {
        Get<Text>("txt_page").SetLang(store.StoreConfig.name.key);
        gameObject.GetComponent<Button>()!.AddClick(() => onClick(store));
    }
}
