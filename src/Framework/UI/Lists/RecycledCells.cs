using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Cells that show the visible part of a long list. A cell that has left the view keeps its entry until the cell is needed for
/// another one, so that scrolling does not have to activate or deactivate any object.
/// </summary>
/// <param name="template">Template of the cells, which come from <see cref="UIItemPoolControl"/>.</param>
/// <param name="codeOf">Returns the code of a copy.</param>
/// <param name="show">Moves a cell to the position of an entry and fills it.</param>
sealed class RecycledCells<TCell>(GameObject template, Transform parent, Func<GameObject, TCell> codeOf, Action<TCell, int> show)
    where TCell : class
{
    /// <summary>An entry uses the slot with its index modulo the number of slots, so that neighbours never share one.</summary>
    readonly List<Slot> slots = [];

    sealed class Slot
    {
        public const int Nothing = -1;

        /// <summary>Object of the cell; null until the slot is first needed, like <see cref="Cell"/>.</summary>
        public GameObject? Object;
        public TCell? Cell;
        public int Entry = Nothing;
    }

    /// <summary>The cell of an entry; null if it has none.</summary>
    public TCell? this[int entry]
    {
        get
        {
            if (entry < 0 || slots.Count == 0)
                return null;
            var slot = slots[entry % slots.Count];
            return slot.Entry == entry ? slot.Cell : null;
        }
    }

    /// <summary>
    /// Creates enough cells for the entries that are visible at the same time, and replaces those that other code has destroyed.
    /// </summary>
    /// <param name="count">Number of all entries.</param>
    public void Reserve(int visible, int count)
    {
        if (visible > slots.Count)
            Forget();
        while (slots.Count < visible)
            slots.Add(new());
        for (var i = 0; i < Math.Min(slots.Count, count); i++)
            if (!slots[i].Object.Exists())
                Fill(slots[i]);
    }

    /// <summary>Makes the next <see cref="Show"/> fill all cells again.</summary>
    public void Forget()
    {
        foreach (var slot in slots)
            slot.Entry = Slot.Nothing;
    }

    /// <summary>Fills cells for a range of entries, except for those that already have one.</summary>
    /// <param name="count">Number of all entries.</param>
    public void Show(int first, int last, int count)
    {
        Reserve(last - first + 1, count);
        for (var entry = first; entry <= last; entry++)
        {
            var slot = slots[entry % slots.Count];
            if (slot.Entry == entry)
                continue;
            slot.Entry = entry;
            slot.Object!.SetActive(true);
            show(slot.Cell!, entry);
        }
        foreach (var slot in slots)
            if (slot.Entry == Slot.Nothing || slot.Entry >= count)
            {
                slot.Entry = Slot.Nothing;
                slot.Object?.SetActive(false);
            }
    }

    /// <summary>Calls an action for every cell that has an entry, with the index of the entry.</summary>
    public void Each(Action<TCell, int> call)
    {
        foreach (var slot in slots)
            if (slot.Entry != Slot.Nothing)
                call(slot.Cell!, slot.Entry);
    }

    /// <summary>Returns all cells to the pool.</summary>
    public void Clear()
    {
        foreach (var slot in slots)
            UIItemPoolControl.I.Recycle(slot.Object);
        slots.Clear();
    }

    void Fill(Slot slot)
    {
        UIItemPoolControl.I.CreatePool(template);
        slot.Object = UIItemPoolControl.I.Spawn(template, parent);
        slot.Cell = codeOf(slot.Object);
        slot.Entry = Slot.Nothing;
    }
}
