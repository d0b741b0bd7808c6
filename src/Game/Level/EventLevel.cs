namespace Zoqa.Level;

/// <summary>
/// A level of an event. All that it keeps lies in the event's own record, so the main level stays as the player left it.
/// </summary>
public abstract class EventLevel : LevelModel
{
    BoxStateParser slots = new([]);

    /// <summary>The slots as the event's table describes them; see <see cref="LevelModel.LayOut"/>.</summary>
    protected abstract long[] SlotTable { get; }

    /// <summary>The texts of the slots in the event's record.</summary>
    protected abstract List<string> SavedSlots { get; }

    /// <summary>The texts of the orders; a level without seats has none.</summary>
    protected virtual List<string> SavedOrders { get; } = [];

    protected override SupplyAmounts SupplyAmounts =>
        new(Settings.weekChall_addFoodNum, Settings.weekChall_addFoodNum, Settings.weekChall_noFoodCardTimer);

    protected static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    public sealed override void Save()
    {
        slots.SaveDataInfos();
        OrderRows.SaveDataInfos();
        SaveRecord();
    }

    protected abstract void SaveRecord();

    protected override void Open(bool anew)
    {
        if (anew)
        {
            SavedSlots.Clear();
            SavedOrders.Clear();
        }
        (slots, OrderRows) = (new(SavedSlots), new(SavedOrders));
        slots.ReadDataInfos();
        OrderRows.ReadDataInfos();
        LayOut(SlotTable, slots.dataList);
    }
}
