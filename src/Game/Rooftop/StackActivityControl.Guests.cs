namespace Zoqa.Rooftop;

/// <summary>Who comes to the roof, and what he wants.</summary>
public sealed partial class StackActivityControl
{
    /// <summary>A guest who wants no tower collects so many cards of a kind.</summary>
    const int OrderSize = 10;

    /// <summary>Those who want towers, with the tower that brings them to the shop as well.</summary>
    static IEnumerable<(int Id, int Tower)> TowerGuests =>
        Settings.StackCharacterInfos.Select(static info => info.Split('_')).Where(static info => info.Length == 2).Select(static info => (info[0].ToInt(), info[1].ToInt()));

    public StackCustomerData? GuestAt(int slot) => Data.customerList.Find(guest => guest.index == slot);

    /// <summary>Guests of the roof who come to the shop too.</summary>
    IEnumerable<int> GuestsMet() => !IsActivityOpen ? [] : TowerGuests.Where(guest => guest.Tower <= HistoryHighRecord).Select(static guest => guest.Id);

    /// <summary>A guest has got what he wanted and makes room for the next one.</summary>
    internal void Serve(StackCustomerData guest)
    {
        Level.Pour(completesDrink: true);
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
        _ = StackRank.Tell();
    }

    /// <summary>One tower is always wanted, more of them seldom.</summary>
    bool WantsTower(int slot)
    {
        var others = Data.customerList.Count(guest => guest.WantsTower && guest.index != slot);
        return !IsCompletedGuide || others == 0 || RandomHelper.RandomPercent(Stage.stackCustomerRatio[Math.Min(others, Stage.stackCustomerRatio.Length) - 1]);
    }

    void Seat(int slot, bool wantsTower, int leaving)
    {
        var present = Data.customerList.Select(static guest => guest.id).Append(leaving).ToList();
        var towerGuests = TowerGuests.Select(static guest => guest.Id).ToList();
        Data.customerList.Add(wantsTower
            ? new()
            {
                id = IsCompletedGuide ? Choose(towerGuests, present) : guideCharacter, index = slot, characterFlg = 1,
                milkId = RandomHelper.Random<int>([.. Tables.GetAllStackMilkTeaIdList()]), needCount = NextTower(slot),
            }
            : new() { id = Choose([.. LevelControl.I.CustomerGroups[..4].SelectMany(static ids => ids).Except(towerGuests)], present), index = slot, milkId = ChooseDrink(), needCount = OrderSize });
    }

    /// <summary>Towers that others wait for already are followed by taller ones.</summary>
    int NextTower(int slot)
    {
        var tallest = Data.customerList.Where(guest => guest.WantsTower && guest.index != slot).Select(static guest => guest.needCount).DefaultIfEmpty().Max();
        return tallest < Stage.StackTarget ? Stage.StackTarget
            : Tables.dicStackLevel.Values.Select(static row => row.StackTarget).Where(target => target > tallest).DefaultIfEmpty(tallest).Min();
    }

    /// <summary>Who waits for a tower that the tables do not know any more wants another.</summary>
    void ReplaceForeignTowers()
    {
        var guests = Data.customerList.FindAll(static guest => guest.WantsTower && !Tables.dicStackLevel.Values.Any(row => row.StackTarget == guest.needCount));
        guests.ForEach(static guest => guest.needCount = 0);
        guests.ForEach(guest => guest.needCount = NextTower(guest.index));
    }

    static int Choose(List<int> guests, List<int> present) => guests.Except(present).ToList() is { Count: > 0 } others ? RandomHelper.Random(others) : guests.FirstOrDefault();

    /// <summary>One of the shop, or of an event that is on. Those of the roof come in towers.</summary>
    static int ChooseDrink()
    {
        Tables.UpdateAllTypeMilkConfig();
        var drinks = Tables.allTypeMilkConfigs.FindAll(static drink => ConfigMgr.GetTypeByID(drink.id) is not MilkType.StackHigh and var mode && Tables.Modes[mode].IsOpen);
        return drinks.Count > 0 ? RandomHelper.Random(drinks).id : ConfigMgr.GetIDWithType(MilkType.MainGame, Tables.dicMilkTea.Keys.First());
    }
}
