namespace Zoqa.Level;

/// <summary>A level of an event. Its state is saved with the event, so the main level stays as the player left it.</summary>
public abstract class EventLevel : LevelModel
{
    BoxStateParser slots = new([]);

    /// <summary>The slots from the event's table, in the format of <see cref="LevelModel.LayOut"/>.</summary>
    protected abstract long[] SlotTable { get; }

    /// <summary>The slots in the event's record, in the format of <see cref="BoxStateParser"/>.</summary>
    protected abstract List<string> SavedSlots { get; }

    /// <summary>
    /// The orders in the event's record, in the format of <see cref="MilkTeaProParser"/>. A level without seats has none.
    /// </summary>
    protected virtual List<string> SavedOrders { get; } = [];

    protected override SupplyAmounts SupplyAmounts =>
        new(Settings.weekChall_addFoodNum, Settings.weekChall_addFoodNum, Settings.weekChall_noFoodCardTimer);

    public sealed override void Save()
    {
        slots.SaveDataInfos();
        OrderRows.SaveDataInfos();
        SaveRecord();
    }

    protected abstract void SaveRecord();

    protected override void Open(bool discardSaved)
    {
        if (discardSaved)
        {
            SavedSlots.Clear();
            SavedOrders.Clear();
        }
        slots = new(SavedSlots);
        OrderRows = new(SavedOrders);
        slots.ReadDataInfos();
        OrderRows.ReadDataInfos();
        LayOut(SlotTable, slots.dataList);
    }
}
