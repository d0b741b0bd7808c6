using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Shows a list or grid of any length with a few cells, which are reused while the player scrolls. Belongs on the content of a
/// scroll view. The entries come from a <see cref="DynamicListProvider{T}"/>.
/// </summary>
public sealed class DynamicList : Component, IUILang
{
    public enum Direction { Vertical, Horizontal }

    public enum ColumnAlignment { Left, Middle, Right }

    /// <summary>The code of each cell, by the cell's object. Both are reused together.</summary>
    readonly Dictionary<GameObject, DynamicBaseItem> codeOf = [];

    IDynamicListProvider? provider;
    RecycledCells<DynamicBaseItem>? cells;
    ListLines lines = new(0, 1, 0, 1, []);

    /// <summary>Size of the viewport for which the list was last measured.</summary>
    Vector2 view;

    /// <summary>Indexes of the first and the last visible entry. The last one is -1 if there is none.</summary>
    (int First, int Last) shown = (0, -1);

    /// <summary>The scroll view; by default the one around this object.</summary>
    public ScrollRect? mScrollRect { get; set; }

    /// <summary>Template of the cells, which also determines their size.</summary>
    public GameObject? prefabItem { get; set; }

    public Direction m_direction { get; set; }

    /// <summary>Whether a vertical list starts at the bottom and grows upwards.</summary>
    public bool m_inverse { get; set; }

    /// <summary>Position of the columns if they do not fill the width.</summary>
    public ColumnAlignment m_ColumnAlignment { get; set; }

    /// <summary>Space between columns and between rows.</summary>
    public Vector2 SpacingSize { get; set; }

    /// <summary>Whether each line has as many cells as fit into it.</summary>
    public bool AutoAdapt { get; set; } = true;

    /// <summary>Number of cells per line if <see cref="AutoAdapt"/> is off.</summary>
    public int RowOrColumnCount { get; set; } = 1;

    /// <summary>Whether the player can also pull a list that fits into its view.</summary>
    public bool keepScroll { get; set; }

    /// <summary>Whether every entry has its own cell, so that no cell is reused.</summary>
    public bool IsNormalList { get; set; }

    /// <summary>Additional space before each line. Changes apply from the next update on.</summary>
    [Runtime] public IReadOnlyList<float> SpaceList { get; set; } = [];

    /// <summary>Raised whenever a cell has been filled with another entry.</summary>
    [Runtime] public Signal OnNewItemRender { get; set; } = new();

    /// <summary>Index of the first visible entry; -1 if there is none.</summary>
    public int ShowMinIdx => shown.Last < 0 ? -1 : shown.First;

    /// <summary>Index of the last visible entry; -1 if there is none.</summary>
    public int ShowMaxIdx => shown.Last;

    /// <summary>The scroll view. Found when first needed, because a list on a closed page is used before its Awake.</summary>
    ScrollRect? Scroll => mScrollRect ??= GameObject.GetComponentInParent<ScrollRect>();

    bool IsHorizontal => m_direction == Direction.Horizontal;

    bool IsScrollable => keepScroll || lines.Length > Along(view);

    RectTransform Content => GameObject.RectTransform;

    RectTransform Viewport => (RectTransform)Transform.Parent!;

    bool IsUpwards => m_inverse && !IsHorizontal;

    /// <summary>Direction in which the content moves when the player scrolls towards the end.</summary>
    Vector2 ScrollDirection => IsHorizontal ? -Vector2.UnitX : IsUpwards ? -Vector2.UnitY : Vector2.UnitY;

    /// <summary>Distance by which the content is scrolled, in layout units.</summary>
    float Offset
    {
        get
        {
            var place = Content.LocalPosition;
            return Vector2.Dot(new Vector2(place.X, place.Y) - Viewport.Rect.At(Content.Pivot), ScrollDirection);
        }
    }

    /// <summary>Connects the list with its entries. Call this once, when the screen is created.</summary>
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
        DisposeCells();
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

    /// <summary>Updates the whole list after entries have been added, removed or replaced.</summary>
    /// <param name="keep">Whether entries were only added at the end. Visible cells are then not filled again.</param>
    public void UpdateList(bool keep = false)
    {
        if (cells == null)
            return;
        if (!keep)
            cells.Forget();
        Measure();
    }

    /// <summary>Fills all cells again. Use this if entries have changed, but not their number.</summary>
    public void RefreshSoft() => cells?.Each((cell, index) =>
    {
        if (index < provider!.GetListCount())
            Draw(cell, index);
    });

    /// <summary>Fills the cell of a single entry again.</summary>
    public void UpdateItemData(int index)
    {
        if (GetItem(index) is { } cell)
            Draw(cell, index);
    }

    void IUILang.Refresh() => RefreshSoft();

    /// <summary>Returns the cell of an entry; null if it has none at the moment.</summary>
    public DynamicBaseItem? GetItem(int index) => cells?[index];

