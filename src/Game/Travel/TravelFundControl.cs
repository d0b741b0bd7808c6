namespace Zoqa.Travel;

public sealed class TravelFundData
{
    /// <summary>Ids of the treats that the player has taken.</summary>
    public List<int> travelFundGetList = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class TravelFundManager : DataManager<TravelFundData>;

/// <summary>The travel fund gives the player two items, called treats, for every grade of the journey.</summary>
public sealed class TravelFundControl : ControlBase<TravelFundControl>
{
    TravelFundManager manager = new();

    /// <summary>All treats, in the order of the journey.</summary>
    public List<TravelFundConfig> Stops => field ??= [.. Tables.dicTravelFund.Values.OrderBy(static stop => stop.order)];

    public bool HasOpen => Stops.Any(IsOpen);

    /// <summary>
    /// Whether to show a red dot. Only the first treat of a grade counts, because the player finds the second one beside it.
    /// </summary>
    bool HasNews => Stops.Exists(stop => stop.isVip != 1 && IsOpen(stop));

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        Home.AddFuncEntry(new(DynamicBtn.TravelFundItem, static () => Home.Open<TravelFundUI>()) { HasNews = () => HasNews });
        PropControl.I.WayToFree = WayTo;
    }

    /// <summary>
    /// The grade that unlocks a treat. It is calculated from the position of the treat between the beginning and the end of its
    /// city.
    /// </summary>
    public static int GradeOf(TravelFundConfig stop)
    {
        var start = stop.cityLevel < 2 ? 0 : CharacterInfoControl.EndOfCity(stop.cityLevel - 1);
        var end = CharacterInfoControl.EndOfCity(stop.cityLevel);
        return start + (int)(stop.percent * (end - start));
    }

    public static bool IsReached(TravelFundConfig stop) => GradeOf(stop) <= CharacterInfoControl.I.ChaGrade;

    public bool IsTaken(TravelFundConfig stop) => manager.data.travelFundGetList.Contains(stop.id);

    /// <summary>Whether the player can take the treat.</summary>
    public bool IsOpen(TravelFundConfig stop) => IsReached(stop) && !IsTaken(stop);

    /// <summary>The first treat with a certain item that the player can take.</summary>
    public TravelFundConfig? OpenFor(int item) => Stops.Find(stop => stop.itemid == item && IsOpen(stop));

    string WayTo(int item) => OpenFor(item) == null ? "" : Lang.Text("prop_free", Lang.Text("settingUI_home"), Lang.Text("StartEntry_TravelFund"));

    /// <summary>Gives the player all treats from a list that they can take.</summary>
    /// <param name="display">Whether to show the items in a pop-up.</param>
    public void Take(IEnumerable<TravelFundConfig> stops, bool display = true)
    {
        var open = stops.Where(IsOpen).ToList();
        if (open.Count == 0)
            return;
        manager.data.travelFundGetList.AddRange(open.Select(static stop => stop.id));
        manager.Save();
        ItemhControl.I.AddRewards(open.Select(static stop => new RewardData(stop.itemid, stop.itemcount)), display);
        foreach (var stop in open)
            AdControl.I.ReportActivityReward("travelfund", stop.id.ToString());
    }
}
