using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>
/// Shows its children as pages side by side. The player turns them with a swipe, the arrow keys, two buttons or a slider. Only
/// visible pages are active.
/// </summary>
public sealed class PageTurner : Component, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    /// <summary>Part of a page that is added to each swipe, so that a short one is enough to turn the page.</summary>
    const float SwipeBonus = 0.35f;

    /// <summary>Factor for the movement of the pages when the player drags them beyond the first or last one.</summary>
    const float OverscrollFactor = 0.25f;

    readonly HashSet<int> seen = [];

    /// <summary>Index of the visible page; a fraction while a page is being turned.</summary>
    float position;

    float dragStart;
    Tween motion;
    int? finger;

    public Button Previous { get; set; } = null!;

    public Button Next { get; set; } = null!;

    /// <summary>Slider whose value is the index of the page.</summary>
    public Slider Bar { get; set; } = null!;

    static RedDotModule Dots => GameFrameEntry.GetModule<RedDotModule>();

    int Last => Transform.ChildCount - 1;

    int Nearest => (int)MathF.Round(position);

    float Position
    {
        get => position;
        set
        {
            position = value;
            Bar.SetWithoutNotify(value);
            Previous.Interactable = value > 0.5f;
            Next.Interactable = value < Last - 0.5f;
            for (var i = 0; i <= Last; i++)
                Place((RectTransform)Transform.GetChild(i), i - value);
        }
    }

    public int NumberOf(string page) => Transform.Find(page)!.SiblingIndex;

    public void TurnTo(int page)
    {
        page = Math.Clamp(page, 0, Last);
        motion.Kill();
        motion = Tween.To(this, static t => t.Position, static (t, v) => t.Position = v, page, 0.4f).Eased(Ease.OutCubic)
            .OnComplete(() => Arrive(page));
    }

    public void OnBeginDrag(PointerEvent e)
    {
        motion.Kill();
        finger = e.Id;
        dragStart = position;
    }

    public void OnDrag(PointerEvent e)
    {
        if (finger != e.Id)
            return;
        var wanted = dragStart + (e.PressPosition.X - e.Position.X) / Screen.Width;
        var allowed = Math.Clamp(wanted, 0, Last);
        Position = allowed + (wanted - allowed) * OverscrollFactor;
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (finger != e.Id)
            return;
        finger = null;
        TurnTo((int)MathF.Round(position + SwipeBonus * MathF.Sign(position - dragStart)));
    }

    protected override void Awake()
    {
        for (var page = 0; page <= Last; page++)
            Dots.AddTrigger(page, new PageTrigger(seen, page));
    }

    protected override void Start()
    {
        Commands.AddFunction("Turn to a page", TurnToPage);
        Bar.MaxValue = Last;
        Bar.ValueChanged += value =>
        {
            motion.Kill();
            Position = value;
        };
        Previous.Clicked += () => Step(-1);
        Next.Clicked += () => Step(1);
        Position = 0;
        Arrive(0);
    }

    protected override void Update()
    {
        if (EventSystem.Selected?.GetComponent<InputField>() == null)
            Step((Input.WasPressed(Key.Right) ? 1 : 0) - (Input.WasPressed(Key.Left) ? 1 : 0));
        if (Input.Touches.Count == 0 && !motion.IsRunning && position != Nearest)
            TurnTo(Nearest);
    }

    protected override void OnDestroy() => Commands.RemoveFunctionByCallback(TurnToPage);

    /// <param name="page">Name of the page, or its number, counted from 1.</param>
    void TurnToPage(string page) => TurnTo(Transform.Find(page)?.SiblingIndex ?? page.ToInt() - 1);

    void Step(int by)
    {
        if (by != 0)
            TurnTo(Nearest + by);
    }

    void Arrive(int page)
    {
        if (seen.Add(page))
            Dots.NotifyAll(page);
        PrepareAround(page);
    }

    /// <summary>Decodes the images of the adjacent pages in the background, so that turning a page takes no time.</summary>
    void PrepareAround(int page)
    {
        for (var i = Math.Max(page - 1, 0); i <= Math.Min(page + 1, Last); i++)
            foreach (var texture in Transform.GetChild(i).GameObject.GetComponentsInChildren<Image>(includeInactive: true)
                .Select(static image => image.Sprite?.Texture).Distinct())
                texture?.Preload();
    }

    static void Place(RectTransform page, float distance)
    {
        page.GameObject.SetActive(MathF.Abs(distance) < 1);
        page.AnchoredPosition = new(distance * page.Size.X, 0);
    }
}
