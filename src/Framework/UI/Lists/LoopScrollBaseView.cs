using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

public enum ScrollViewDragDirEnum { Left, Right }

/// <summary>
/// A grid that is scrolled up and down, on the object of its scroll view. It places its cells at fixed distances and uses
/// them again while it is scrolled. Derived views say what it lists.
/// </summary>
public abstract class LoopScrollBaseView<T> : Component, IBeginDragHandler, IEndDragHandler
{
    ScrollRect? scrollRect;
    RecycledCells<LoopBaseItem<T>>? cells;
    (Vector2 Position, double Time)? drag;
    bool isUnsorted;

    /// <summary>What cells are copies of.</summary>
    public LoopBaseItem<T>? itemPrefab { get; set; }

    /// <summary>Cells in a row.</summary>
    public int horizontalItemCount { get; set; } = 3;

    /// <summary>The place of the first cell.</summary>
    public float startItemPosX { get; set; }

    public float startItemPosY { get; set; }

    /// <summary>From one cell to the next.</summary>
    public float horizontalInterval { get; set; }

    public float verticalInterval { get; set; }

    /// <summary>Shows how far the list is scrolled, and scrolls it.</summary>
    public ScrollViewBar? handleBar { get; set; }

    /// <summary>Draws cells in the order of their entries, for those that overlap.</summary>
    public bool isUseItemPosRenderQueue { get; set; }

    /// <summary>A swipe is at least so long, and so fast in a second.</summary>
    public float dragDistanceThreshold { get; set; } = 5;

    public float horizontalTriggerSpeed { get; set; } = 2000;

    /// <summary>The entries, as <see cref="LoadConfigList"/> left them.</summary>
    [Runtime] public List<T> allConfigList { get; set; } = [];

    /// <summary>The player swiped to a side.</summary>
    [Runtime] public Signal<ScrollViewDragDirEnum> DragEvent { get; set; } = new();

    /// <summary>Tells the share of the way that lies below; 1 at the top.</summary>
    [Runtime] public Signal<float> VerticalScrollChanged { get; set; } = new();

    public RectTransform RectTransformComp => GameObject.RectTransform;

    protected RectTransform contentRectTrans => Scroll.Content!;

    ScrollRect Scroll => scrollRect ??= GetComponent<ScrollRect>()!;

    ListLines Rows => new(allConfigList.Count, horizontalItemCount, 0, verticalInterval, []);

    /// <summary>Lists everything anew.</summary>
    public virtual void Init()
    {
        LoadConfigList();
        itemPrefab!.GameObject.SetActive(false);
        cells ??= new(itemPrefab.GameObject, contentRectTrans, CellOn, Show);
        UpdateList();
    }

    /// <param name="args">For derived views that need to know more.</param>
    public virtual void Init(params object[] args) => Init();

    public void EnableScroll() => Scroll.Enabled = true;

    public void DisableScroll() => Scroll.Enabled = false;

    /// <summary>Scrolls to a share of the way; 1 is the top.</summary>
    public void UpdateScrollVertical(float share) => Scroll.ScrollVertically(share);

    /// <summary>Scrolls so far down, but not beyond the end.</summary>
    /// <param name="beyond">Also beyond the end.</param>
    public void SetContentPos(float y, bool beyond = false)
    {
        var end = MathF.Max(contentRectTrans.Size.Y - RectTransformComp.Size.Y, 0);
        contentRectTrans.AnchoredPosition = contentRectTrans.AnchoredPosition with { Y = beyond ? y : MathF.Min(y, end) };
    }

    /// <summary>Cells and listeners follow the content; a list that is locked wants to be told after <see cref="SetContentPos"/>.</summary>
    public void OnContentChange(Vector2 position = default)
    {
        UpdateRows();
        handleBar?.UpdateBar(Scroll.NormalizedPosition.Y);
        VerticalScrollChanged.Raise(Scroll.NormalizedPosition.Y);
    }

    /// <summary>Lets go of all cells and listeners, until it is begun again.</summary>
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
        var way = RectTransformComp.ScreenToLocal(e.Position).X - start.Position.X;
        if (MathF.Abs(way) < dragDistanceThreshold || MathF.Abs(way) < horizontalTriggerSpeed * (Time.RealNow - start.Time))
            return;
        var direction = way < 0 ? ScrollViewDragDirEnum.Left : ScrollViewDragDirEnum.Right;
        OnDragDirection(direction);
        DragEvent.Raise(direction);
    }

    /// <summary>Fills <see cref="allConfigList"/>.</summary>
    protected abstract void LoadConfigList();

    /// <summary>Shows <see cref="allConfigList"/> as it is now.</summary>
    protected void UpdateList()
    {
        UpdateContentSize();
        cells?.Forget();
        UpdateRows();
    }

    /// <summary>Makes the content as high as its rows.</summary>
    protected virtual void UpdateContentSize() => contentRectTrans.SetSize(Axis.Vertical, Rows.Length);

    /// <summary>The player swiped to a side.</summary>
    protected virtual void OnDragDirection(ScrollViewDragDirEnum direction) { }

    protected override void Awake()
    {
        Scroll.ValueChanged += OnContentChange;
        handleBar?.ScrollEvent += UpdateScrollVertical;
    }

    protected override void LateUpdate() => UpdateRows();

    /// <summary>Wherever its pivot is, a cell reaches no farther than a row from its place.</summary>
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
