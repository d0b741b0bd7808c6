using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>Opens a stall of the market.</summary>
public sealed class StorePageItem(Store store, Action<Store> onClick) : BaseItem
{
    static readonly Color ink = Color.Parse("#975919"), chosenInk = Color.Parse("#FFF1D3"), chosenRim = Color.Parse("#A32A5E");

    public void Choose(Store chosen)
    {
        Get("pageIcon").SetActive(store == chosen);
        var text = Get<Text>("txt_page");
        (text.Color, text.RimColor) = store == chosen ? (chosenInk, chosenRim) : (ink, default);
    }

    protected override void Awake()
    {
        Get<Text>("txt_page").SetLang(store.StoreConfig.name.key);
        gameObject.GetComponent<Button>()!.AddClick(() => onClick(store));
    }
}
