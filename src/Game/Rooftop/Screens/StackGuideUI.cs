using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Leads a new player to his first tower. How piles are put together he knows from his shop: here he builds one of two, gives it
/// to his guest, and hears of the props. Each step darkens all but what it speaks of, and ends when the player has done it.
/// </summary>
public sealed class StackGuideUI : BaseUI
{
    const int First = 9, Second = 10, Tray = -2;
    const float Corner = 24;

    /// <summary>From the edge of what is seen to the hand and the words beside it.</summary>
    const float Hand = 67, Words = 308;

    static readonly Color dark = Color.Parse("#3A103099");

    bool isRead;

    public StackGuideUI() => (UINode, OpenSound, CloseSound) = (EUINode.UIWindow, 0, 0);

    static StackNodeManager? Roof => GameFrameEntry.GetModule<UIModule>().GetUI<StackActivityUI>()?.Roof;

    static StackActivityControl Game => StackActivityControl.I;

    protected override void Awake()
    {
        Get("GuideTrigger").AddClick(() => isRead = true);
        Get<RectTransform>("GuideTrigger").SetSize(new(3000));
    }

    protected override void OpenLater()
    {
        if (Roof is { } roof)
            World.Current.Routines.Start(Lead(roof, roof.GameObject.GetComponent<StackHud>()!), this);
    }

    /// <summary>Nobody is led back by a key.</summary>
    public override bool GoBack() => true;

    IEnumerator Lead(StackNodeManager roof, StackHud hud)
    {
        Hide();
        while (!roof.IsAtRest)
            yield return null;
        yield return Point(0, hud.startBtn.Transform, Rect.Around(default, new(4.6f, 1.6f), new(0.5f)), new(-200, -100), -30);
        while (hud.startBtn.GameObject.ActiveSelf)
            yield return null;

        yield return Point(1, First);
        Open(Second);
        while (Game.Board.CardsOf(First).Count > 0 && Game.Board.CardsOf(Second).Count > 0)
            yield return null;
        Hide();
        while (!roof.IsAtRest)
            yield return null;

        yield return Point(2, Game.Board.CardsOf(First).Count > 0 ? First : Second);
        Open(Tray);
        while (Game.StackMaxValue == 0)
            yield return null;
        Hide();
        while (!roof.IsAtRest)
            yield return null;

        yield return Point(3, roof.OrderAt(Tray), Rect.Around(new(0, 0.16f), new(3.2f, 1.9f), new(0.5f)), new(0, -151), 0, -Words);
        yield return Read();
        yield return Point(4, hud.arrangeState.Transform, Rect.Around(default, new(2.1f), new(0.5f)), new(-83, 204), -140, Words);
        Get<GuideView>("GuideMask").AddHole(AreaOf(hud.magnetState.Transform, Rect.Around(default, new(2.1f), new(0.5f))), Corner);
        Put("rectTransform2", AreaOf(hud.magnetState.Transform, default).Center + new Vector2(83, 204), 140);
        Get("GuideAnyText").SetActive(true);
        Get<RectTransform>("GuideAnyText").AnchoredPosition = new(0, 395);
        Get("GuideAnyText").GetComponent<Text>()!.SetLang("guide_1009");
        yield return Read();

        Game.CompletedGuide();
        CloseSelf();
        roof.CheckAgain();
    }

    /// <summary>Points at the column from which cards are to be taken. Where they go is lit beside it.</summary>
    IEnumerator Point(int step, int column)
    {
        var container = Roof!.GetStackContainerByID(column);
        var half = AreaOf(container.Transform, container.Outline).Height / 2;
        return Point(step, container.Transform, container.Outline, new(0, half + Hand), -180, Words);
    }

    /// <summary>Opens the dark over another column, or over a tray with its guest, too.</summary>
    void Open(int place)
    {
        var container = Roof!.GetStackContainerByID(place);
        Get<GuideView>("GuideMask").AddHole(AreaOf(container.Transform, place == Tray ? container.TouchArea : container.Outline), Corner);
    }

    /// <summary>Opens the dark over something. Hand and words follow when it is to be seen; without a place for them Roux speaks.</summary>
    IEnumerator Point(int step, Transform target, Rect part, Vector2 finger, float turn, float words = 0)
    {
        Hide();
        Get<Image>("GuideMask").Color = dark;
        var area = AreaOf(target, part);
        yield return Get<GuideView>("GuideMask").SetHole(area, Corner);
        Put("rectTransform", area.Center + finger, turn);
        var text = ConfigMgr.Instance.dicStackGuide.Values.First(row => row.guideStep == step).guideTex;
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

    IEnumerator Read()
    {
        isRead = false;
        Get("GuideTrigger").SetActive(true);
        while (!isRead)
            yield return null;
        Get("GuideTrigger").SetActive(false);
    }

    Rect AreaOf(Transform target, Rect part) => Get<GuideView>("GuideMask").AreaOf(target, part);

    void Put(string finger, Vector2 at, float turn)
    {
        Get(finger).SetActive(true);
        (Get<RectTransform>(finger).AnchoredPosition, Get<RectTransform>(finger).LocalEulerAngles) = (at, new(0, 0, turn));
    }

    /// <summary>The player watches. Nothing can be touched meanwhile.</summary>
    void Hide()
    {
        Get<GuideView>("GuideMask").Close();
        Get<Image>("GuideMask").Color = default;
        foreach (var name in (string[])["rectTransform", "rectTransform2", "GuideConversation", "GuideText", "GuideAnyText"])
            Get(name).SetActive(false);
    }
}
