using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Covers the screen while another place is made ready behind it. A pearl falls, and the drink that it splashes up fills
/// everything, in the colour of the player's shop; for the party a flower opens instead.
/// </summary>
public sealed class TransitionUI : BaseUI
{
    const float FallTime = 0.2f, SquashTime = 0.08f, GrowTime = 0.8f, UncoverTime = 0.5f;
    const float SingleTime = 0.4f, FlowerFadeTime = 0.15f, FlowerTime = 1.6f;

    /// <summary>The round pictures touch the corners of the screen with this share of their width.</summary>
    const float Roundness = 0.8f;

    /// <summary>The drink lags behind its foam, and stays a little smaller.</summary>
    const float DrinkBegins = 0.4f, DrinkShare = 0.9f;

    const int CloseSound_Cover = 1065, OpenSound_Cover = 1066;

    static readonly Vector2 pearlSize = new(200), stretchedPearl = new(200, 280);

    readonly HoleLook hole = new();

    public TransitionUI() => (UINode, OpenSound, CloseSound) = (EUINode.UIStory, 0, 0);

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <param name="change">Goes to the other place while nobody sees it.</param>
    public static void Show(Action change, bool withFlower = false) => Screens.Show<TransitionUI>(change, withFlower);

    /// <summary>There is no way back from here: Escape would ask whether to leave the game, over the next place.</summary>
    public override bool GoBack() => true;

    protected override void Awake()
    {
        foreach (var name in (string[])["imgMaskBg", "imgIner", "imgMaskSingle"])
            Get<Image>(name).Look = hole;
        if (CustomizationControl.I.Topic.drink is { Length: > 0 } colour)
            (Get<Image>("imgIner").Sprite, Get<Image>("imgIner").Color) = (BundleStore.Content.Sprite("Textures/Transition/milk"), Color.Parse(colour));
    }

    protected override void OpenLater() => World.Current.Routines.Start(Life(), this);

    IEnumerator Life()
    {
        AudioControl.I.PlayAudio(CloseSound_Cover);
        yield return GetArg<bool>() ? Bloom() : Splash();
        Screens.CloseAllExclude<TransitionUI>(isSeen: false);
        var isThere = false;
        Safely.Call(GetArg<Action>()!, change =>
        {
            change();
            isThere = true;
        });
        if (!isThere)
            StartUICtrl.I.Show(StartOpenReason.LevelBack);
        yield return null;
        while (Screens.UIList.Values.Any(static screen => !screen.isInstance))
            yield return null;

        AudioControl.I.PlayAudio(OpenSound_Cover);
        Get("imgMask").SetActive(false);
        Get<RectTransform>("objFlower").ScaleTo(0, FlowerFadeTime).Unscaled();
        yield return Tween.Value(0, CoverSize / 2, UncoverTime, Uncover).Eased(Ease.Linear).Unscaled().OwnedBy(this);
        CloseSelf();
    }

    /// <summary>Of a round picture around the middle that hides everything.</summary>
    float CoverSize => rectTransform.Size.Length() / Roundness;

    IEnumerator Splash()
    {
        var pearl = Get<RectTransform>("imgFlg");
        pearl.AnchoredPosition = new(0, rectTransform.Size.Y / 2);
        pearl.SizeTo(stretchedPearl, FallTime).Eased(Ease.Linear).Unscaled();
        yield return pearl.AnchoredMoveTo(default, FallTime).Eased(Ease.Linear).Unscaled();
        yield return pearl.SizeTo(pearlSize, SquashTime).Eased(Ease.OutBack).Unscaled();
        pearl.GameObject.SetActive(false);

        var (foam, drink) = (Get<RectTransform>("imgMaskBg"), Get<RectTransform>("imgIner"));
        yield return Tween.Value(0, CoverSize, GrowTime, size =>
        {
            foam.SizeDelta = new(size);
            drink.SizeDelta = new(size * DrinkShare * Math.Clamp((size / CoverSize - DrinkBegins) / (1 - DrinkBegins), 0, 1));
        }).Eased(Ease.Linear).Unscaled().OwnedBy(this);
    }

    IEnumerator Bloom()
    {
        var (cover, flower) = (Get<RectTransform>("imgMaskSingle"), Get<CanvasGroup>("objFlower"));
        Get("imgFlg").SetActive(false);
        yield return cover.SizeTo(new(2 * CoverSize), SingleTime).Eased(Ease.Linear).Unscaled();
        flower.FadeTo(1, FlowerFadeTime).Unscaled();
        flower.GetComponent<Animation>()!.Play();
        yield return Wait.RealSeconds(FlowerTime);
    }

    void Uncover(float radius) => hole.First = new(new(-radius, -radius, 2 * radius, 2 * radius), radius);
}
