using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Shows a <see cref="Story"/>. The letters appear one after the other, and a tap continues with the next line. The table says
/// for each line whether the player can skip the rest.
/// </summary>
public sealed class CityEventChatUI : BaseUI
{
    const float LettersPerSecond = 50, FadeTime = 0.25f, PauseToRead = 0.5f, PauseAfter = 0.75f;

    /// <summary>The distance of the speaker from the middle of the screen.</summary>
    const float SpeakerPlace = 280;

    readonly UIRoleItem speaker = new();
    MeshTypeWriteEffect pen = null!;
    GameObject hint = null!;
    Animation figure = null!;
    Tween hinting;
    double begun;
    int line;

    public CityEventChatUI()
    {
        UINode = EUINode.UITip;
        OpenAnim = EUIAnim.Customize;
        CloseAnim = EUIAnim.Customize;
        OpenSound = 0;
        CloseSound = 0;
    }

    Story Story => GetArg<Story>()!;

    protected override void Awake()
    {
        pen = Get<MeshTypeWriteEffect>("texCharacterContent");
        hint = Get("texTip");
        figure = Get<Animation>("UIRoleItem");
        speaker.InstantiateNoNewItem(Get("UIRoleItem"));
        CloseByAction(Continue, "imgMask");
        CloseBy("texSkipBtn");
        ShowLine();
    }

    // Called in any case, even if the player skips the conversation or another screen closes it.
    protected override void CloseBefore() => Story.OnRead();

    protected override IEnumerator OpenAnimCustomize()
    {
        var page = gameObject.GetComponent<CanvasGroup>()!;
        var words = Get<RectTransform>("obj");
        page.Alpha = 0;
        words.LocalScale = new(0.9f);
        page.FadeTo(1, FadeTime).Unscaled().OwnedBy(this);
        yield return words.ScaleTo(1, FadeTime).Eased(Ease.OutBack).Unscaled().OwnedBy(this);
    }

    protected override IEnumerator CloseAnimCustomize()
    {
        yield return gameObject.GetComponent<CanvasGroup>()!.FadeTo(0, FadeTime).Unscaled().OwnedBy(this);
        // The invisible screen stays for a moment, so that one tap too many does not hit anything behind it.
        if (line == Story.Lines.Count)
            yield return Wait.UnscaledSeconds(PauseAfter);
    }

    /// <summary>
    /// Continues with the next line. Ignores a tap just after a line has appeared, because it was meant for the previous one.
    /// </summary>
    void Continue()
    {
        if (Time.RealNow < begun + PauseToRead)
            return;
        if (++line < Story.Lines.Count)
            ShowLine();
        else
            CloseSelf();
    }

    void ShowLine()
    {
        var chat = Story.Lines[line];
        begun = Time.RealNow;
        hinting.Kill();
        hint.SetActive(false);
        hinting = Tween.Call(PauseToRead, () => hint.SetActive(true)).Unscaled().OwnedBy(this);
        Get("texSkipBtn").SetActive(chat.isCanSkip == 1);
        ShowSpeaker(chat);
        ShowThing(chat);
        Write(Lang.Text(chat.chatContent));
    }

    /// <summary>Writes a line. The text area has its final height from the first letter on.</summary>
    void Write(string words)
    {
        var measure = Get<Text>("texCharacterContentShow");
        measure.Value = words;
        pen.GameObject.RectTransform.SetSize(Axis.Vertical, MathF.Max(measure.PreferredHeight, Story.MinHeight));
        pen.DoText(words, LettersPerSecond);
    }

    void ShowThing(ChatConfig chat)
    {
        Get("shown").SetActive(chat.sprite != "");
        if (chat.sprite != "")
            Get<Image>("thing").Sprite = BundleStore.Content.Sprite(chat.sprite);
    }

    /// <summary>Shows who speaks. If the tables do not contain the speaker, the previous one stays.</summary>
    void ShowSpeaker(ChatConfig chat)
    {
        var place = Get<RectTransform>("imgCharacter");
        place.AnchoredPosition = place.AnchoredPosition with { X = chat.posType == 0 ? -SpeakerPlace : SpeakerPlace };
        if (Tables.dicCharacterImg.GetValueOrDefault(chat.characterID) is not { } row)
            return;
        speaker.RoleID = row.id;
        speaker.state = (UIRoleItemState)chat.characterFace;
        speaker.RefreshRoleID();
        figure.Play("speak");
        figure.Queue("breathe");
        Get<Text>("texCharacterName").SetLang(row.name);
    }
}
