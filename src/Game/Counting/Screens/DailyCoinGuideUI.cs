/*
 * Displays one tutorial step at a time for DailyCoinGuideControl, which calls Point for each step.
 * Point stores the request, so that Awake can run it if the screen is not ready yet. Show moves
 * the highlight, and Press starts the finger after it arrives. Taps and drops on the mask go back
 * to the control, which decides whether the tutorial advances.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Darkens the counting table, except for what the player has to look at or touch.</summary>
public sealed class DailyCoinGuideUI : BaseUI
{
    const float Corner = 30, PressTime = 0.4f;

    Action? point;

    public DailyCoinGuideUI()
    {
        UINode = EUINode.UITip;
        OpenSound = 0;
        CloseSound = 0;
    }

    /// <summary>Highlights a target. The finger and the words appear as soon as the highlight is there.</summary>
    public void Point(Transform target, CoinGuideStep step, string words)
    {
        point = () => Show(target, step, words);
        if (isInstance)
            point();
    }

    // The tutorial is short, so the player cannot leave it.
    public override bool GoBack() => true;

    protected override void Awake()
    {
        Get("guide_mask").AddDown(DailyCoinGuideControl.I.OnTextRead);
        DragEventListener.Get(Get("guide_mask")).onDrop = static e => DailyCoinGuideControl.I.OnCoinsDropped(e.Position);
        point?.Invoke();
    }

    void Show(Transform target, CoinGuideStep step, string words)
    {
        var rect = (RectTransform)target;
        var finger = Get<RectTransform>("Finger");
        var text = Get<RectTransform>("texContent");
        // Uses the centre of the rectangle, because the pivot of a target need not be in its
        // middle.
        finger.Position = rect.TransformPoint(new(rect.Rect.Center, 0));
        finger.SetSize(rect.Size);
        text.GameObject.SetActive(false);
        Get("finger").SetActive(false);
        Get("texBg").SetActive(false);
        Get<DefaultButton>("guide_mask").Enabled = step.IsRead;
        // The margin is added to the whole size, not to each side: a target of 180 by 200 with
        // margin (2, 40) gets a highlight of 182 by 240.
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
        hand.RectTransform.AnchoredPosition = step.Hand;
        hand.Transform.LocalEulerAngles = new(0, 0, step.Turn);
        hand.Transform.LocalScale = Vector3.One;
        // The pulse loops without end, so that of the previous step must stop before a new one
        // drives the same scale.
        Tween.KillAll(hand);
        hand.Transform.ScaleTo(0.8f, PressTime).Looped(yoyo: true).OwnedBy(hand);
    }
}
