using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

public enum ScrollViewDragDirEnum { Left, Right }

/// <summary>
/// Grid that scrolls vertically, on the object of its scroll view. It places its cells at fixed distances, and reuses them while
/// the player scrolls. Derived classes provide the entries.
/// </summary>
public abstract class LoopScrollBaseView<T> : Component, IBeginDragHandler, IEndDragHandler
{
    ScrollRect? scrollRect;
    RecycledCells<LoopBaseItem<T>>? cells;

    /// <summary>Where and when the current drag began; null if there is none.</summary>
    (Vector2 Position, double Time)? drag;

    /// <summary>Whether cells have been filled since they were last put into the order of their entries.</summary>
    bool isUnsorted;

    /// <summary>Template of the cells.</summary>
    public LoopBaseItem<T>? itemPrefab { get; set; }

    /// <summary>Number of cells in a row.</summary>
    public int horizontalItemCount { get; set; } = 3;

    /// <summary>Position of the first cell.</summary>
    public float startItemPosX { get; set; }

    public float startItemPosY { get; set; }

    /// <summary>Distance between two cells in a row.</summary>
    public float horizontalInterval { get; set; }

    /// <summary>Distance between two rows.</summary>
    public float verticalInterval { get; set; }

    /// <summary>Scrollbar of the list; null if it has none.</summary>
    public ScrollViewBar? handleBar { get; set; }

    /// <summary>Whether to draw the cells in the order of their entries. Only needed if cells overlap.</summary>
    public bool isUseItemPosRenderQueue { get; set; }

    /// <summary>Minimum length of a swipe, in layout units.</summary>
    public float dragDistanceThreshold { get; set; } = 5;

    /// <summary>Minimum speed of a swipe, in layout units per second.</summary>
    public float horizontalTriggerSpeed { get; set; } = 2000;

    /// <summary>The entries, which <see cref="LoadConfigList"/> provides.</summary>
    [Runtime] public List<T> allConfigList { get; set; } = [];

    /// <summary>Raised when the player has swiped to the left or right.</summary>
    [Runtime] public Signal<ScrollViewDragDirEnum> DragEvent { get; set; } = new();

    /// <summary>Raised when the list is scrolled, with its position from 1 (top) to 0 (bottom).</summary>
    [Runtime] public Signal<float> VerticalScrollChanged { get; set; } = new();

    public RectTransform RectTransformComp => GameObject.RectTransform;

    protected RectTransform contentRectTrans => Scroll.Content!;

    ScrollRect Scroll => scrollRect ??= GetComponent<ScrollRect>()!;

    ListLines Rows => new(allConfigList.Count, horizontalItemCount, 0, verticalInterval, []);

    /// <summary>Loads the entries again and shows them.</summary>
    public virtual void Init()
    {
        LoadConfigList();
        itemPrefab!.GameObject.SetActive(false);
        cells ??= new(itemPrefab.GameObject, contentRectTrans, CellOn, Show);
        UpdateList();
    }

    /// <param name="args">Additional information for derived classes.</param>
    public virtual void Init(params object[] args) => Init();

    public void EnableScroll() => Scroll.Enabled = true;

    public void DisableScroll() => Scroll.Enabled = false;

    /// <summary>Scrolls to a position from 1 (top) to 0 (bottom).</summary>
    public void UpdateScrollVertical(float position) => Scroll.ScrollVertically(position);

    /// <summary>Scrolls to a distance from the top, but not beyond the end.</summary>
    /// <param name="beyond">Whether to allow positions beyond the end.</param>
    public void SetContentPos(float y, bool beyond = false)
    {
        var end = MathF.Max(contentRectTrans.Size.Y - RectTransformComp.Size.Y, 0);
        contentRectTrans.AnchoredPosition = contentRectTrans.AnchoredPosition with { Y = beyond ? y : MathF.Min(y, end) };
    }

    /// <summary>
    /// Updates the cells, the scrollbar and all listeners after a movement. Call this after <see cref="SetContentPos"/> if
    /// scrolling is disabled.
    /// </summary>
    public void OnContentChange(Vector2 position = default)
    {
        UpdateRows();
        handleBar?.UpdateBar(Scroll.NormalizedPosition.Y);
        VerticalScrollChanged.Raise(Scroll.NormalizedPosition.Y);
    }

    /// <summary>Releases all cells and removes all listeners. Call <see cref="Init()"/> to use the list again.</summary>
    public virtual void OnDispose()
    {
        DragEvent.Clear();
        VerticalScrollChanged.Clear();
        cells?.Clear();
        cells = null;
    }

    public virtual void OnBeginDrag(PointerEvent e) => drag = (RectTransformComp.ScreenToLocal(e.Position), Time.RealNow);

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (drag is not { } start)
            return;
        drag = null;
        var distance = RectTransformComp.ScreenToLocal(e.Position).X - start.Position.X;
        if (MathF.Abs(distance) < dragDistanceThreshold || MathF.Abs(distance) < horizontalTriggerSpeed * (Time.RealNow - start.Time))
            return;
        var direction = distance < 0 ? ScrollViewDragDirEnum.Left : ScrollViewDragDirEnum.Right;
        OnDragDirection(direction);
        DragEvent.Raise(direction);
    }

    /// <summary>Fills <see cref="allConfigList"/>.</summary>
    protected abstract void LoadConfigList();

    /// <summary>Shows the current entries of <see cref="allConfigList"/>.</summary>
    protected void UpdateList()
    {
        UpdateContentSize();
        cells?.Forget();
        UpdateRows();
    }

    /// <summary>Fits the height of the content to its rows.</summary>
    protected virtual void UpdateContentSize() => contentRectTrans.SetSize(Axis.Vertical, Rows.Length);

    /// <summary>Called when the player has swiped to the left or right.</summary>
    protected virtual void OnDragDirection(ScrollViewDragDirEnum direction) { }

    protected override void Awake()
    {
        Scroll.ValueChanged += OnContentChange;
        handleBar?.ScrollEvent += UpdateScrollVertical;
    }

    protected override void LateUpdate() => UpdateRows();

    /// <summary>
    /// Shows the cells for the visible rows, and for one more row on each side, because the pivot of a cell may be anywhere in
    /// it.
    /// </summary>
    void UpdateRows()
    {
        if (cells == null)
            return;
        var top = contentRectTrans.AnchoredPosition.Y + startItemPosY;
        var (first, last) = Rows.Between(top - verticalInterval, top + RectTransformComp.Size.Y + verticalInterval);
        isUnsorted = false;
        cells.Show(first, last, allConfigList.Count);
        for (var i = first; isUnsorted && isUseItemPosRenderQueue && i <= last; i++)
            cells[i]?.Transform.SetAsLastSibling();
    }

    LoopBaseItem<T> CellOn(GameObject instance)
    {
        var cell = instance.GetComponent<LoopBaseItem<T>>()!;
        cell.referenceScrollView = this;
        return cell;
    }

    void Show(LoopBaseItem<T> cell, int index)
    {
        var (row, column) = Math.DivRem(index, horizontalItemCount);
        cell.RectTrans.AnchoredPosition = new(startItemPosX + horizontalInterval * column, startItemPosY - verticalInterval * row);
        Safely.Call(cell, allConfigList[index], static (cell, config) => cell.Init(config));
        isUnsorted = true;
    }
}
