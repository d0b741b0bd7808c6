using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Shows a list or grid of any length with a few cells, which are used again while it is scrolled. It stands on the content
/// of a scroll view; the entries belong to a <see cref="DynamicListProvider{T}"/>.
/// </summary>
public sealed class DynamicList : Component, IUILang
{
    public enum Direction { Vertical, Horizontal }

    public enum ColumnAlignment { Left, Middle, Right }

    /// <summary>The code of each cell, which stays with its objects.</summary>
    readonly Dictionary<GameObject, DynamicBaseItem> codeOf = [];
    IDynamicListProvider? provider;
    RecycledCells<DynamicBaseItem>? cells;
    ListLines lines = new(0, 1, 0, 1, []);
    Vector2 view;
    (int First, int Last) shown = (0, -1);

    /// <summary>By default the one around this object.</summary>
    public ScrollRect? mScrollRect { get; set; }

    /// <summary>What cells look like. Its size is theirs.</summary>
    public GameObject? prefabItem { get; set; }

    public Direction m_direction { get; set; }

    /// <summary>A vertical list grows upwards from the bottom.</summary>
    public bool m_inverse { get; set; }

    /// <summary>Where the columns stand when there is room left.</summary>
    public ColumnAlignment m_ColumnAlignment { get; set; }

    /// <summary>The room between columns and between rows.</summary>
    public Vector2 SpacingSize { get; set; }

    /// <summary>As many cells in a line as there is room for.</summary>
    public bool AutoAdapt { get; set; } = true;

    /// <summary>The number of cells in a line otherwise.</summary>
    public int RowOrColumnCount { get; set; } = 1;

    /// <summary>Lets the player pull a list that fits into its view.</summary>
    public bool keepScroll { get; set; }

    /// <summary>Gives every entry a cell of its own.</summary>
    public bool IsNormalList { get; set; }

    /// <summary>Extra room before each line. It holds from the next update on.</summary>
    [Runtime] public IReadOnlyList<float> SpaceList { get; set; } = [];

    /// <summary>Raised whenever a cell was filled with another entry.</summary>
    [Runtime] public Signal OnNewItemRender { get; set; } = new();

    /// <summary>The first entry that is seen; -1 for none.</summary>
    public int ShowMinIdx => shown.Last < 0 ? -1 : shown.First;

    public int ShowMaxIdx => shown.Last;

    /// <summary>Needed also before the list wakes, on a page that is not open yet.</summary>
    ScrollRect? Scroll => mScrollRect ??= GameObject.GetComponentInParent<ScrollRect>();

    bool IsHorizontal => m_direction == Direction.Horizontal;

    bool IsScrollable => keepScroll || lines.Length > Along(view);

    RectTransform Content => GameObject.RectTransform;

    RectTransform Viewport => (RectTransform)Transform.Parent!;

    bool IsUpwards => m_inverse && !IsHorizontal;

    /// <summary>Where the content goes when the player scrolls on.</summary>
    Vector2 Way => IsHorizontal ? -Vector2.UnitX : IsUpwards ? -Vector2.UnitY : Vector2.UnitY;

    /// <summary>How far the content has been scrolled.</summary>
    float Offset
    {
        get
        {
            var place = Content.LocalPosition;
            return Vector2.Dot(new Vector2(place.X, place.Y) - Viewport.Rect.At(Content.Pivot), Way);
        }
    }

    /// <summary>Call it once, when the screen is built.</summary>
    public void InitRendererList<TCell>(IDynamicListProvider provider) where TCell : DynamicBaseItem, new()
    {
        provider._dynamicList = this;
        if (this.provider == provider)
            return;
        if (prefabItem == null)
        {
            CLog.Error("DynamicList组件prefabItem为空");
            return;
        }
        End();
        prefabItem.SetActive(false);
        this.provider = provider;
        Content.Pivot = new(0, IsUpwards ? 0 : 1);
        cells = new(prefabItem, Transform, CellOn, Show);
        UpdateList();

        DynamicBaseItem CellOn(GameObject instance)
        {
            if (codeOf.TryGetValue(instance, out var cell))
                return cell;
            cell = codeOf[instance] = new TCell();
            cell.OnCreate(provider);
            cell.InstantiateNoNewItem(instance);
            return cell;
        }
    }

    /// <summary>Shows the entries as they are now.</summary>
    /// <param name="keep">Entries were only added at the end: cells on screen keep what they show.</param>
    public void UpdateList(bool keep = false)
    {
        if (cells == null)
            return;
        if (!keep)
            cells.Forget();
        Measure();
    }

    /// <summary>Draws all cells again, when entries have changed but not their number.</summary>
    public void RefreshSoft() => cells?.Each((cell, index) =>
    {
        if (index < provider!.GetListCount())
            Draw(cell, index);
    });

    /// <summary>The same for one entry.</summary>
    public void UpdateItemData(int index)
    {
        if (GetItem(index) is { } cell)
            Draw(cell, index);
    }

    /// <summary>Entries speak the language of the moment.</summary>
    void IUILang.Refresh() => RefreshSoft();

    /// <summary>The cell that has this entry, if there is one at the moment.</summary>
    public DynamicBaseItem? GetItem(int index) => cells?[index];

    /// <summary>Fills a list with the cells that are seen.</summary>
    public void GetVisibleItems(List<BaseItem> items)
    {
        items.Clear();
        for (var i = shown.First; i <= shown.Last; i++)
            if (GetItem(i) is { } cell)
                items.Add(cell);
    }

