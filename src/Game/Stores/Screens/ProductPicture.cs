using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>Shows the icon of a product in the market, or the guest whom it invites.</summary>
/// <param name="place">Must contain the objects "icon" and "guest".</param>
public sealed class ProductPicture(UIObject place)
{
    readonly GuestPicture guest = new(place.Get("guest"));

    public void Show(int item)
    {
        var isGuest = ItemhControl.I.GetItemType(item) == ItemhType.Role;
        place.Get("guest").SetActive(isGuest);
        place.Get("icon").SetActive(!isGuest);
        if (isGuest)
            guest.Show(ItemhControl.I.GetContentId(item));
        else
            place.Get<Image>("icon").SetItemIcon(item);
    }
}
