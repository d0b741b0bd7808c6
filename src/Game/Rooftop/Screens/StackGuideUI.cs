using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The tutorial of the rooftop game. The player builds a first tower, gives it to the guest, and learns about the props. Each
/// step darkens everything except its target. When the player taps the target, the tutorial makes the move that the text
/// describes.
/// </summary>
public sealed class StackGuideUI : BaseUI
{
    const int First = 9, Second = 10, Tray = -2;
    const float Corner = 24;

    /// <summary>The distance from the edge of the highlighted area to the hand, and to the text.</summary>
    const float Hand = 67, Words = 308;

    static readonly Color dark = Color.Parse("#3A103099");

    /// <summary>
    /// The highlighted areas of the start button, of an order, and of the deal button with the props beside it, in their local
    /// coordinates.
    /// </summary>
    static readonly Rect start = Rect.Around(default, new(4.6f, 1.6f), new(0.5f)), order = Rect.Around(new(0, 0.16f), new(3.2f, 1.9f), new(0.5f)),
        buttons = Rect.Around(new(0, 0.92f), new(10, 2.1f), new(0.5f));

    /// <summary>An area that covers any screen.</summary>
    static readonly Rect anywhere = Rect.Around(default, new(3000), new(0.5f));

    bool isTapped;

    public StackGuideUI()
    {
        UINode = EUINode.UIWindow;
        OpenSound = 0;
        CloseSound = 0;
    }

    static StackNodeManager? Roof => Screens.GetUI<StackActivityUI>()?.Roof;

    static StackActivityControl Game => StackActivityControl.I;

    GuideView Mask => Get<GuideView>("GuideMask");

    // Reacts as soon as the player presses, so that a drag also counts as a tap.
    protected override void Awake() => Get("GuideTrigger").AddDown(() => isTapped = true);

    protected override void OpenLater()
    {
        if (Roof is { } roof)
            World.Current.Routines.Start(RunSteps(roof, roof.GameObject.GetComponent<StackHud>()!), this);
    }

    // Opens the settings, as in every level.
    public override bool GoBack() => Screens.GetUI<StackActivityUI>()?.GoBack() ?? base.GoBack();

    IEnumerator RunSteps(StackNodeManager roof, StackHud hud)
    {
        yield return WaitUntilAtRest(roof);
        hud.startBtn.GameObject.SetActive(true);
        yield return ShowStep(0, hud.startBtn.Transform, start, new(-200, -100), -30);
        yield return WaitForTap(AreaOf(hud.startBtn.Transform, start));
        AudioControl.PlayClickAudio();
        hud.startBtn.Click();

        yield return GuideTap(1, First);
        yield return GuideTap(2, Second);
        yield return WaitUntilAtRest(roof);
        yield return GuideTap(3, Second);
        yield return GuideTap(4, Tray);
        yield return WaitUntilAtRest(roof);

        yield return ShowStep(5, roof.OrderAt(Tray), order, new(0, -151), 0, -Words);
        yield return WaitForTap(AreaOf(roof.OrderAt(Tray), order));
        yield return ShowStep(6, hud.dealBtn.Transform, buttons, new(312, 204), -140, Words);
        PlaceHand("rectTransform2", AreaOf(hud.magnetState.Transform, default).Center + new Vector2(83, 204), 140);
        Get("GuideAnyText").SetActive(true);
        Get<RectTransform>("GuideAnyText").AnchoredPosition = new(0, -250);
        Get("GuideAnyText").GetComponent<Text>()!.SetLang("guide_1009");
        yield return WaitForTap(anywhere);

        Game.CompletedGuide();
        CloseSelf();
        roof.RequestCheck();
    }

    /// <summary>
    /// Points at a column or tray, waits for a tap, and taps the place for the player. For a tray, the order is highlighted too.
    /// </summary>
    IEnumerator GuideTap(int step, int place)
    {
        var container = Roof!.GetStackContainerByID(place);
        var area = AreaOf(container.Transform, container.Outline);
        var side = place == Tray ? -1 : 1;
        var finger = new Vector2(0, side * (area.Height / 2 + Hand));
        yield return ShowStep(step, container.Transform, container.Outline, finger, turn: place == Tray ? 0 : -180, side * Words);
        if (place == Tray)
        {
            var said = AreaOf(Roof.OrderAt(Tray), order);
            Mask.AddHole(said, Corner);
            area = Rect.FromMinMax(Vector2.Min(area.Min, said.Min), Vector2.Max(area.Max, said.Max));
        }
        yield return WaitForTap(area);
        Roof.ContainerClick(container);
    }

    /// <summary>Highlights a part of an object, and then shows the hand and the text.</summary>
    /// <param name="finger">The position of the hand, relative to the centre of the highlighted area.</param>
    /// <param name="turn">The rotation of the hand in degrees.</param>
    /// <param name="words">The distance of the text from the highlighted area. If it is 0, the guest says the text.</param>
    IEnumerator ShowStep(int step, Transform target, Rect part, Vector2 finger, float turn, float words = 0)
    {
        HideTexts();
        Get<Image>("GuideMask").Color = dark;
        var area = AreaOf(target, part);
        yield return Mask.SetHole(area, Corner);
        PlaceHand("rectTransform", area.Center + finger, turn);
        var text = Tables.dicStackGuide.Values.First(row => row.guideStep == step).guideTex;
        Get("GuideConversation").SetActive(words == 0);
        Get("GuideText").SetActive(words != 0);
        Get<Text>(words == 0 ? "contentText" : "GuideText").SetLang(text);
        Get<RectTransform>("GuideText").AnchoredPosition = new(0, area.Center.Y + words + MathF.Sign(words) * area.Height / 2);
        if (words != 0)
            yield break;
        var size = Get("roleNode").Transform.LocalScale;
        new UIRoleItem { RoleID = StackActivityControl.guideCharacter, state = UIRoleItemState.Happy }.InstantiateNoNewItem(Get("roleNode"));
        Get("roleNode").Transform.LocalScale = size;
    }

    IEnumerator WaitForTap(Rect area)
    {
        var trigger = Get<RectTransform>("GuideTrigger");
        trigger.SetSize(area.Size);
        trigger.AnchoredPosition = area.Center;
        trigger.GameObject.SetActive(true);
        for (isTapped = false; !isTapped;)
            yield return null;
        trigger.GameObject.SetActive(false);
    }

    Rect AreaOf(Transform target, Rect part) => Get<GuideView>("GuideMask").AreaOf(target, part);

    void PlaceHand(string finger, Vector2 at, float turn)
    {
        Get(finger).SetActive(true);
        Get<RectTransform>(finger).AnchoredPosition = at;
        Get<RectTransform>(finger).LocalEulerAngles = new(0, 0, turn);
    }

    /// <summary>Waits until nothing moves any more. The player cannot tap anything until then.</summary>
    IEnumerator WaitUntilAtRest(StackNodeManager roof)
    {
        HideTexts();
        Mask.Close();
        Get<Image>("GuideMask").Color = default;
        while (!roof.IsAtRest)
            yield return null;
    }

    void HideTexts()
    {
        foreach (var name in (ReadOnlySpan<string>)["rectTransform", "rectTransform2", "GuideConversation", "GuideText", "GuideAnyText"])
            Get(name).SetActive(false);
    }
}
