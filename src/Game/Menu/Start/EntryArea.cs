using Zoqa.Engine;

namespace Zoqa.MainMenu;

/// <summary>A row of entries at one side of the start screen; those that always stay come first.</summary>
sealed class EntryArea
{
    /// <summary>Fewer entries need not be folded.</summary>
    const int Few = 2;

    readonly VerticalLayout_M layout;
    readonly List<EntryPlace> places;

    /// <param name="entries">In the order in which they stand.</param>
    /// <param name="staying">The numbers of those that are never folded away.</param>
    public EntryArea(VerticalLayout_M layout, IEnumerable<(StartEntry Entry, HomeUIDyBtnConfig Row)> entries, IReadOnlyList<int> staying)
    {
        this.layout = layout;
        places = [.. entries
            .GroupBy(static entry => entry.Row.groupIndex >= 100 ? entry.Row.groupIndex / 100 : -entry.Row.id)
            .Select(group => new EntryPlace([.. group.OrderBy(static entry => entry.Row.groupIndex)], layout.RectTrans, staying.Contains(group.First().Row.id)))
            .OrderBy(static place => !place.IsStaying)];
        foreach (var place in places)
            place.Rect.SetAsLastSibling();
        layout.RefreshChildsLayout();
    }

    public VerticalLayout_M Layout => layout;

    /// <summary>There is something to fold away.</summary>
    public bool IsLong => places.Count(static place => place is { IsOpen: true, IsStaying: false }) > Few;

    public bool HasHiddenNews => places.Exists(static place => place is { IsStaying: false, HasNews: true });

    /// <summary>The places of the row, from the first to the last.</summary>
    public IEnumerable<RectTransform> Places => places.Select(static place => place.Rect);

    /// <summary>How long the row is; 0 without any open entry.</summary>
    public float Length(bool isFolded)
    {
        var length = 0f;
        foreach (var place in places)
            if (place.IsOpen && (place.IsStaying || !isFolded))
                length += place.Height + (length > 0 ? layout.itemGapH : 0);
        return length;
    }

    /// <summary>Features open and close, and have news.</summary>
    /// <returns>Whether buttons came or went.</returns>
    public bool Refresh()
    {
        var changed = false;
        foreach (var place in places)
            changed |= place.Refresh();
        if (changed)
            layout.RefreshChildsLayout();
        return changed;
    }

    public void Fold(bool isFolded, float seconds)
    {
        foreach (var place in places)
            if (!place.IsStaying)
                place.Fold(isFolded, seconds);
    }
}
