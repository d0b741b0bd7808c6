using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A place of a fair, on the way to the next one.</summary>
public sealed class CityActivityInfoItem : BaseItem
{
    CityConfig? place;

    /// <param name="place">Null for one that nobody has heard of yet.</param>
    public void SetData(CityConfig? place, bool isLast)
    {
        this.place = place;
        Get("imgLine").SetActive(!isLast);
        Refresh();
    }

    public override void Refresh()
    {
        var isKnown = place != null && Places.IsKnown(place);
        Get("objUnlock").SetActive(isKnown);
        Get("objLock").SetActive(!isKnown);
        Get("RedotParent").SetActive(isKnown && Places.IsNew(place!));
        if (!isKnown)
            return;
        Get<Image>("CityIcon").SetTexturesSprite("CityBg/" + place!.cityBg);
        Get<Image>("LeftIcon").SetTexturesSprite("CityEventIcon/" + place.imageName);
    }

    protected override void Awake()
    {
        Get<Button>("CityDetail").AddClick(Open);
        Get("objUnlock").AddClick(Open);
    }

    void Open()
    {
        var all = Places.OfFairs();
        GameFrameEntry.GetModule<UIModule>().Show<NewCitysIllustrateDetailUI>(all.FindIndex(other => other.id == place!.id), all);
    }
}
