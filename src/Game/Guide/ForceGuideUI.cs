using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Darkens the screen except for one target, and tells the player what to do with it. Everything else is locked.
/// </summary>
public sealed class ForceGuideUI : BaseUI
{
    const float Margin = 6, Corner = 30;

    /// <summary>Corner radius of the large start button, as a fraction of its height.</summary>
    const float ButtonCorner = 0.43f;

    /// <summary>How far the finger overlaps its target, and how long the finger is.</summary>
    const float Reach = 36, FingerLength = 150;

    /// <summary>Space around the words, and between them and the edge of the screen.</summary>
    const float WordsMargin = 50, ScreenMargin = 20;

    /// <summary>Rotation in degrees of a finger that points down, and of one that points up.</summary>
    const float Down = 188, Up = -20;

    /// <summary>Seconds before the darkness disappears. If the next step follows sooner, it stays dark.</summary>
    const float PauseBeforeLight = 0.5f, FadeTime = 0.25f;

    /// <summary>Seconds until the words appear, when the highlight has almost reached its target.</summary>
    const float PauseBeforeWords = 0.4f;

    const float CupTime = 0.4f;

    /// <summary>Scale of the cup in a guest's hand.</summary>
    const float ScaleInHand = 0.32f;

    /// <summary>
    /// Height of the prompt to tap anywhere, above the lower edge of the screen: for a target in the lower half, and in the upper
    /// half.
    /// </summary>
    const float HighPrompt = 960, LowPrompt = 255;

    /// <summary>Difference between the size of the label and that of its words.</summary>
    static readonly Vector2 labelMargin = new(88, 44);

    ForceGuideData? guide;
    GuideView mask = null!;
    CanvasGroup darkness = null!;
    RectTransform finger = null!;
    Text words = null!;
    Animation? cup;
    (Transform Hand, Action Take)? guest;
    Vector2 lastPlace;
    bool fromBelow;

    public ForceGuideUI()
    {
        UINode = EUINode.UITip;
        OpenSound = 0;
        CloseSound = 0;
    }

    /// <summary>Whether an ingredient is falling into the cup, or a guest is waiting for the cup.</summary>
    public static bool IsPouring => Screens.GetUI<ForceGuideUI>() is { cup.IsPlaying: true } or { guest: not null };

    /// <summary>Shows a step until the next one, <see cref="Pause"/> or <see cref="End"/>.</summary>
    public static void Show(ForceGuideData guide)
    {
        var screen = Screens.Show<ForceGuideUI>();
        screen.guide = guide;
        if (screen.isInstance)
            screen.ShowStep(guide);
    }

    /// <summary>Hides the step, and lets the player watch the game.</summary>
    /// <param name="isFree">Whether the player can also touch everything.</param>
    public static void Pause(bool isFree = false) => Screens.GetUI<ForceGuideUI>()?.HideStep(isFree);

    /// <summary>Puts the cup on the counter, or removes it.</summary>
    public static void ShowCup(bool show)
    {
        if (Screens.GetUI<ForceGuideUI>()?.cup is not { } cup || cup.GameObject.ActiveSelf == show)
            return;
        cup.GameObject.SetActive(true);
        cup.Transform.LocalScale = new(show ? 0 : 1);
        cup.Transform.ScaleTo(show ? 1 : 0, CupTime).Eased(show ? Ease.OutBack : Ease.InBack);
        MainLevelPlayUIMono.I?.imgDiyGuide.SetActive(show);
    }

    /// <summary>Drops an ingredient into the cup, after those that are still waiting.</summary>
    /// <param name="clip">Name of the animation. After the last ingredient comes one in which the drink hops for joy.</param>
    public static void Pour(string clip)
    {
        // There is no cup if the player has left the level and come back.
        if (Screens.GetUI<ForceGuideUI>()?.cup is { GameObject.ActiveInHierarchy: true } shown)
            shown.Queue(clip);
    }

    /// <summary>Hands the cup to a guest, as soon as all ingredients have fallen into it.</summary>
    /// <returns>Whether there is a cup.</returns>
    public static bool Serve(Transform hand, Action take)
    {
        if (Screens.GetUI<ForceGuideUI>() is not { cup.GameObject.ActiveInHierarchy: true } screen)
            return false;
        screen.guest = (hand, take);
        return true;
    }

    public static void End() => Screens.Close<ForceGuideUI>();

    // Works like a tap anywhere if the step accepts one. Otherwise the level below opens its settings.
    public override bool GoBack()
    {
        if (guide?.OnElsewhere is not { } onElsewhere)
            return MainLevelPlayUICtrl.I.Shown?.GoBack() ?? base.GoBack();
        onElsewhere();
        return true;
    }

    protected override void Awake()
    {
        mask = Get<GuideView>("guide_mask");
        darkness = Get<CanvasGroup>("guide_mask");
        finger = Get("Finger").RectTransform;
        words = Get<Text>("texContent");
        cup = Get<Animation>("zoqa_diy_yindao_initial");
        cup.GameObject.AddComponent<GuideTarget>().Tapped = () =>
        {
            if (guide?.Spot.Target.GameObject.GetComponent<CommitBox>() != null)
                InvokeWithSound(guide.OnTap);
            else if (!darkness.BlocksRaycasts && GameControl.I is { Raised: not null } board)
                board.ClickBox(BoxControl.FirstcommitBoxIndex);
        };
        cup.Ended += _ => HandOver(cup);
        finger.GameObject.AddComponent<GuideTarget>().Tapped = () => InvokeWithSound(guide?.OnTap);
        mask.AddClick(() => InvokeWithSound(guide?.OnElsewhere));
        mask.GameObject.AddComponent<GuideTarget>();
        if (guide != null)
            ShowStep(guide);
    }