    /// <summary>Replaces the content of a list with all visible cells.</summary>
    public void GetVisibleItems(List<BaseItem> items)
    {
        items.Clear();
        for (var i = shown.First; i <= shown.Last; i++)
            if (GetItem(i) is { } cell)
                items.Add(cell);
    }

    /// <summary>Scrolls until an entry is in the middle, or as close to it as possible.</summary>
    /// <param name="duration">Duration of the movement in seconds; 0 to scroll immediately.</param>
    public void CenteredWithIndex(int index, float duration = 0)
    {
        if (index < 0 || index >= lines.Count)
            CLog.Warning("Locate Index Error " + index);
        ScrollTo(CenterOf(Math.Clamp(index, 0, Math.Max(lines.Count - 1, 0))), duration);
    }

    /// <summary>Scrolls to the centre between two entries, or to the start if the first entry is close to it.</summary>
    public void CenteredWithTwoIndex(int first, int second, float duration = 0)
    {
        foreach (var index in (ReadOnlySpan<int>)[first, second])
            if (index < 0 || index >= lines.Count)
                throw new GameFrameException("Locate Index Error " + index);
        var half = MathF.Ceiling(Along(view) / lines.Pitch) / 2;
        ScrollTo(first < half && half < second ? 0 : (CenterOf(first) + CenterOf(second)) / 2, duration);
    }

    /// <summary>Releases all cells. The next update shows the list again.</summary>
    public void Dispose()
    {
        cells?.Each(static (cell, _) => Safely.Call(cell, static cell => (cell as IDynamicHidden)?.OnHidden()));
        cells?.Clear();
        lines = lines with { Count = 0 };
    }

    protected override void Awake() => Scroll?.ValueChanged += _ => Refresh();

    protected override void LateUpdate() => Refresh();

    protected override void OnDestroy() => DisposeCells();

    void DisposeCells()
    {
        Dispose();
        foreach (var cell in codeOf.Values)
            Safely.Call(cell, static cell => cell.Dispose());
        codeOf.Clear();
        cells = null;
    }

    /// <summary>Calculates the size of the list and the positions of all cells.</summary>
    void Measure()
    {
        view = Viewport.Size;
        var size = prefabItem!.RectTransform.Size;
        var count = provider!.GetListCount();
        var pitch = size + SpacingSize;
        var inLine = AutoAdapt ? (int)((Across(view) + Across(SpacingSize) + 0.01f) / Across(pitch)) : RowOrColumnCount;
        lines = new(count, Math.Clamp(inLine, 1, Math.Max(count, 1)), Along(size), Along(pitch), RunningSums(SpaceList));
        Content.SetSize(IsHorizontal ? Axis.Horizontal : Axis.Vertical, lines.Length);
        Content.AnchoredPosition += MovementTo(Offset);
        Scroll?.Horizontal = IsHorizontal && IsScrollable;
        Scroll?.Vertical = !IsHorizontal && IsScrollable;
        cells!.Reserve(IsNormalList ? count : ((int)MathF.Ceiling(Along(view) / lines.Pitch) + 1) * lines.PerLine, count);
        cells.Each(Place);
    }

    /// <summary>
    /// Adjusts the cells after each movement of the content and each change of the view, whatever has caused it.
    /// </summary>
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
        var size = prefabItem!.RectTransform.Size;
        var pitch = prefabItem.RectTransform.Size + SpacingSize;
        var along = lines.StartOf(index / lines.PerLine);
        var across = Margin(lines.PerLine * pitch.X - SpacingSize.X) + index % lines.PerLine * Across(pitch);
        var corner = IsHorizontal ? new Vector2(along, -across - size.Y) : new(across, IsUpwards ? along : -along - size.Y);
        var rect = cell.rectTransform;
        rect.AnchorMin = rect.AnchorMax = Content.Pivot;
        rect.AnchoredPosition = corner + size * rect.Pivot;
    }

    /// <summary>Space to the left of the columns, which have this width in total.</summary>
    float Margin(float width) => IsHorizontal ? 0 : m_ColumnAlignment switch
    {
        ColumnAlignment.Left => 0,
        ColumnAlignment.Middle => (view.X - width) / 2,
        ColumnAlignment.Right => view.X - width - 2 * SpacingSize.X,
        _ => throw new GameFrameException("错误"),
    };

    float CenterOf(int index) => lines.StartOf(index / lines.PerLine) + lines.Size / 2;

    /// <summary>Scrolls until the point at this distance from the start is in the middle of the view.</summary>
    void ScrollTo(float middle, float duration) =>
        Scroll?.MoveTo(Content.AnchoredPosition + MovementTo(middle - Along(view) / 2), duration);

    /// <summary>Movement of the content that scrolls it to an offset, within its limits.</summary>
    Vector2 MovementTo(float offset) => ScrollDirection * (Math.Clamp(offset, 0, MathF.Max(lines.Length - Along(view), 0)) - Offset);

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
