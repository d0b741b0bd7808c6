using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A column of feature buttons on the start screen. The player can fold away all but the first ones.</summary>
sealed class EntryColumn
{
    /// <summary>Height of the arrow below the column.</summary>
    const float ArrowHeight = 90;

    readonly VerticalLayout_M layout;
    readonly Image? shelf;
    readonly List<EntryPlace> places;

    /// <param name="entries">The buttons in display order.</param>
    /// <param name="staying">The ids of the buttons that are never folded away. They come first.</param>
    public EntryColumn(VerticalLayout_M layout, IEnumerable<(StartEntry Entry, HomeUIDyBtnConfig Row)> entries, IReadOnlyList<int> staying)
    {
        this.layout = layout;
        shelf = layout.GetComponent<Image>();
        // Buttons with the same hundreds in "groupIndex" share a place; each other button has its own.
        places = [.. entries
            .GroupBy(static entry => entry.Row.groupIndex >= 100 ? entry.Row.groupIndex / 100 : -entry.Row.id)
            .Select(group => new EntryPlace(
                group.OrderBy(static entry => entry.Row.groupIndex), layout.RectTrans, staying.Contains(group.First().Row.id)))
            .OrderBy(static place => !place.IsStaying)];
    }

    public VerticalLayout_M Layout => layout;

    /// <summary>Whether the column has visible buttons that can be folded away.</summary>
    public bool CanFold => places.Exists(static place => place is { IsOpen: true, IsStaying: false });

    /// <summary>Whether a button that can be folded away has a red dot.</summary>
    public bool HasHiddenNews => places.Exists(static place => place is { IsStaying: false, HasNews: true });

    /// <summary>The visible places, from the first to the last.</summary>
    public IEnumerable<RectTransform> Places => places.Where(static place => place.IsOpen).Select(static place => place.Rect);

    /// <summary>Height of the column; 0 if it has no visible buttons.</summary>
    public float Height(bool isFolded)
    {
        var length = 0f;
        foreach (var place in places)
            if (place.IsOpen && (place.IsStaying || !isFolded))
                length += place.Height + (length > 0 ? layout.itemGapH : layout.Margins);
        return length;
    }

    /// <summary>Updates all buttons and their red dots.</summary>
    /// <returns>Whether a button has appeared or disappeared.</returns>
    public bool Refresh()
    {
        var changed = false;
        foreach (var place in places)
            changed |= place.Refresh();
        return changed;
    }

    /// <summary>Positions the buttons. Call this when <see cref="Refresh"/> has returned true.</summary>
    /// <param name="room">The available height. If it is too small, the last buttons share one place and take turns.</param>
    public void Arrange(float room = float.PositiveInfinity)
    {
        foreach (var place in places)
        {
            place.Separate();
            place.Rect.SetAsLastSibling();
        }
        var open = places.FindAll(static place => place.IsOpen);
        // A joined place is no longer open, so the column gets shorter.
        for (var last = open.Count - 1; last > 0 && !open[last - 1].IsStaying && Height(isFolded: false) + ArrowHeight > room; last--)
        {
            open[last - 1].Join(open[last]);
            open[last - 1].Rect.SetAsLastSibling();
        }
        layout.RefreshChildsLayout();
        shelf?.Enabled = open.Count > 0;
    }

    /// <summary>The button of a feature; null if this column does not show it.</summary>
    public GameObject? Find(DynamicBtn entry) => places.Select(place => place.Find(entry)).FirstOrDefault(static button => button != null);

    public void Fold(bool isFolded, float seconds)
    {
        foreach (var place in places)
            if (!place.IsStaying)
                place.Fold(isFolded, seconds);
    }
}