    void HandOver(Animation cup)
    {
        if (cup.IsPlaying || guest is not var (hand, take))
            return;
        MainLevelPlayUIMono.I?.imgDiyGuide.SetActive(false);
        cup.Transform.ScaleTo(ScaleInHand, CupTime);
        var place = rectTransform.ScreenToLocal(hand.LocalToScreen(Vector2.Zero));
        cup.Transform.LocalMoveTo(new(place, 0), CupTime).Eased(Ease.InOutQuad).OnComplete(() =>
        {
            cup.GameObject.SetActive(false);
            guest = null;
            take();
        });
    }

    /// <summary>Calls an action with the sound of a tap.</summary>
    static void InvokeWithSound(Action? action)
    {
        if (action == null)
            return;
        AudioControl.PlayClickAudio();
        action();
    }

    void HideStep(bool isFree)
    {
        guide = null;
        if (!isInstance)
            return;
        HideHints();
        darkness.BlocksRaycasts = !isFree;
        finger.GameObject.SetActive(!isFree);
        Tween.KillAll(darkness);
        darkness.FadeTo(0, FadeTime).Delayed(PauseBeforeLight).Unscaled();
    }

    void ShowStep(ForceGuideData shown)
    {
        HideHints();
        darkness.BlocksRaycasts = true;
        var shade = mask.GameObject.GetComponent<Image>()!;
        shade.Color = shade.Color with { A = shown.Darkness };
        finger.GameObject.SetActive(true);
        Tween.KillAll(darkness);
        darkness.FadeTo(1, FadeTime).Unscaled();
        var area = AreaOf(shown.Spot);
        // If the same target follows again, the finger comes from the other side.
        fromBelow = area.Center.Y > 0 || (Vector2.Distance(area.Center, lastPlace) < Math.Min(area.Width, area.Height) / 2 && !fromBelow);
        lastPlace = area.Center;
        finger.SetSize(area.Size);
        finger.AnchoredPosition = area.Center;
        finger.GameObject.GetComponent<Image>()!.RaycastTarget = !shown.TargetTakesTaps;
        mask.LetsPointersThrough = shown.TargetTakesTaps;
        var isLarge = shown.Speech == SpecailGuideTexType.StartBtnGuide;
        Get<Image>("edge").SetSpriteNew(isLarge ? "edge-round" : FrameOf(shown.Spot), "guide");
        mask.SetHole(area, isLarge ? area.Height * ButtonCorner : CornerOf(shown.Spot, area));
        Tween.Call(PauseBeforeWords, () => ShowHints(shown)).Unscaled().OwnedBy(darkness);
        if (shown.Second is not { } second)
            return;
        Get<Image>("edge2").SetSpriteNew(FrameOf(second), "guide");
        mask.AddHole(AreaOf(second), CornerOf(second, AreaOf(second)));
    }

    void ShowHints(ForceGuideData shown)
    {
        if (guide != shown)
            return;
        Point("finger", AreaOf(shown.Hand?.Invoke() ?? shown.Spot));
        if (shown.Second is { } second)
            Point("finger2", AreaOf(second));
        ShowWords(shown.Text);
        if (shown.Speech == SpecailGuideTexType.StartBtnGuide)
            ShowSpeech(shown.Drink);
        Get("texBg").SetActive(shown.OnElsewhere != null);
        Get("texBg").RectTransform.AnchoredPosition = new(0, lastPlace.Y < 0 ? HighPrompt : LowPrompt);
    }

    void ShowSpeech(int drink)
    {
        var own = Tables.dicMilkTea.GetValueOrDefault(drink);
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

    void ShowWords(string text)
    {
        Get("bubble").SetActive(text != "");
        words.Value = text;
        var widest = rectTransform.Rect.Width - 2 * (ScreenMargin + WordsMargin);
        words.RectTransform.SetSize(new(Math.Min(words.PreferredWidth + 1, widest), 0));
        var size = words.RectTransform.Rect.Size with { Y = words.PreferredHeight };
        words.RectTransform.SetSize(size);
        Get<RectTransform>("label").SetSize(size + labelMargin);
        var middle = finger.AnchoredPosition;
        var free = (widest - size.X) / 2;
        var away = (finger.Rect.Height + size.Y) / 2 + WordsMargin;
        // There is no room for the words below the board.
        var isBelow = fromBelow && middle.Y > 0;
        if (isBelow == fromBelow)
            away += FingerLength - Reach;
        Get<RectTransform>("bubble").AnchoredPosition = new(Math.Clamp(middle.X, -free, free) - middle.X, isBelow ? -away : away);
    }

    void HideHints()
    {
        foreach (var name in (ReadOnlySpan<string>)["finger", "finger2", "bubble", "tech", "tech_diy", "texBg"])
            Get(name).SetActive(false);
    }
}
