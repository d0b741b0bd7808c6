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

    public DailyCoinGuideUI() => (UINode, OpenSound, CloseSound) = (EUINode.UITip, 0, 0);

    /// <summary>Opens the dark over something, and says what it is for. Hand and words follow when it is to be seen.</summary>
    public void Point(Transform target, CoinGuideStep step, string words)
    {
        point = () => Show(target, step, words);
        if (isInstance)
            point();
    }

    /// <summary>It is short.</summary>
    public override bool GoBack() => true;

    protected override void Awake()
    {
        Get("guide_mask").AddDown(DailyCoinGuideControl.I.Read);
        DragEventListener.Get(Get("guide_mask")).onDrop = static e => DailyCoinGuideControl.I.Drop(e.Position);
        point?.Invoke();
    }

    void Show(Transform target, CoinGuideStep step, string words)
    {
        var (rect, finger, text) = ((RectTransform)target, Get<RectTransform>("Finger"), Get<RectTransform>("texContent"));
        finger.Position = rect.TransformPoint(new(rect.Rect.Center, 0));
        finger.SetSize(rect.Size);
        text.GameObject.SetActive(false);
        Get("finger").SetActive(false);
        Get("texBg").SetActive(false);
        Get<EnterKey>("guide_mask").Enabled = step.IsRead;
        Get<GuideView>("guide_mask").SetTarget(target, rect.Size + step.Margin, Corner, step.Shift).OnComplete(() =>
        {
            text.AnchoredPosition = step.Words;
            text.GameObject.SetActive(true);
            Get<Text>("texContent").SetLang(words);
            Get("texBg").SetActive(step.IsRead);
            Press(step);
        });
    }

    void Press(CoinGuideStep step)
    {
        var hand = Get<Image>("finger");
        hand.GameObject.SetActive(true);
        hand.Color = Color.White;
        (hand.RectTransform.AnchoredPosition, hand.Transform.LocalEulerAngles, hand.Transform.LocalScale) = (step.Hand, new(0, 0, step.Turn), Vector3.One);
        Tween.KillAll(hand);
        hand.Transform.ScaleTo(0.8f, PressTime).Looped(yoyo: true).OwnedBy(hand);
    }
}
