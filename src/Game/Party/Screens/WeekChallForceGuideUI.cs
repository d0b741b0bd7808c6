using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Shows a <see cref="PartyGuideStep"/>: the host of the party speaks, points at something or gives something.</summary>
public sealed class WeekChallForceGuideUI : BaseUI
{
    const float Margin = 14, Corner = 30;

    /// <summary>How far the finger covers its target, and the length of the whole finger.</summary>
    const float Reach = 36, FingerLength = 150;

    /// <summary>The rotation of the finger in degrees when it points down, and when it points up.</summary>
    const float Down = 188, Up = -20;

    /// <summary>The space that the text takes above its centre, including the head of the host, and below it.</summary>
    const float AboveWords = 262, BelowWords = 188, ScreenMargin = 20;

    const float PopTime = 0.4f;

    PartyGuideStep? guide;
    GuideView mask = null!;
    RectTransform finger = null!, words = null!;
    bool isGiving;

    public WeekChallForceGuideUI()
    {
        UINode = EUINode.UITip;
        OpenSound = 0;
        CloseSound = 0;
    }

    public static void Show(PartyGuideStep guide)
    {
        var screen = Screens.Show<WeekChallForceGuideUI>();
        screen.guide = guide;
        if (screen.isInstance)
            screen.ShowStep();
    }

    public static void End() => Screens.Close<WeekChallForceGuideUI>();

    // The player cannot skip the tutorial with Escape.
    public override bool GoBack() => true;

    protected override void Awake()
    {
        mask = Get<GuideView>("guide_mask");
        finger = Get<RectTransform>("Finger");
        words = Get<RectTransform>("tech_WeekChall");
        finger.GameObject.AddComponent<GuideTarget>().Tapped = () => Tap(isOnTarget: true);
        mask.AddClick(() => Tap(isOnTarget: false));
        mask.GameObject.AddComponent<GuideTarget>();
        Get("imgMask_get").AddClick(Continue);
        ShowStep();
    }

    void Tap(bool isOnTarget)
    {
        if (guide is { } shown && (isOnTarget || !shown.MustTouch))
            Continue();
    }

    /// <summary>Continues with the next step. If the host gives something, shows that first.</summary>
    void Continue()
    {
        if (guide is not { } shown)
            return;
        AudioControl.PlayClickAudio();
        if (shown.Gift > 0 && !isGiving)
        {
            isGiving = true;
            shown.OnGift?.Invoke();
            AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
            Get<Text>("texNum").Value = "+" + shown.Gift;
            Get("objGuide").SetActive(false);
            Get("objGetUI").SetActive(true);
            return;
        }
        guide = null;
        shown.OnTap();
    }

    void ShowStep()
    {
        if (guide is not { } shown)
            return;
        isGiving = false;
        Get("objGuide").SetActive(true);
        Get("objGetUI").SetActive(false);
        Get("imgGuideHand").SetActive(false);
        Tween.KillAll(words);
        words.LocalScale = default;
        finger.GameObject.SetActive(shown.Spot != null);
        if (shown.Spot is not { } spot)
        {
            mask.Close();
            ShowText(shown, default);
            return;
        }
        var area = mask.AreaOf(spot.Target, spot.Part).Grow(Margin);
        finger.SetSize(area.Size);
        finger.AnchoredPosition = area.Center;
        mask.SetHole(area, Corner).OnComplete(() => ShowText(shown, area));
    }

    /// <summary>Shows the text below the target if that is in the upper half of the screen, and otherwise above it.</summary>
    void ShowText(PartyGuideStep shown, Rect area)
    {
        if (guide != shown)
            return;
        var isHigh = area.Center.Y > 0;
        var room = shown.MustTouch ? FingerLength : ScreenMargin;
        if (shown.MustTouch)
        {
            var hand = Get<RectTransform>("imgGuideHand");
            hand.GameObject.SetActive(true);
            hand.GameObject.GetComponent<Image>()!.Color = Color.White;
            hand.AnchoredPosition = new(0, isHigh ? Reach - area.Height / 2 : area.Height / 2 - Reach);
            hand.LocalEulerAngles = new(0, 0, isHigh ? Up : Down);
            Tween.KillAll(hand);
            hand.LocalScale = Vector3.One;
            hand.ScaleTo(0.8f, PopTime).Eased(Ease.Linear).Looped(yoyo: true).Unscaled();
        }
        var edge = rectTransform.Rect.Height / 2 - ScreenMargin;
        var beside = isHigh ? area.Y - room - AboveWords : area.Top + room + BelowWords;
        var place = area.Width == 0 ? 0 : beside;
        words.AnchoredPosition = new(0, Math.Clamp(place, BelowWords - edge, edge - AboveWords));
        Get<Text>("techText_WeekChall").Value = shown.Text;
        Get("texFlg_WeekChall").SetActive(!shown.MustTouch);
        words.ScaleTo(1, PopTime).Eased(Ease.OutBack).Unscaled();
    }
}
