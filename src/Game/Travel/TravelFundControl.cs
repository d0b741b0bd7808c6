namespace Zoqa.Travel;

public sealed class TravelFundData
{
    /// <summary>The numbers of the treats that were taken.</summary>
    public List<int> travelFundGetList = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class TravelFundManager : DataManager<TravelFundData>;

/// <summary>Treats along the way: two for every grade of the journey, each for who takes it once.</summary>
public sealed class TravelFundControl : ControlBase<TravelFundControl>
{
    TravelFundManager manager = new();

    /// <summary>In the order of the way.</summary>
    public List<TravelFundConfig> Stops => field ??= [.. ConfigMgr.Instance.dicTravelFund.Values.OrderBy(static stop => stop.order)];

    public bool HasOpen => Stops.Any(IsOpen);

    /// <summary>Only the first treat of a grade calls the player. He finds the second one with it.</summary>
    bool HasNews => Stops.Exists(stop => stop.isVip != 1 && IsOpen(stop));

    static StartUICtrl Home => StartUICtrl.I;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        Home.AddFuncEntry(new(DynamicBtn.TravelFundItem, static () => Home.Open<TravelFundUI>()) { HasNews = () => HasNews });
        PropControl.I.WayToFree = WayTo;
    }

    /// <summary>The grade that brings a treat: so far along the way from the end of one city to that of the next.</summary>
    public static int GradeOf(TravelFundConfig stop)
    {
        var (start, end) = (stop.cityLevel < 2 ? 0 : CharacterInfoControl.EndOfCity(stop.cityLevel - 1), CharacterInfoControl.EndOfCity(stop.cityLevel));
        return start + (int)(stop.percent * (end - start));
    }

    public static bool IsReached(TravelFundConfig stop) => GradeOf(stop) <= CharacterInfoControl.I.ChaGrade;

    public bool IsTaken(TravelFundConfig stop) => manager.data.travelFundGetList.Contains(stop.id);

    /// <summary>It can be taken.</summary>
    public bool IsOpen(TravelFundConfig stop) => IsReached(stop) && !IsTaken(stop);

    /// <summary>The first treat with one of these that can be taken.</summary>
    public TravelFundConfig? OpenFor(int item) => Stops.Find(stop => stop.itemid == item && IsOpen(stop));

    string WayTo(int item) => OpenFor(item) == null ? "" : Lang.Text("prop_free", Lang.Text("settingUI_home"), Lang.Text("StartEntry_TravelFund"));

    /// <param name="display">Shows them in a pop-up.</param>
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
