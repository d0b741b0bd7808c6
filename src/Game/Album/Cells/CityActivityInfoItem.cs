using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A stop on the card of a fair, with a line to the next stop.</summary>
public sealed class CityActivityInfoItem : BaseItem
{
    AlbumFair fair = null!;

    /// <summary>The city of the stop; null on a placeholder for future fairs.</summary>
    CityConfig? place;

    /// <param name="index">Index of the stop in <see cref="AlbumFair.Places"/>.</param>
    public void SetData(AlbumFair fair, int index)
    {
        this.fair = fair;
        place = fair.Places[index];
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
            ShowUnknown();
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

    /// <summary>
    /// Shows a stop that the player has not reached yet: only the outside, and in the evening while the fair is closed.
    /// </summary>
    void ShowUnknown()
    {
        Get("fairView").SetActive(place != null);
        Get("fairLock").SetActive(!fair.IsOpen);
        if (place == null)
            return;
        Get<Image>("fairView").SetSpriteNew(fair.IsOpen ? "fair-" + fair.Fair!.Row.ActivityTexture : "fair-evening", "album");
        Get<Image>("fairIcon").SetTexturesSprite($"CityEventIcon/{place.imageName}{(fair.IsOpen ? "" : Fair.EveningSuffix)}");
    }

    void Open()
    {
        var all = Places.OfFairs();
        Screens.Show<NewCitysIllustrateDetailUI>(all.FindIndex(other => other.id == place!.id), all);
    }
}
