using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A place of a fair, on the way to the next one.</summary>
public sealed class CityActivityInfoItem : BaseItem
{
    AlbumFair fair = null!;
    CityConfig? place;

    /// <param name="index">Of the place on its fair.</param>
    public void SetData(AlbumFair fair, int index)
    {
        (this.fair, place) = (fair, fair.Places[index]);
        Get("imgLine").SetActive(index < fair.Places.Length - 1);
        Refresh();
    }

    public override void Refresh()
    {
        var isKnown = place != null && Places.IsKnown(place);
        Get("objUnlock").SetActive(isKnown);
        Get("objLock").SetActive(!isKnown);
        Get("RedotParent").SetActive(isKnown && Places.IsNew(place!));
        if (!isKnown)
        {
            ShowFromAfar();
            return;
        }
        Get<Image>("CityIcon").ShowCity(place!.cityBg);
        Get<Image>("LeftIcon").SetTexturesSprite("CityEventIcon/" + place.imageName);
    }

    protected override void Awake()
    {
        Get<Button>("CityDetail").AddClick(Open);
        Get("objUnlock").AddClick(Open);
    }

    /// <summary>Where the player has not been he sees the place from outside, and only its evening light as long as the fair is on its way.</summary>
    void ShowFromAfar()
    {
        Get("fairView").SetActive(place != null);
        Get("fairLock").SetActive(!fair.IsOpen);
        if (place == null)
            return;
        Get<Image>("fairView").SetSpriteNew(fair.IsOpen ? "fair-" + fair.Fair!.Row.ActivityTexture : "fair-evening", "album");
        Get<Image>("fairIcon").SetTexturesSprite($"CityEventIcon/{place.imageName}{(fair.IsOpen ? "" : Fair.Evening)}");
    }

    void Open()
    {
        var all = Places.OfFairs();
        GameFrameEntry.GetModule<UIModule>().Show<NewCitysIllustrateDetailUI>(all.FindIndex(other => other.id == place!.id), all);
    }
}
