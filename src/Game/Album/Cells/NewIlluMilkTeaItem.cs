using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A fair with its places.</summary>
public sealed class NewIlluMilkTeaItem : DynamicBaseItem
{
    const float PlaceHeight = 342, Gap = 12;

    readonly List<CityActivityInfoItem> places = [];
    DynamicListProvider<AlbumFair> provider = null!;

    public override void OnCreate(IDynamicListProvider provider) => this.provider = (DynamicListProvider<AlbumFair>)provider;

    public override void OnRenderer(int index)
    {
        var fair = provider.GetData(index);
        var known = fair.Places.Count(static place => place != null && Places.IsKnown(place));
        Get("UnlockNode").SetActive(fair.IsOpen);
        Get("LockNode").SetActive(!fair.IsOpen);
        Get<Text>("nameText").Value = Lang.Text(fair.Fair?.Row.ActivityName ?? "");
        Get<Text>("nameText_Lock").Value = fair.Fair?.WhenItComes ?? Lang.Text(LangKeyConst.CityEventLock);
        Get<Text>(fair.IsOpen ? "proText" : "proText_Lock").SetLang("collectPro", known, fair.Places.Length);
        while (places.Count < fair.Places.Length)
            AddPlace();
        for (var i = 0; i < places.Count; i++)
        {
            places[i].SetVisible(i < fair.Places.Length);
            if (i < fair.Places.Length)
                places[i].SetData(fair, i);
        }
    }

    void AddPlace()
    {
        var place = new CityActivityInfoItem();
        place.Instantiate(Get("objItems").Transform);
        place.rectTransform.AnchorMin = place.rectTransform.AnchorMax = place.rectTransform.Pivot = new(0.5f, 1);
        place.rectTransform.AnchoredPosition = new(0, -Gap - (PlaceHeight + Gap) * places.Count);
        places.Add(place);
    }
}
