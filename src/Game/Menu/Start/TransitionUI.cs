using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Covers the screen while the game changes from one place to another. A pearl falls, and a splash of drink in the colour of the
/// player's shop fills the screen. For the party, a flower opens instead.
/// </summary>
public sealed class TransitionUI : BaseUI
{
    const float FallTime = 0.2f, SquashTime = 0.08f, GrowTime = 0.8f, UncoverTime = 0.5f;
    const float SingleTime = 0.4f, FlowerFadeTime = 0.15f, FlowerTime = 1.6f;

    /// <summary>Fraction of a round picture's width that is opaque.</summary>
    const float Roundness = 0.8f;

    /// <summary>
    /// Progress of the foam at which the drink appears, and the final size of the drink as a fraction of the foam's.
    /// </summary>
    const float DrinkBegins = 0.4f, DrinkShare = 0.9f;

    const int CloseSound_Cover = 1065, OpenSound_Cover = 1066;

    static readonly Vector2 pearlSize = new(200), stretchedPearl = new(200, 280);

    readonly HoleLook hole = new();

    public TransitionUI()
    {
        UINode = EUINode.UIStory;
        OpenSound = 0;
        CloseSound = 0;
    }

    /// <param name="change">Opens the other place. Called when everything is covered.</param>
    public static void Show(Action change, bool withFlower = false) => Screens.Show<TransitionUI>(change, withFlower);

    // Ignores Escape. Otherwise, the game would ask over the next place whether to quit.
    public override bool GoBack() => true;

    protected override void Awake()
    {
        foreach (var name in (string[])["imgMaskBg", "imgIner", "imgMaskSingle"])
            Get<Image>(name).Look = hole;
        if (CustomizationControl.I.Topic.drink is not { Length: > 0 } colour)
            return;
        Get<Image>("imgIner").Sprite = BundleStore.Content.Sprite("Textures/Transition/milk");
        Get<Image>("imgIner").Color = Color.Parse(colour);
    }

    protected override void OpenLater() => World.Current.Routines.Start(Run(), this);

    IEnumerator Run()
    {
        AudioControl.I.PlayAudio(CloseSound_Cover);
        yield return GetArg<bool>() ? Bloom() : Splash();
        Screens.CloseAllExclude<TransitionUI>(withAnimation: false);
        var hasChanged = false;
        Safely.Call(GetArg<Action>()!, change =>
        {
            change();
            hasChanged = true;
        });
        if (!hasChanged)
            Home.Show(StartOpenReason.LevelBack);
        yield return null;
        while (Screens.UIList.Values.Any(static screen => !screen.isInstance))
            yield return null;

        AudioControl.I.PlayAudio(OpenSound_Cover);
        Get("imgMask").SetActive(false);
        Get<RectTransform>("objFlower").ScaleTo(0, FlowerFadeTime).Unscaled();
        yield return Tween.Value(0, CoverSize / 2, UncoverTime, Uncover).Eased(Ease.Linear).Unscaled().OwnedBy(this);
        CloseSelf();
    }

    /// <summary>Width at which a round picture in the centre covers the whole screen.</summary>
    float CoverSize => rectTransform.Size.Length() / Roundness;

    IEnumerator Splash()
    {
        var pearl = Get<RectTransform>("imgFlg");
        pearl.AnchoredPosition = new(0, rectTransform.Size.Y / 2);
        pearl.SizeTo(stretchedPearl, FallTime).Eased(Ease.Linear).Unscaled();
        yield return pearl.AnchoredMoveTo(default, FallTime).Eased(Ease.Linear).Unscaled();
        yield return pearl.SizeTo(pearlSize, SquashTime).Eased(Ease.OutBack).Unscaled();
        pearl.GameObject.SetActive(false);

        var foam = Get<RectTransform>("imgMaskBg");
        var drink = Get<RectTransform>("imgIner");
        yield return Tween.Value(0, CoverSize, GrowTime, size =>
        {
            foam.SizeDelta = new(size);
            drink.SizeDelta = new(size * DrinkShare * Math.Clamp((size / CoverSize - DrinkBegins) / (1 - DrinkBegins), 0, 1));
        }).Eased(Ease.Linear).Unscaled().OwnedBy(this);
    }

    IEnumerator Bloom()
    {
        var cover = Get<RectTransform>("imgMaskSingle");
        var flower = Get<CanvasGroup>("objFlower");
        Get("imgFlg").SetActive(false);
        yield return cover.SizeTo(new(2 * CoverSize), SingleTime).Eased(Ease.Linear).Unscaled();
        flower.FadeTo(1, FlowerFadeTime).Unscaled();
        flower.GetComponent<Animation>()!.Play();
        yield return Wait.UnscaledSeconds(FlowerTime);
    }

    void Uncover(float radius) => hole.First = new(new(-radius, -radius, 2 * radius, 2 * radius), radius);
}
