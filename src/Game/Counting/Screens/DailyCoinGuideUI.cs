using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Darkens the counting table but for the one thing that the player should look at or touch.</summary>
public sealed class DailyCoinGuideUI : BaseUI
{
    const float Corner = 30, PressTime = 0.4f;

    Action? point;
    Vector2 place;

    public DailyCoinGuideUI() => (UINode, OpenSound, CloseSound) = (EUINode.UITip, 0, 0);

    /// <summary>Opens the dark over something, and says what it is for. Hand and words follow when it is to be seen.</summary>
    /// <param name="second">Another thing that belongs to it.</param>
    public void Point(Transform target, CoinGuideStep step, string words, Transform? second = null)
    {
        point = () => Show(target, step, words, second);
        if (isInstance)
            point();
    }

    /// <summary>Lets the hand go on to another thing that is light.</summary>
    public void PointOn(Transform target)
    {
        if (!isInstance)
            return;
        var (rect, hand) = ((RectTransform)target, Get<Image>("finger"));
        var way = Get("Finger").Transform.InverseTransformPoint(rect.TransformPoint(new(rect.Rect.Center, 0)));
        hand.Transform.LocalMoveTo(way + new Vector3(place, 0), PressTime).Eased(Ease.OutQuad).OwnedBy(hand);
    }

    /// <summary>It is short.</summary>
    public override bool GoBack() => true;

    protected override void Awake()
    {
        Get("guide_mask").AddDown(DailyCoinGuideControl.I.Read);
        point?.Invoke();
    }

    void Show(Transform target, CoinGuideStep step, string words, Transform? second)
    {
        var (rect, finger, text) = ((RectTransform)target, Get<RectTransform>("Finger"), Get<RectTransform>("texContent"));
        finger.Position = rect.TransformPoint(new(rect.Rect.Center, 0));
        finger.SetSize(rect.Size);
        text.GameObject.SetActive(false);
        Get("finger").SetActive(false);
        Get("texBg").SetActive(false);
        var (view, size) = (Get<GuideView>("guide_mask"), rect.Size + step.Margin);
        view.SetTarget(target, size, Corner, step.Shift).OnComplete(() =>
        {
            text.AnchoredPosition = step.Words;
            text.GameObject.SetActive(true);
            Get<Text>("texContent").SetLang(words);
            Get("texBg").SetActive(step.IsRead);
            Press(step);
        });
        if (second != null)
            view.AddHole(Rect.Around(view.AreaOf(second).Center + step.Shift, size, new(0.5f)), Corner);
    }

    void Press(CoinGuideStep step)
    {
        var hand = Get<Image>("finger");
        hand.GameObject.SetActive(true);
        hand.Color = Color.White;
        place = step.Hand;
        (hand.RectTransform.AnchoredPosition, hand.Transform.LocalEulerAngles, hand.Transform.LocalScale) = (step.Hand, new(0, 0, step.Turn), Vector3.One);
        Tween.KillAll(hand);
        hand.Transform.ScaleTo(0.8f, PressTime).Looped(yoyo: true).OwnedBy(hand);
    }
}