    /// <summary>Scrolls until the entry is in the middle, or as near as it can get.</summary>
    /// <param name="duration">In seconds; 0 goes there at once.</param>
    public void CenteredWithIndex(int index, float duration = 0)
    {
        if (index < 0 || index >= lines.Count)
            CLog.Warning("Locate Index Error " + index);
        ScrollTo(CentreOf(Math.Clamp(index, 0, Math.Max(lines.Count - 1, 0))), duration);
    }

    /// <summary>Scrolls to the middle between two entries; to the start, when that shows the first of them already.</summary>
    public void CenteredWithTwoIndex(int first, int second, float duration = 0)
    {
        foreach (var index in (ReadOnlySpan<int>)[first, second])
            if (index < 0 || index >= lines.Count)
                throw new GameFrameException("Locate Index Error " + index);
        var half = MathF.Ceiling(Along(view) / lines.Pitch) / 2;
        ScrollTo(first < half && half < second ? 0 : (CentreOf(first) + CentreOf(second)) / 2, duration);
    }

    /// <summary>Lets go of all entries, until the next update.</summary>
    public void Dispose()
    {
        cells?.Each(static (cell, _) => Safely.Call(cell, static cell => (cell as IDynamicHidden)?.OnHidden()));
        cells?.Clear();
        lines = lines with { Count = 0 };
    }

    protected override void Awake() => Scroll?.ValueChanged += _ => Refresh();

    protected override void LateUpdate() => Refresh();

    protected override void OnDestroy() => End();

    void End()
    {
        Dispose();
        foreach (var cell in codeOf.Values)
            Safely.Call(cell, static cell => cell.Dispose());
        codeOf.Clear();
        cells = null;
    }

    /// <summary>Finds out where everything lies.</summary>
    void Measure()
    {
        view = Viewport.Size;
        var (size, count) = (prefabItem!.RectTransform.Size, provider!.GetListCount());
        var pitch = size + SpacingSize;
        var inLine = AutoAdapt ? (int)((Across(view) + Across(SpacingSize) + 0.01f) / Across(pitch)) : RowOrColumnCount;
        lines = new(count, Math.Clamp(inLine, 1, Math.Max(count, 1)), Along(size), Along(pitch), RunningSums(SpaceList));
        Content.SetSize(IsHorizontal ? Axis.Horizontal : Axis.Vertical, lines.Length);
        Content.AnchoredPosition += WayTo(Offset);
        Scroll?.Horizontal = IsHorizontal && IsScrollable;
        Scroll?.Vertical = !IsHorizontal && IsScrollable;
        cells!.Reserve(IsNormalList ? count : ((int)MathF.Ceiling(Along(view) / lines.Pitch) + 1) * lines.PerLine, count);
        cells.Each(Place);
    }

    /// <summary>Follows every move of the content and every change of the view, whoever made it.</summary>
    void Refresh()
    {
        if (cells == null)
            return;
        if (view != Viewport.Size && lines.Count > 0)
            Measure();
        shown = IsNormalList ? (0, lines.Count - 1) : lines.Between(Offset, Offset + Along(view));
        cells.Show(shown.First, shown.Last, lines.Count);
    }

    void Show(DynamicBaseItem cell, int index)
    {
        Place(cell, index);
        Draw(cell, index);
        OnNewItemRender.Raise();
    }

    void Draw(DynamicBaseItem cell, int index) =>
        Safely.Call(cell, (provider: provider!, index), static (cell, entry) => entry.provider.Render(cell, entry.index));

    void Place(DynamicBaseItem cell, int index)
    {
        var (size, pitch) = (prefabItem!.RectTransform.Size, prefabItem.RectTransform.Size + SpacingSize);
        var along = lines.StartOf(index / lines.PerLine);
        var across = Margin(lines.PerLine * pitch.X - SpacingSize.X) + index % lines.PerLine * Across(pitch);
        var corner = IsHorizontal ? new Vector2(along, -across - size.Y) : new(across, IsUpwards ? along : -along - size.Y);
        var rect = cell.rectTransform;
        rect.AnchorMin = rect.AnchorMax = Content.Pivot;
        rect.AnchoredPosition = corner + size * rect.Pivot;
    }

    /// <summary>The room to the left of columns that are so wide together.</summary>
    float Margin(float width) => IsHorizontal ? 0 : m_ColumnAlignment switch
    {
        ColumnAlignment.Left => 0,
        ColumnAlignment.Middle => (view.X - width) / 2,
        ColumnAlignment.Right => view.X - width - 2 * SpacingSize.X,
        _ => throw new GameFrameException("错误"),
    };

    float CentreOf(int index) => lines.StartOf(index / lines.PerLine) + lines.Size / 2;

    /// <summary>Brings a distance from the start into the middle of the view.</summary>
    void ScrollTo(float middle, float duration) =>
        Scroll?.MoveTo(Content.AnchoredPosition + WayTo(middle - Along(view) / 2), duration);

    /// <summary>What the content has to move to be scrolled so far, within its limits.</summary>
    Vector2 WayTo(float offset) => Way * (Math.Clamp(offset, 0, MathF.Max(lines.Length - Along(view), 0)) - Offset);

    float Along(Vector2 size) => IsHorizontal ? size.X : size.Y;

    float Across(Vector2 size) => IsHorizontal ? size.Y : size.X;

    static float[] RunningSums(IReadOnlyList<float> spaces)
    {
        var sums = new float[spaces.Count];
        for (var i = 0; i < sums.Length; i++)
            sums[i] = spaces[i] + (i > 0 ? sums[i - 1] : 0);
        return sums;
    }
}
