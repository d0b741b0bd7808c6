using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// A few cells that show a part of a long list. A cell keeps its entry after that has left the view, until it is needed for
/// another one: so nothing has to be switched on or off while a list is scrolled.
/// </summary>
/// <param name="template">What the cells are copies of; <see cref="UIItemPoolControl"/> has them.</param>
/// <param name="codeOf">Finds the code behind a copy.</param>
/// <param name="show">Puts a cell in the place of an entry and fills it.</param>
sealed class RecycledCells<TCell>(GameObject template, Transform parent, Func<GameObject, TCell> codeOf, Action<TCell, int> show)
    where TCell : class
{
    /// <summary>Each entry has its slot by its number, so that neighbours never share one.</summary>
    readonly List<Slot> slots = [];

    sealed class Slot
    {
        public const int Nothing = -1;

        /// <summary>Both are there from when they are first needed.</summary>
        public GameObject? Object;
        public TCell? Cell;
        public int Entry = Nothing;
    }

    /// <summary>The cell that has this entry.</summary>
    public TCell? this[int entry] => entry >= 0 && slots.Count > 0 && slots[entry % slots.Count] is var slot && slot.Entry == entry ? slot.Cell : null;

    /// <summary>
    /// Has cells ready for so many neighbours that can be seen at once, of so many entries that there are. Others take the
    /// place of those that somebody has destroyed.
    /// </summary>
    public void Reserve(int seen, int count)
    {
        if (seen > slots.Count)
            Forget();
        while (slots.Count < seen)
            slots.Add(new());
        for (var i = 0; i < Math.Min(slots.Count, count); i++)
            if (!slots[i].Object.Exists())
                Fill(slots[i]);
    }

    /// <summary>Every cell will be filled anew.</summary>
    public void Forget()
    {
        foreach (var slot in slots)
            slot.Entry = Slot.Nothing;
    }

    /// <summary>Fills cells for those entries, of so many that there are, that have none yet.</summary>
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

    /// <summary>Calls for every cell that has an entry.</summary>
    public void Each(Action<TCell, int> call)
    {
        foreach (var slot in slots)
            if (slot.Entry != Slot.Nothing)
                call(slot.Cell!, slot.Entry);
    }

    /// <summary>Gives all cells back.</summary>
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
        (slot.Cell, slot.Entry) = (codeOf(slot.Object), Slot.Nothing);
    }
}
