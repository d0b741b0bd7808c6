using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Once a visit a button of the start screen tells a new player what it is for.</summary>
sealed class EntrySpeaker(StartUI screen)
{
    const float TimeToRead = 6, Darkness = 0.8f;

    /// <summary>A bubble leaves the start button free.</summary>
    const float AboveStart = -555;

    /// <summary>The bubble of a button higher than this hangs below it: the player's name and coins stay free.</summary>
    const float BelowCounters = 460;

    /// <summary>From the middle of the words to that of their bubble, which has its tail, too.</summary>
    const float Tail = 20;

    /// <summary>From a button on the left to the bubble that speaks of it. On the right it is the other way round.</summary>
    static readonly Vector2 besideEntry = new(450, 225);

    /// <summary>In which the entry lies that speaks.</summary>
    ScrollRect_Rej? pile;

    double silentAt;
    bool hasSpoken, isGuiding;

    static StartUICtrl Control => StartUICtrl.I;

    /// <summary>Nothing lies over the map any more. Savings are to be opened at once; all others leave the word to a window that came by itself.</summary>
    public void Speak()
    {
        if (hasSpoken)
            return;
        hasSpoken = true;
        if (Control.FindNextSpeaker(entry => !entry.IsAnnounced() && entry.HasToShow() && screen.PlaceOf(entry.Id) != null) is not { } speaker)
            return;
        if (speaker.Id == DynamicBtn.HangUpProfitItem)
            World.Current.Routines.Start(Guide(speaker), screen);
        else if (!Control.HasOpenedByItself)
            Introduce(speaker);
    }

    /// <summary>
    /// It has said what it had to say, or something else has the word. A tap that began before the guide came has led the player
    /// elsewhere: he is guided when he is back.
    /// </summary>
    public void Update()
    {
        var isSpeaking = isGuiding || Time.UnscaledNow < silentAt;
        if ((!isGuiding && silentAt == 0) || (isSpeaking && Control.CheckComPop))
            return;
        hasSpoken = !isGuiding;
        Hush();
    }

    /// <summary>What the player does before he is asked to open it comes first.</summary>
    IEnumerator Guide(StartEntry entry)
    {
        yield return Wait.For(() => !screen.IsLanding);
        if (!Control.CheckComPop || screen.PlaceOf(entry.Id) is not { } place)
        {
            hasSpoken = false;
            yield break;
        }
        isGuiding = true;
        KeepInFront(place);
        ForceGuideUI.Show(new(place.Transform, () =>
        {
            Hush();
            Control.Enter(entry);
        }) { Text = WordsOf(entry), Darkness = Darkness });
    }

    /// <summary>A bubble keeps nobody from anything.</summary>
    void Introduce(StartEntry entry)
    {
        Control.NoteTold(entry);
        silentAt = Time.UnscaledNow + TimeToRead;
        var (place, canvas, bubble) = (screen.PlaceOf(entry.Id)!, screen.rectTransform, screen.Get("tech_entry"));
        KeepInFront(place);
        var button = canvas.ScreenToLocal(place.Transform.LocalToScreen(default)) - canvas.Rect.Center;
        var (side, up) = (button.X > 0 ? -1 : 1, button.Y > BelowCounters ? -1 : 1);
        bubble.SetActive(true);
        screen.Get("NextTipBg").SetActive(false);
        bubble.RectTransform.AnchoredPosition = new(button.X + besideEntry.X * side, MathF.Max(button.Y + besideEntry.Y * up, AboveStart));
        var shape = screen.Get<RectTransform>("entryBubble");
        (shape.LocalScale, shape.AnchoredPosition) = (new(side, up, 1), new(0, -Tail * up));
        screen.Get<Image>("entryIcon").Sprite = place.FindDeep("icon")!.GetComponent<Image>()!.Sprite;
        screen.Get<Text>("entryText").Value = WordsOf(entry);
    }

    static string WordsOf(StartEntry entry) => Lang.Text(ConfigMgr.Instance.dicHomeUIDyBtn[(int)entry.Id].greeting);

    void KeepInFront(GameObject place)
    {
        pile = place.GetComponentInParent<ScrollRect_Rej>();
        pile?.KeptPage = place.RectTransform;
    }

    void Hush()
    {
        (isGuiding, silentAt) = (false, 0);
        pile?.KeptPage = null;
        screen.Get("tech_entry").SetActive(false);
        screen.Get("NextTipBg").SetActive(true);
        ForceGuideUI.End();
    }
}
