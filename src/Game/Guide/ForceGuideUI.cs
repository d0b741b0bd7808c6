using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Darkens everything but one thing, and says what to do with it. It can be touched there and nowhere else.</summary>
public sealed class ForceGuideUI : BaseUI
{
    const float Margin = 6, Corner = 30;

    /// <summary>The start button is large, and its corners are this share of its height.</summary>
    const float ButtonCorner = 0.43f;

    /// <summary>How far the finger reaches into what it points at, and how long it is.</summary>
    const float Reach = 36, FingerLength = 150;

    /// <summary>Around the words, and between them and the edge of the screen.</summary>
    const float WordsMargin = 50, ScreenMargin = 20;

    /// <summary>Fingers come from above, or from below.</summary>
    const float Down = 188, Up = -20;

    /// <summary>Between two steps that follow each other at once it stays dark.</summary>
    const float PauseBeforeLight = 0.5f, FadeTime = 0.25f;

    /// <summary>The hole is nearly there.</summary>
    const float PauseBeforeWords = 0.4f;

    const float CupTime = 0.4f;

    /// <summary>The size of the cup in a guest's hand, as a share of that on the counter.</summary>
    const float InHand = 0.32f;

    /// <summary>Where a tap anywhere is asked for, above the lower edge of the screen: beside the board, or beside all else.</summary>
    const float BesideBoard = 960, BesideRest = 255;

    /// <summary>How much larger than its words their label is.</summary>
    static readonly Vector2 labelMargin = new(88, 44);

    ForceGuideData? guide;
    GuideView mask = null!;
    CanvasGroup dark = null!;
    RectTransform finger = null!;
    Text words = null!;
    Animation? cup;
    (Transform Hand, Action Take)? guest;
    Vector2 lastPlace;
    bool fromBelow;

    public ForceGuideUI() => (UINode, OpenSound, CloseSound) = (EUINode.UITip, 0, 0);

    /// <summary>Something falls into the cup, or a guest waits for it.</summary>
    public static bool IsPouring => Screens.GetUI<ForceGuideUI>() is { cup.IsPlaying: true } or { guest: not null };

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Points at something, until it is told to point at something else, to pause or to close.</summary>
    public static void Show(ForceGuideData guide)
    {
        var screen = Screens.Show<ForceGuideUI>();
        screen.guide = guide;
        if (screen.isInstance)
            screen.Present(guide);
    }

    /// <summary>Shows nothing more, and lets the player watch.</summary>
    /// <param name="isFree">He can touch everything, too.</param>
    public static void Pause(bool isFree = false) => Screens.GetUI<ForceGuideUI>()?.Rest(isFree);

    /// <summary>Puts a cup on the counter, or takes it away.</summary>
    public static void ShowCup(bool show)
    {
        if (Screens.GetUI<ForceGuideUI>()?.cup is not { } cup || cup.GameObject.ActiveSelf == show)
            return;
        cup.GameObject.SetActive(true);
        cup.Transform.LocalScale = new(show ? 0 : 1);
        cup.Transform.ScaleTo(show ? 1 : 0, CupTime).Eased(show ? Ease.OutBack : Ease.InBack);
        MainLevelPlayUIMono.I?.imgDiyGuide.SetActive(show);
    }

    /// <summary>An ingredient falls into the cup, after all that did before.</summary>
    /// <param name="clip">The last one lets the drink hop for joy.</param>
    public static void Pour(string clip)
    {
        // Whoever comes back from the map finds the counter without a cup.
        if (Screens.GetUI<ForceGuideUI>()?.cup is { GameObject.ActiveInHierarchy: true } shown)
            shown.Queue(clip);
    }

    /// <summary>As soon as all has fallen into the cup it flies to a guest, who takes it.</summary>
    /// <returns>False when there is no cup.</returns>
    public static bool Serve(Transform hand, Action take)
    {
        if (Screens.GetUI<ForceGuideUI>() is not { cup.GameObject.ActiveInHierarchy: true } screen)
            return false;
        screen.guest = (hand, take);
        return true;
    }

    public static void End() => Screens.Close<ForceGuideUI>();

    /// <summary>Does the same as a tap anywhere, where one is asked for. Otherwise it leads to the settings of the level below.</summary>
    public override bool GoBack()
    {
        if (guide?.OnElsewhere is not { } goOn)
            return MainLevelPlayUICtrl.I.Shown?.GoBack() ?? base.GoBack();
        goOn();
        return true;
    }

    protected override void Awake()
    {
        (mask, dark) = (Get<GuideView>("guide_mask"), Get<CanvasGroup>("guide_mask"));
        (finger, words) = (Get("Finger").RectTransform, Get<Text>("texContent"));
        cup = Get<Animation>("zoqa_diy_yindao_initial");
        cup.GameObject.AddComponent<GuideTarget>().Tapped = () =>
        {
            if (guide?.Spot.Target.GameObject.GetComponent<CommitBox>() != null)
                Answer(guide.OnTap);
            else if (!dark.BlocksRaycasts && GameControl.I is { Raised: not null } board)
                board.ClickBox(BoxControl.FirstcommitBoxIndex);
        };
        cup.Ended += _ => HandOver(cup);
        finger.GameObject.AddComponent<GuideTarget>().Tapped = () => Answer(guide?.OnTap);
        mask.AddClick(() => Answer(guide?.OnElsewhere));
        mask.GameObject.AddComponent<GuideTarget>();
        if (guide != null)
            Present(guide);
    }

