using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

public enum UITipType { NormalTip, SpecialTip }

/// <summary>
/// A line of text that rises, stays long enough to be read and disappears. In a level, it appears where it covers nothing that
/// the player can touch, or otherwise over the waiting cards. A tap on it only closes it.
/// </summary>
public sealed class TipUI : BaseUI
{
    const float StepTime = 0.5f;

    /// <summary>Seconds for which the text can be read while it fades in and out.</summary>
    const float ReadableFadeTime = 0.3f;

    static readonly Vector2 below = new(0, -60), above = new(0, 80);

    Tween show;
    bool takesTaps;

    public TipUI()
    {
        UINode = EUINode.UITip;
        CloseSound = 0;
    }

    // There is nothing to close in the text itself, so the level below reacts instead.
    public override bool GoBack() => MainLevelPlayUICtrl.I.Shown?.GoBack() ?? base.GoBack();

    protected override void Awake()
    {
        var isSpecial = GetArg<UITipType>(1) == UITipType.SpecialTip;
        OpenSound = isSpecial ? AudioDefine.rewardmedium : 0;
        Get("objTip_01").SetActive(!isSpecial);
        Get("objTip_02").SetActive(isSpecial);
        Get<Text>(isSpecial ? "texTip02" : "texTip01").Value = GetArg<string>(0) ?? "";
        takesTaps = !isSpecial && MainLevelPlayUICtrl.I.IsOpen;
        if (!takesTaps)
            return;
        var line = Get<RectTransform>("objTip_01");
        line.GameObject.AddClick(CloseSelf);
        line.GameObject.AddComponent<OverBoard>();
        if (MainLevelPlayUICtrl.I.TipPosition is { } place)
            line.LocalPosition = line.LocalPosition with { Y = rectTransform.ScreenToLocal(place).Y };
    }

    public override void Refresh()
    {
        var group = gameObject.GetOrAddComponent<CanvasGroup>();
        group.Alpha = 0;
        group.BlocksRaycasts = takesTaps;
        rectTransform.AnchoredPosition = below;
        show = Tween.Sequence()
            .Append(rectTransform.AnchoredMoveTo(Vector2.Zero, StepTime)).Join(group.FadeTo(1, StepTime))
            .AppendInterval(StepTime + Math.Max(0, ReadingTime.Of(GetArg<string>(0) ?? "") - ReadableFadeTime))
            .Append(rectTransform.AnchoredMoveTo(above, StepTime)).Join(group.FadeTo(0, StepTime))
            .Unscaled().OnComplete(CloseSelf);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        show.Kill();
        GetArg<Action>(2)?.Invoke();
    }
}
