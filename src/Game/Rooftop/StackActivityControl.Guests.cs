namespace Zoqa.Rooftop;

// The guests of the rooftop game, and their orders.
public sealed partial class StackActivityControl
{
    /// <summary>Number of equal cards that a guest collects if they do not want a tower.</summary>
    const int OrderSize = 10;

    /// <summary>The guests who want towers. After a tower of the given height, the guest also comes to the shop.</summary>
    static IEnumerable<(int Id, int Tower)> TowerGuests =>
        from text in Settings.StackCharacterInfos
        let numbers = text.Split('_')
        where numbers.Length == 2
        select (numbers[0].ToInt(), numbers[1].ToInt());

    public StackCustomerData? GuestAt(int slot) => Data.customerList.Find(guest => guest.index == slot);

    /// <summary>The guests of the rooftop game who also come to the shop.</summary>
    IEnumerable<int> GuestsMet() =>
        !IsActivityOpen ? [] : TowerGuests.Where(guest => guest.Tower <= HistoryHighRecord).Select(static guest => guest.Id);

    /// <summary>Called when a guest has received the whole order. Records the tower, and seats the next guest.</summary>
    internal void Serve(StackCustomerData guest)
    {
        Level.ReportIngredient(completesDrink: true);
        if (guest.WantsTower)
            RecordTower(guest);
        Data.customerList.Remove(guest);
        Seat(guest.index, WantsTower(guest.index), guest.id);
    }

    void RecordTower(StackCustomerData guest)
    {
        if (!Data.unlockStackMilkIdList.Contains(guest.milkId))
            Data.unlockStackMilkIdList.Add(guest.milkId);
        if (!IsCompletedGuide)
            RecordStackMaxGetRewardValueList(guest.needCount);
        else if (!Data.stackMaxGetRewardValueList_once.Contains(guest.needCount) && !Data.waitPopStageReward.Contains(guest.needCount))
            Data.waitPopStageReward.Add(guest.needCount);
        var tallest = StackMaxValue;
        Data.stackMaxValue = Math.Max(tallest, guest.needCount);
        foreach (var column in Tables.dicStackContainer.Values)
            if (column.UnlockCondition > tallest && column.UnlockCondition <= StackMaxValue)
                ReportOpened(column.ContainerID);
        Data.levelId = Tables.dicStackLevel.Values.FirstOrDefault(row => row.StackTarget > StackMaxValue)?.ID ?? Tables.GetLevelCount();
        if (HistoryHighRecord >= StackMaxValue)
            return;
        Data.historyHighRecord = StackMaxValue;
        _ = StackRank.SendRecord();
    }

    /// <summary>Decides whether the next guest wants a tower. At least one guest always does, and rarely more.</summary>
    bool WantsTower(int slot)
    {
        var others = Data.customerList.Count(guest => guest.WantsTower && guest.index != slot);
        if (!IsCompletedGuide || others == 0)
            return true;
        var percentages = Stage.stackCustomerRatio;
        return RandomHelper.RandomPercent(percentages[Math.Min(others, percentages.Length) - 1]);
    }

    /// <summary>Gives a seat to a new guest.</summary>
    /// <param name="leaving">The guest who has just left the seat and must not return immediately; 0 if there was none.</param>
    void Seat(int slot, bool wantsTower, int leaving)
    {
        var present = Data.customerList.Select(static guest => guest.id).Append(leaving).ToList();
        var towerGuests = TowerGuests.Select(static guest => guest.Id).ToList();
        if (wantsTower)
            Data.customerList.Add(new()
            {
                id = IsCompletedGuide ? ChooseGuest(towerGuests, present) : guideCharacter,
                index = slot,
                characterFlg = 1,
                milkId = RandomHelper.Random<int>([.. Tables.GetAllStackMilkTeaIdList()]),
                needCount = NextTower(slot),
            });
        else
            Data.customerList.Add(new()
            {
                id = ChooseGuest([.. LevelControl.I.CustomerGroups[..4].SelectMany(static ids => ids).Except(towerGuests)], present),
                index = slot,
                milkId = ChooseDrink(),
                needCount = OrderSize,
            });
    }

    /// <summary>Returns the height of the next tower. It is taller than the towers for which other guests are waiting.</summary>
    int NextTower(int slot)
    {
        var ordered = Data.customerList.Where(guest => guest.WantsTower && guest.index != slot).Select(static guest => guest.needCount);
        var tallest = ordered.DefaultIfEmpty().Max();
        if (tallest < Stage.StackTarget)
            return Stage.StackTarget;
        return Tables.dicStackLevel.Values.Select(static row => row.StackTarget).Where(target => target > tallest).DefaultIfEmpty(tallest).Min();
    }

    /// <summary>Changes orders for towers whose height the tables no longer contain.</summary>
    void ReplaceForeignTowers()
    {
        var heights = Tables.dicStackLevel.Values.Select(static row => row.StackTarget).ToList();
        var guests = Data.customerList.FindAll(guest => guest.WantsTower && !heights.Contains(guest.needCount));
        guests.ForEach(static guest => guest.needCount = 0);
        guests.ForEach(guest => guest.needCount = NextTower(guest.index));
    }

    static int ChooseGuest(List<int> guests, List<int> present)
    {
        var absent = guests.Except(present).ToList();
        return absent.Count > 0 ? RandomHelper.Random(absent) : guests.FirstOrDefault();
    }

    /// <summary>
    /// Chooses a drink of the shop or of a current event. The drinks of the rooftop game itself are only for towers.
    /// </summary>
    static int ChooseDrink()
    {
        Tables.UpdateAllTypeMilkConfig();
        var drinks = Tables.allTypeMilkConfigs.FindAll(static drink =>
            ConfigMgr.GetTypeByID(drink.id) is not MilkType.StackHigh and var mode && Tables.Modes[mode].IsOpen);
        return drinks.Count > 0 ? RandomHelper.Random(drinks).id : ConfigMgr.GetIDWithType(MilkType.MainGame, Tables.dicMilkTea.Keys.First());
    }
}