    void HandOver(Animation cup)
    {
        if (cup.IsPlaying || guest is not var (hand, take))
            return;
        MainLevelPlayUIMono.I?.imgDiyGuide.SetActive(false);
        cup.Transform.ScaleTo(InHand, CupTime);
        cup.Transform.LocalMoveTo(new(rectTransform.ScreenToLocal(hand.LocalToScreen(Vector2.Zero)), 0), CupTime).Eased(Ease.InOutQuad).OnComplete(() =>
        {
            cup.GameObject.SetActive(false);
            guest = null;
            take();
        });
    }

    /// <summary>Sounds as if the player had touched the thing itself.</summary>
    static void Answer(Action? goOn)
    {
        if (goOn == null)
            return;
        AudioControl.PlayClickAudio();
        goOn();
    }

    void Rest(bool isFree)
    {
        guide = null;
        if (!isInstance)
            return;
        Hush();
        dark.BlocksRaycasts = !isFree;
        finger.GameObject.SetActive(!isFree);
        Tween.KillAll(dark);
        dark.FadeTo(0, FadeTime).Delayed(PauseBeforeLight).Unscaled();
    }

    void Present(ForceGuideData shown)
    {
        Hush();
        dark.BlocksRaycasts = true;
        var shade = mask.GameObject.GetComponent<Image>()!;
        shade.Color = shade.Color with { A = shown.Darkness };
        finger.GameObject.SetActive(true);
        Tween.KillAll(dark);
        dark.FadeTo(1, FadeTime).Unscaled();
        var area = AreaOf(shown.Spot);
        // Whoever is to touch the same thing once more sees the finger come from the other side.
        fromBelow = area.Center.Y > 0 || (Vector2.Distance(area.Center, lastPlace) < Math.Min(area.Width, area.Height) / 2 && !fromBelow);
        lastPlace = area.Center;
        finger.SetSize(area.Size);
        finger.AnchoredPosition = area.Center;
        finger.GameObject.GetComponent<Image>()!.RaycastTarget = !shown.IsWithinReach;
        mask.LetsPointersThrough = shown.IsWithinReach;
        var isLarge = shown.Speech == SpecailGuideTexType.StartBtnGuide;
        Get<Image>("edge").SetSpriteNew(isLarge ? "edge-round" : FrameOf(shown.Spot), "guide");
        mask.SetHole(area, isLarge ? area.Height * ButtonCorner : CornerOf(shown.Spot, area));
        Tween.Call(PauseBeforeWords, () => Speak(shown)).Unscaled().OwnedBy(dark);
        if (shown.Second is not { } second)
            return;
        Get<Image>("edge2").SetSpriteNew(FrameOf(second), "guide");
        mask.AddHole(AreaOf(second), CornerOf(second, AreaOf(second)));
    }

    void Speak(ForceGuideData shown)
    {
        if (guide != shown)
            return;
        Point("finger", AreaOf(shown.Hand?.Invoke() ?? shown.Spot));
        if (shown.Second is { } second)
            Point("finger2", AreaOf(second));
        Say(shown.Text);
        if (shown.Speech == SpecailGuideTexType.StartBtnGuide)
            Greet(shown.Drink);
        Get("texBg").SetActive(shown.OnElsewhere != null);
        Get("texBg").RectTransform.AnchoredPosition = new(0, lastPlace.Y < 0 ? BesideBoard : BesideRest);
    }

    void Greet(int drink)
    {
        var own = ConfigMgr.Instance.dicMilkTea.GetValueOrDefault(drink);
        Get(own == null ? "tech" : "tech_diy").SetActive(true);
        if (own == null)
            return;
        Get<Image>("imgDIYMilk").ShowDrink(own.imgName);
        Get<Text>("techDIYText").SetLang("DIYGuide_1000", Lang.Text(own.name));
    }

    static string FrameOf(GuideSpot spot) => spot.IsRound ? "edge-circle" : "edge";

    static float CornerOf(GuideSpot spot, Rect area) => spot.IsRound ? area.Width / 2 : Corner;

    Rect AreaOf(GuideSpot spot)
    {
        var area = mask.AreaOf(spot.Target, spot.Part).Grow(Margin);
        return spot.IsRound ? Rect.Around(area.Center, new(Math.Max(area.Width, area.Height)), new(0.5f)) : area;
    }

    void Point(string name, Rect area)
    {
        var hand = Get(name).RectTransform;
        hand.GameObject.SetActive(true);
        hand.AnchoredPosition = new Vector2(area.Center.X, fromBelow ? area.Y + Reach : area.Top - Reach) - finger.AnchoredPosition;
        hand.LocalEulerAngles = new(0, 0, fromBelow ? Up : Down);
    }

    void Say(string text)
    {
        Get("bubble").SetActive(text != "");
        words.Value = text;
        var widest = rectTransform.Rect.Width - 2 * (ScreenMargin + WordsMargin);
        words.RectTransform.SetSize(new(Math.Min(words.PreferredWidth + 1, widest), 0));
        var size = words.RectTransform.Rect.Size with { Y = words.PreferredHeight };
        words.RectTransform.SetSize(size);
        Get<RectTransform>("label").SetSize(size + labelMargin);
        var (middle, free, away) = (finger.AnchoredPosition, (widest - size.X) / 2, (finger.Rect.Height + size.Y) / 2 + WordsMargin);
        // Below the board there is no room for them.
        var isBelow = fromBelow && middle.Y > 0;
        if (isBelow == fromBelow)
            away += FingerLength - Reach;
        Get<RectTransform>("bubble").AnchoredPosition = new(Math.Clamp(middle.X, -free, free) - middle.X, isBelow ? -away : away);
    }

    void Hush()
    {
        foreach (var name in (ReadOnlySpan<string>)["finger", "finger2", "bubble", "tech", "tech_diy", "texBg"])
            Get(name).SetActive(false);
    }
}
