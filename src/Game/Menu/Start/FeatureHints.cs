using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Explains the feature buttons to new players, at most one per visit of the start screen.</summary>
sealed class FeatureHints(StartUI screen)
{
    const float TimeToRead = 6, Darkness = 0.8f;

    /// <summary>Minimum y position of a speech bubble. A lower bubble would cover the start button.</summary>
    const float LowestBubble = -555;

    /// <summary>
    /// Minimum y position of a button whose speech bubble is below it, because a bubble above it would cover the player's name
    /// and coins.
    /// </summary>
    const float MinYForBubbleBelow = 460;

    /// <summary>
    /// Vertical distance between the centres of the text and the bubble. They differ because the bubble has a tail.
    /// </summary>
    const float TailOffset = 20;

    /// <summary>Distance between a button and its speech bubble, which is on the side with more space.</summary>
    static readonly Vector2 bubbleOffset = new(450, 225);

    /// <summary>The carousel with the explained button; null if the button stands alone.</summary>
    ScrollRect_Rej? carousel;

    /// <summary>When the bubble closes, in <see cref="Time.UnscaledNow"/>; 0 if there is none.</summary>
    double closesAt;
    bool hasExplained, isGuiding;

    /// <summary>
    /// Explains the next feature: the savings with a tutorial, others with a speech bubble. Call this when no pop-up is left.
    /// There is no speech bubble if a pop-up has already opened automatically during this visit.
    /// </summary>
    public void Explain()
    {
        if (hasExplained)
            return;
        hasExplained = true;
        if (Home.FindNextHint(entry => !entry.IsAnnounced() && entry.HasContent() && screen.FindButton(entry.Id) != null) is not { } next)
            return;
        if (next.Id == DynamicBtn.HangUpProfitItem)
            World.Current.Routines.Start(Guide(next), screen);
        else if (!Home.HasShownPopUp)
            ShowBubble(next);
    }

    /// <summary>Ends the explanation when its time is up or another screen opens. Call this in each frame.</summary>
    public void Update()
    {
        var isSpeaking = isGuiding || Time.UnscaledNow < closesAt;
        if ((!isGuiding && closesAt == 0) || (isSpeaking && Home.CheckComPop))
            return;
        // A tap just before the tutorial can still open another screen. In this case, the tutorial is repeated afterwards.
        hasExplained = !isGuiding;
        Close();
    }

    /// <summary>
    /// Starts a tutorial in which the player must open a feature. If another screen opens first, the tutorial comes later.
    /// </summary>
    IEnumerator Guide(StartEntry entry)
    {
        yield return Wait.For(() => !screen.IsLanding);
        if (!Home.CheckComPop || screen.FindButton(entry.Id) is not { } button)
        {
            hasExplained = false;
            yield break;
        }
        isGuiding = true;
        KeepInFront(button);
        ForceGuideUI.Show(new(button.Transform, () =>
        {
            Close();
            Home.OpenFeature(entry);
        }) { Text = TextOf(entry), Darkness = Darkness });
    }

    /// <summary>Shows a speech bubble beside the button. The player can ignore it.</summary>
    void ShowBubble(StartEntry entry)
    {
        Home.MarkExplained(entry);
        closesAt = Time.UnscaledNow + TimeToRead;
        var button = screen.FindButton(entry.Id)!;
        var canvas = screen.rectTransform;
        var bubble = screen.Get("tech_entry");
        KeepInFront(button);
        var place = canvas.ScreenToLocal(button.Transform.LocalToScreen(default)) - canvas.Rect.Center;
        var (side, up) = (place.X > 0 ? -1 : 1, place.Y > MinYForBubbleBelow ? -1 : 1);
        bubble.SetActive(true);
        screen.Get("NextTipBg").SetActive(false);
        bubble.RectTransform.AnchoredPosition = new(place.X + bubbleOffset.X * side, MathF.Max(place.Y + bubbleOffset.Y * up, LowestBubble));
        var shape = screen.Get<RectTransform>("entryBubble");
        shape.LocalScale = new(side, up, 1);
        shape.AnchoredPosition = new(0, -TailOffset * up);
        screen.Get<Image>("entryIcon").Sprite = button.FindDeep("icon")!.GetComponent<Image>()!.Sprite;
        screen.Get<Text>("entryText").Value = TextOf(entry);
    }

    static string TextOf(StartEntry entry) => Lang.Text(Tables.dicHomeUIDyBtn[(int)entry.Id].greeting);

    /// <summary>Stops the carousel at this button, so that it stays visible.</summary>
    void KeepInFront(GameObject button)
    {
        carousel = button.GetComponentInParent<ScrollRect_Rej>();
        carousel?.KeptPage = button.RectTransform;
    }

    void Close()
    {
        isGuiding = false;
        closesAt = 0;
        carousel?.KeptPage = null;
        screen.Get("tech_entry").SetActive(false);
        screen.Get("NextTipBg").SetActive(true);
        ForceGuideUI.End();
    }
}
