using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>
/// The display of a festival's levels. A strip above the board shows how far the level is; a tap unfolds it, and then it also
/// tells what the next grades bring. The festival's currency flies to its place.
/// </summary>
public abstract class FestivalLevelUI : NewMainLevelPlayUI
{
    const string FoldClip = "zoqa_eff_TexBg_end";
    const float FillTime = 0.3f;

    readonly List<FestivalGradeItem> strip = [], panel = [];
    FlyCoinAnima flight = null!;
    Tween fold, fill;
    int grade, firstOnStrip, firstOnPanel;
    float share, length;

    /// <summary>Where the currency is kept.</summary>
    protected abstract Transform Purse { get; }

    static GradedEventLevel? Festival => Level as GradedEventLevel;

    Animation Unfolded => Get<Animation>("objContent");

    public override void BeforeButtonAction()
    {
        base.BeforeButtonAction();
        Fold();
    }

    /// <summary>The player is in no city.</summary>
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

    /// <summary>What the player has earned is his at once, but is counted when it has landed.</summary>
    protected virtual void ShowPurse()
    {
    }

    protected override void InitializeComponent()
    {
        base.InitializeComponent();
        TakeOver(Get("objTopProItems").Transform, strip);
        length = strip[^1].rectTransform.AnchoredPosition.X;
        TakeOver(Get("objContentProItems").Transform, panel);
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

    /// <summary>The awning is that of this screen.</summary>
    protected override void WearFront()
    {
        base.WearFront();
        Get<Image>("bg_up").OverrideSprite = null;
    }

    /// <summary>A passed level stays as it is until the player has left it, with all its grades behind it.</summary>
    protected override void RefreshGradeDisplay(object[] args)
    {
        base.RefreshGradeDisplay(args);
        if (Festival is not { } level)
            return;
        if (level.IsEnding)
        {
            strip.ForEach(static item => item.Pass());
            return;
        }
        (grade, share) = (level.Bar.Grade, level.Bar.Fill);
        ShowGrades(level);
        Get("imgNextLvFlg").SetActive(!level.IsLast);
        fill.Kill();
        Fill(share);
    }

    /// <summary>An order brought experience. A full strip stays so until the reward was seen.</summary>
    protected override void FreshGrandeUI(object[] args)
    {
        base.FreshGrandeUI(args);
        fill.Kill();
        fill = Tween.Value(share, Math.Min((float)args[0], 1), FillTime, Fill).OwnedBy(this);
    }

    void TakeOver(Transform places, List<FestivalGradeItem> items)
    {
        for (var i = 0; i < places.ChildCount; i++)
        {
            items.Add(NewGradeItem());
            items[i].InstantiateNoNewItem(places.GetChild(i).GameObject);
        }
    }

    /// <summary>The present grade is in the middle, as far as there are others on both sides. The end of the level shows when it is next.</summary>
    void ShowGrades(GradedEventLevel level)
    {
        var last = level.Grades.Last;
        firstOnStrip = Show(strip, grade - 2, strip.Count - 1, null);
        Spread(Math.Min(strip.Count, last - firstOnStrip + 1));
        firstOnPanel = Show(panel[..^1], grade - 1, panel.Count - 1, level);
        panel[^1].gameObject.SetActive(grade + 1 == last);
        panel[^1].Show(last, GradeState.Waiting, level);

        int Show(List<FestivalGradeItem> items, int wanted, int others, GradedEventLevel? withRewards)
        {
            var first = Math.Max(level.Grades.First, Math.Min(wanted, last - others));
            for (var i = 0; i < items.Count; i++)
            {
                items[i].gameObject.SetActive(first + i <= last);
                items[i].Show(first + i, first + i < grade ? GradeState.Passed : first + i == grade ? GradeState.Current : GradeState.Waiting, withRewards);
            }
            return first;
        }
    }

    /// <summary>However few grades a level has, they take the whole strip.</summary>
    void Spread(int shown)
    {
        for (var i = 0; i < shown; i++)
            strip[i].rectTransform.AnchoredPosition = strip[i].rectTransform.AnchoredPosition with { X = length * i / Math.Max(1, shown - 1) };
    }

    void Fill(float value)
    {
        share = value;
        Stretch(Get<RectTransform>("imgLevelProV"), Get("imgLevelPro").Transform, strip, grade - firstOnStrip);
        Stretch(Get<RectTransform>("imgLevelProInV"), Get("objContent").Transform, panel, grade - firstOnPanel);
        panel[Math.Min(grade - firstOnPanel + 1, panel.Count - 1)].ShowRatio(share);
    }

    /// <summary>To the edge of the present grade, and on to that of the next one: what lies under them is not seen.</summary>
    void Stretch(RectTransform bar, Transform root, List<FestivalGradeItem> items, int current)
    {
        var (here, next) = (PlaceOf(items[current].transform), PlaceOf(items[Math.Min(current + 1, items.Count - 1)].transform));
        var radius = next > here ? items[current].rectTransform.Rect.Width * items[current].transform.LocalScale.X / 2 : 0;
        bar.SetSize(Axis.Horizontal, Math.Max(0, here + radius + (next - here - 2 * radius) * share - PlaceOf(bar)));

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
        fold.Kill();
        if (!Get("objContent").ActiveSelf || Unfolded.Playing == FoldClip)
        {
            Get("objContent").SetActive(true);
            Unfolded.Play();
        }
        fold = Tween.Call((float)ConfigMgr.Instance.settingConfig.CityTipExitTime, Fold).OwnedBy(this);
    }

    void Fold()
    {
        fold.Kill();
        if (Get("objContent").ActiveSelf && Unfolded.Playing != FoldClip)
            Unfolded.Play(FoldClip);
    }

    /// <summary>So many coins of the festival fly to their counter.</summary>
    void FlyCurrency(object[] args)
    {
        flight.UpdateStartState((Vector3)args[0], (int)args[1]);
        flight.StartFlyCoin();
    }
}
