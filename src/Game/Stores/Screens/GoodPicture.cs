using Zoqa.Engine.UI;

namespace Zoqa.Stores;

/// <summary>What the market shows of a good: its icon, or the guest who would come.</summary>
/// <param name="place">Has a place for both by their usual names.</param>
public sealed class GoodPicture(UIObject place)
{
    readonly RolePlace guest = new(place.Get("guest"));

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
