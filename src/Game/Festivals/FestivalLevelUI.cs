using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>
/// The display of a festival's levels. A progress bar above the board shows the grades. A tap opens a panel that also shows the
/// next rewards.
/// </summary>
public abstract class FestivalLevelUI : NewMainLevelPlayUI
{
    const string FoldClip = "zoqa_eff_TexBg_end";
    const float FillTime = 0.3f;

    readonly List<FestivalGradeItem> strip = [], panel = [];
    FlyCoinAnima flight = null!;
    Tween foldTween, fillTween;
    int grade, firstOnStrip, firstOnPanel;
    float shownFill, stripLength;

    /// <summary>The counter of the festival's currency.</summary>
    protected abstract Transform Purse { get; }

    static GradedEventLevel? GradedLevel => Level as GradedEventLevel;

    Animation Unfolded => Get<Animation>("objContent");

    public override void BeforeButtonAction()
    {
        base.BeforeButtonAction();
        Fold();
    }

    // There is no city to show.
    public override void ShowCity()
    {
    }

    public override void Dispose()
    {
        flight?.KillAnimaSqe();
        foreach (var item in (FestivalGradeItem[])[.. strip, .. panel])
            item.Dispose();
        base.Dispose();
    }

    protected abstract FestivalGradeItem NewGradeItem();

    /// <summary>Updates the counter of the currency. Called when flying currency has reached it.</summary>
    protected virtual void ShowPurse()
    {
    }

    protected override void InitializeComponent()
    {
        base.InitializeComponent();
        TakeOver(Get("objTopProItems").Transform, strip);
        stripLength = strip[^1].rectTransform.AnchoredPosition.X;
        TakeOver(Get("objContentProItems").Transform, panel);
        foreach (var item in Get("objMoonCakes").GetComponentsInChildren<Image>(includeInactive: true))
            item.SetItemIcon(Level.Kind.Currency);
        flight = new(Get("objMoonCakes"), Purse, null, ShowPurse);
    }

    protected override void Awake()
    {
        base.Awake();
        Get<Button>("imgLevelPro").AddClick(Unfold);
        Unfolded.Ended += clip =>
        {
            if (clip == FoldClip)
                Get("objContent").SetActive(false);
        };
        Listen(GlobalEventType.MidAutumnMainFunFlykMoonCake, FlyCurrency);
    }

    // The template has its own awning.
    protected override void ShowShopFront()
    {
        base.ShowShopFront();
        Get<Image>("bg_up").OverrideSprite = null;
    }

    // A passed level stays on the screen until the player leaves it, with all its grades completed.
    protected override void RefreshGradeDisplay(object[] args)
    {
        base.RefreshGradeDisplay(args);
        if (GradedLevel is not { } level)
            return;
        if (level.IsEnding)
        {
            strip.ForEach(static item => item.Pass());
            return;
        }
        grade = level.Bar.Grade;
        shownFill = level.Bar.Fill;
        ShowGrades(level);
        Get("imgNextLvFlg").SetActive(!level.IsLast);
        fillTween.Kill();
        Fill(shownFill);
    }

    // Called when an order has brought experience. A full bar stays full until the player has seen the reward.
    protected override void FreshGrandeUI(object[] args)
    {
        base.FreshGrandeUI(args);
        fillTween.Kill();
        fillTween = Tween.Value(shownFill, Math.Min((float)args[0], 1), FillTime, Fill).OwnedBy(this);
    }

    void TakeOver(Transform places, List<FestivalGradeItem> items)
    {
        for (var i = 0; i < places.ChildCount; i++)
        {
            items.Add(NewGradeItem());
            items[i].InstantiateNoNewItem(places.GetChild(i).GameObject);
        }
    }

    /// <summary>
    /// Shows the current grade in the middle, if there are enough others on both sides. The last item of the panel shows the
    /// last grade, once it is the next one.
    /// </summary>
    void ShowGrades(GradedEventLevel level)
    {
        var last = level.Grades.Last;
        firstOnStrip = Show(strip, grade - 2, strip.Count - 1, null);
        Spread(Math.Min(strip.Count, last - firstOnStrip + 1));
        firstOnPanel = Show(panel[..^1], grade - 1, panel.Count - 1, level);
        panel[^1].gameObject.SetActive(grade + 1 == last);
        panel[^1].Show(last, GradeState.Waiting, level);

        int Show(List<FestivalGradeItem> items, int wanted, int following, GradedEventLevel? withRewards)
        {
            var first = Math.Max(level.Grades.First, Math.Min(wanted, last - following));
            for (var i = 0; i < items.Count; i++)
            {
                items[i].gameObject.SetActive(first + i <= last);
                var state = first + i < grade ? GradeState.Passed : first + i == grade ? GradeState.Current : GradeState.Waiting;
                items[i].Show(first + i, state, withRewards);
            }
            return first;
        }
    }

    /// <summary>Spreads the visible grades over the whole progress bar.</summary>
    void Spread(int shown)
    {
        for (var i = 0; i < shown; i++)
            strip[i].rectTransform.AnchoredPosition = strip[i].rectTransform.AnchoredPosition with { X = stripLength * i / Math.Max(1, shown - 1) };
    }

    void Fill(float value)
    {
        shownFill = value;
        Stretch(Get<RectTransform>("imgLevelProV"), Get("imgLevelPro").Transform, strip, grade - firstOnStrip);
        Stretch(Get<RectTransform>("imgLevelProInV"), Get("objContent").Transform, panel, grade - firstOnPanel);
        panel[Math.Min(grade - firstOnPanel + 1, panel.Count - 1)].ShowRatio(shownFill);
    }

    /// <summary>
    /// Sets the length of a bar that fills from the current grade to the next. Only the part between the two items counts,
    /// because they cover the rest.
    /// </summary>
    void Stretch(RectTransform bar, Transform root, List<FestivalGradeItem> items, int current)
    {
        var here = PlaceOf(items[current].transform);
        var next = PlaceOf(items[Math.Min(current + 1, items.Count - 1)].transform);
        var radius = next > here ? items[current].rectTransform.Rect.Width * items[current].transform.LocalScale.X / 2 : 0;
        bar.SetSize(Axis.Horizontal, Math.Max(0, here + radius + (next - here - 2 * radius) * shownFill - PlaceOf(bar)));

        float PlaceOf(Transform? part)
        {
            var x = 0f;
            for (; part != root && part != null; part = part.Parent)
                x += part.LocalPosition.X;
            return x;
        }
    }

    void Unfold()
    {
        foldTween.Kill();
        if (!Get("objContent").ActiveSelf || Unfolded.Playing == FoldClip)
        {
            Get("objContent").SetActive(true);
            Unfolded.Play();
        }
        foldTween = Tween.Call((float)Settings.CityTipExitTime, Fold).OwnedBy(this);
    }

    void Fold()
    {
        foldTween.Kill();
        if (Get("objContent").ActiveSelf && Unfolded.Playing != FoldClip)
            Unfolded.Play(FoldClip);
    }

    /// <summary>Shows currency flying to its counter. The arguments are the start position and the amount.</summary>
    void FlyCurrency(object[] args)
    {
        flight.UpdateStartState((Vector3)args[0], (int)args[1]);
        flight.StartFlyCoin();
    }
}
