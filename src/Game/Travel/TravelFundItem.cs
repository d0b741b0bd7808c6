/*
 * Fills one row entry of the journey list: lane state, treat, the road from the previous stop and
 * the city sign. Awake wires up the parts and the click, OnCreate keeps the provider, and
 * OnRenderer then binds the item to the stop at a list index. OnRenderer stores that stop in a
 * field before it calls the Show methods, because they, Previous and the click handler read it
 * from there. ShowTreat has to run before ShowRoad, which measures the size that ShowTreat gave to
 * "root".
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A stop on the journey, with its treat and the road from the previous stop.</summary>
public sealed class TravelFundItem : DynamicBaseItem
{
    const float StationX = 237, AlphaWhenTaken = 0.5f;

    static readonly Color travelled = Color.Parse("#958CD9"), ahead = Color.Parse("#534785");
    static readonly Vector2 plainSize = new(336, 228), guestSize = new(290, 270);

    readonly IconNumItem item = new();
    readonly UIRoleItem guest = new();
    DynamicListProvider<TravelFundConfig> provider = null!;
    TravelFundConfig stop = new();

    static IReadOnlyList<TravelFundConfig> Stops => TravelFundControl.I.Stops;

    /// <summary>
    /// Orders count from 1, so the stop itself is Stops[order - 1]: order 3 gets Stops[1]. This
    /// follows the journey and not the list, where the stops of alternate rows are swapped.
    /// </summary>
    TravelFundConfig? Previous => stop.order > 1 ? Stops[stop.order - 2] : null;

    public override void OnCreate(IDynamicListProvider provider) => this.provider = (DynamicListProvider<TravelFundConfig>)provider;

    public override void OnRenderer(int index)
    {
        stop = provider.GetData(index);
        var isReached = TravelFundControl.IsReached(stop);
        var isTaken = TravelFundControl.I.IsTaken(stop);
        var lane = stop.isVip == 1 ? "vip" : "free";
        // A stop that is not reached counts as locked before "taken" is considered, so the states
        // are vipLock, vipGot, vipUnlock and the same three for "free".
        Get<StateComponent>("state").SetState(lane + (!isReached ? "Lock" : isTaken ? "Got" : "Unlock"));
        Get<Text>($"txt_grade_{lane}").Value = TravelFundControl.GradeOf(stop).ToString();
        Get("gou").SetActive(isTaken);
        ShowTreat(isTaken);
        ShowRoad(isReached);
        // Stops[stop.order] is the following stop. The marker appears where that one is not
        // reached yet; testing for the last stop first keeps the index in range.
        Get("here").SetActive(isReached && (stop.order == Stops.Count || !TravelFundControl.IsReached(Stops[stop.order])));
        // The column comes from the list index, not from the order: even indexes are on the left.
        ShowStation(index % 2 == 0);
    }

    protected override void Awake()
    {
        item.InstantiateNoNewItem(Get("rewardinfo"));
        guest.InstantiateNoNewItem(Get("UIRoleItem"));
        // Registered once, but the field is read at the click, so the stop rendered last is taken.
        gameObject.AddClick(() => Screens.GetUI<TravelFundUI>()?.Take(stop));
    }

    void ShowTreat(bool isTaken)
    {
        var isGuest = IsGuest(stop);
        var isGift = Tables.dicGameItem[stop.itemid].type1 == ItemType.PackageItem;
        Get<RectTransform>("root").SetSize(isGuest ? guestSize : plainSize);
        Get("role").SetActive(isGuest);
        Get("rewardinfo").SetActive(!isGuest && !isGift);
        Get("img_gift").SetActive(isGift);
        var alpha = isTaken ? AlphaWhenTaken : 1;
        Get<CanvasGroup>("role").Alpha = alpha;
        Get<Image>("img_gift").Color = Color.White.WithAlpha(alpha);
        item.SetData(stop.itemid, stop.itemcount);
        item.SetAlpha(alpha);
        if (!isGuest)
            return;
        guest.RoleID = ItemhControl.I.GetContentId(stop.itemid);
        guest.RefreshRoleID();
        // Only exactly two parts beginning with "2" give a tip: "2_15" becomes "15%", while "1_15"
        // or a missing row gives "" and hides the flag.
        var tip = Tables.dicCharacterInfo.GetValueOrDefault(guest.RoleID)?.specialFlg.Split('_') is ["2", var percent] ? percent + "%" : "";
        Get("specialCoinOrderFlg").SetActive(tip != "");
        Get<Text>("texOrderCoinSp").Value = tip;
    }

    /// <summary>
    /// Shows the road from the previous stop: from above at the beginning of a row, otherwise from the side. Its length depends
    /// on the stops, because those with guests are narrower and higher.
    /// </summary>
    void ShowRoad(bool isTravelled)
    {
        // Order 2 stands to the right of 1, 3 below 2, 4 to the left of 3 and 5 below 4, so the
        // road comes from the left, above, the right and above again.
        var way = (stop.order % 4) switch { 2 => "left", 0 => "right", _ => "up" };
        foreach (var side in (string[])["left", "up", "right", "down"])
            Get(side).SetActive(side == way && Previous != null);
        if (Previous == null)
            return;
        var road = Get<RectTransform>(way);
        var place = Get<RectTransform>("root").Size;
        var guests = (IsGuest(stop) ? 1 : 0) + (IsGuest(Previous) ? 1 : 0);
        Get<Image>(way).Color = isTravelled ? travelled : ahead;
        if (way == "up")
        {
            // A guest is 42 higher and 46 narrower than a plain treat, so guests shorten upright
            // roads (80, 58, 38) and lengthen level ones (140, 165, 185).
            road.SetSize(Axis.Vertical, guests switch { 0 => 80, 1 => 58, _ => 38 });
            road.AnchoredPosition = new(0, place.Y);
        }
        else
        {
            road.SetSize(Axis.Horizontal, guests switch { 0 => 140, 1 => 165, _ => 185 });
            // For a plain treat this gives -334 or 334; the height set in the template stays.
            road.AnchoredPosition = new((place.X - 2) * (way == "left" ? -1 : 1), road.AnchoredPosition.Y);
        }
    }

    /// <summary>Shows the name of a city between the two columns, where the city begins.</summary>
    void ShowStation(bool isLeft)
    {
        Get("station").SetActive(Previous != null && Previous.cityLevel != stop.cityLevel);
        if (Previous?.cityLevel == stop.cityLevel || Tables.GetCityConfigById(Tables.cityDic[stop.cityLevel]) is not { } city)
            return;
        var station = Get<RectTransform>("station");
        // The sign moves towards the other column: right from a left item, left from a right one.
        station.AnchoredPosition = station.AnchoredPosition with { X = isLeft ? StationX : -StationX };
        Get<Image>("img_city").SetSpriteNew(city.imageName, city.altName);
        Get<Text>("txt_city").SetLang(city.name);
    }

    static bool IsGuest(TravelFundConfig stop) => ItemhControl.I.GetItemType(stop.itemid) == ItemhType.Role;
}
