using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>
/// Shows its children as pages that stand side by side. A swipe, the arrow keys, two buttons and the handle of a bar
/// lead from one to the next. Only what is in view is switched on.
/// </summary>
public sealed class PageTurner : Component, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    /// <summary>The share of a page that a swipe need not go by itself.</summary>
    const float Help = 0.35f;

    /// <summary>How much of a pull beyond the first or last page is followed.</summary>
    const float Give = 0.25f;

    readonly HashSet<int> seen = [];
    float position, grip;
    Tween motion;
    int? finger;

    public Button Previous { get; set; } = null!;

    public Button Next { get; set; } = null!;

    /// <summary>Its value is the page, its end the last one.</summary>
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
            Bar.SetSilently(value);
            (Previous.Interactable, Next.Interactable) = (value > 0.5f, value < Last - 0.5f);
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
        (finger, grip) = (e.Id, position);
    }

    public void OnDrag(PointerEvent e)
    {
        if (finger != e.Id)
            return;
        var wanted = grip + (e.PressPosition.X - e.Position.X) / Screen.Width;
        var near = Math.Clamp(wanted, 0, Last);
        Position = near + (wanted - near) * Give;
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (finger != e.Id)
            return;
        finger = null;
        TurnTo((int)MathF.Round(position + Help * MathF.Sign(position - grip)));
    }

    protected override void Awake()
    {
        for (var page = 0; page <= Last; page++)
            Dots.AddTrigger(page, new PageTrigger(seen, page));
    }

    protected override void Start()
    {
        Commands.AddFunction("Turn to a page", Leaf);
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

    protected override void OnDestroy() => Commands.RemoveFunctionByCallback(Leaf);

    /// <param name="page">Its name, or its number from 1.</param>
    void Leaf(string page) => TurnTo(Transform.Find(page)?.SiblingIndex ?? page.ToInt() - 1);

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

    /// <summary>Decodes the pictures of the neighbours in the background, so that turning a page never waits for them.</summary>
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
