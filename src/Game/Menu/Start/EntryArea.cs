using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A row of entries at one side of the start screen; those that always stay come first.</summary>
sealed class EntryArea
{
    /// <summary>What the arrow needs that hangs below a row.</summary>
    const float ArrowLength = 90;

    readonly VerticalLayout_M layout;
    readonly Image? shelf;
    readonly List<EntryPlace> places;

    /// <param name="entries">In the order in which they stand.</param>
    /// <param name="staying">The numbers of those that are never folded away.</param>
    public EntryArea(VerticalLayout_M layout, IEnumerable<(StartEntry Entry, HomeUIDyBtnConfig Row)> entries, IReadOnlyList<int> staying)
    {
        (this.layout, shelf) = (layout, layout.GetComponent<Image>());
        places = [.. entries
            .GroupBy(static entry => entry.Row.groupIndex >= 100 ? entry.Row.groupIndex / 100 : -entry.Row.id)
            .Select(group => new EntryPlace(group.OrderBy(static entry => entry.Row.groupIndex), layout.RectTrans, staying.Contains(group.First().Row.id)))
            .OrderBy(static place => !place.IsStaying)];
    }

    public VerticalLayout_M Layout => layout;

    /// <summary>There is something to fold away.</summary>
    public bool CanFold => places.Exists(static place => place is { IsOpen: true, IsStaying: false });

    public bool HasHiddenNews => places.Exists(static place => place is { IsStaying: false, HasNews: true });

    /// <summary>What stands in the row, from the first to the last.</summary>
    public IEnumerable<RectTransform> Places => places.Where(static place => place.IsOpen).Select(static place => place.Rect);

    /// <summary>How long the row is; 0 without any open entry.</summary>
    public float Length(bool isFolded)
    {
        var length = 0f;
        foreach (var place in places)
            if (place.IsOpen && (place.IsStaying || !isFolded))
                length += place.Height + (length > 0 ? layout.itemGapH : layout.Margins);
        return length;
    }

    /// <summary>Features open and close, and have news.</summary>
    /// <returns>Whether buttons came or went.</returns>
    public bool Refresh()
    {
        var changed = false;
        foreach (var place in places)
            changed |= place.Refresh();
        return changed;
    }

    /// <summary>Call it when buttons came or went. Those at the end for which there is no room take turns in one place.</summary>
    public void Arrange(float room = float.PositiveInfinity)
    {
        foreach (var place in places)
        {
            place.Part();
            place.Rect.SetAsLastSibling();
        }
        var open = places.FindAll(static place => place.IsOpen);
        for (var last = open.Count - 1; last > 0 && !open[last - 1].IsStaying && Length(isFolded: false) + ArrowLength > room; last--)
        {
            open[last - 1].Join(open[last]);
            open[last - 1].Rect.SetAsLastSibling();
        }
        layout.RefreshChildsLayout();
        shelf?.Enabled = open.Count > 0;
    }

    /// <summary>The button of an entry; null when it is not to be seen in this row.</summary>
    public GameObject? Find(DynamicBtn entry) => places.Select(place => place.Find(entry)).FirstOrDefault(static button => button != null);

    public void Fold(bool isFolded, float seconds)
    {
        foreach (var place in places)
            if (!place.IsStaying)
                place.Fold(isFolded, seconds);
    }
}
