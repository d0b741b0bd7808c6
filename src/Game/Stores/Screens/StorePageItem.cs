using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>Opens a stall of the market.</summary>
public sealed class StorePageItem(Store store, Action<Store> onClick) : BaseItem
{
    static readonly Color ink = Color.Parse("#A5611B"), chosenInk = Color.Parse("#FFF1D3");

    public void Choose(Store chosen)
    {
        Get("pageIcon").SetActive(store == chosen);
        Get<Text>("txt_page").Color = store == chosen ? chosenInk : ink;
    }

    protected override void Awake()
    {
        Get<Text>("txt_page").SetLang(store.StoreConfig.name.key);
        gameObject.GetComponent<Button>()!.AddClick(() => onClick(store));
    }
}
