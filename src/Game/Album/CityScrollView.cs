namespace Zoqa.Album;

/// <summary>
/// The postcards of all cities. The list starts at the first unread postcard, or otherwise at the last city that the player has
/// reached.
/// </summary>
public sealed class CityScrollView : LoopScrollBaseView<CityConfig>
{
    public override void Init()
    {
        base.Init();
        var first = allConfigList.FindIndex(Places.IsNew);
        GoTo(first >= 0 ? first : allConfigList.FindLastIndex(Places.IsKnown));
    }

    /// <summary>Scrolls to a city whose postcard the player has just read.</summary>
    public void Follow(CityConfig city)
    {
        UpdateList();
        GoTo(allConfigList.FindIndex(other => other.id == city.id));
    }

    protected override void LoadConfigList() => allConfigList = Places.Cities();

    void GoTo(int city)
    {
        if (city < 0)
            return;
        SetContentPos(verticalInterval * city);
        OnContentChange();
    }
}
