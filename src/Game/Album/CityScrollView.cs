namespace Zoqa.Album;

/// <summary>The postcards of all cities, from the first that was not read yet; else from where the player is.</summary>
public sealed class CityScrollView : LoopScrollBaseView<CityConfig>
{
    public override void Init()
    {
        base.Init();
        var first = allConfigList.FindIndex(Places.IsNew);
        GoTo(first >= 0 ? first : allConfigList.FindLastIndex(Places.IsKnown));
    }

    /// <summary>A postcard was read.</summary>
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
