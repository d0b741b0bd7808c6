using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Tells a <see cref="Story"/>. Letters appear as fast as one reads them; a tap goes on to the next line, unless this one has only
/// just begun. Who has heard it before may skip it.
/// </summary>
public sealed class CityEventChatUI : BaseUI
{
    const float LettersPerSecond = 50, FadeTime = 0.25f, PauseToRead = 0.5f, PauseAfter = 0.75f;

    /// <summary>How far from the middle people speak.</summary>
    const float SpeakerPlace = 280;

    readonly UIRoleItem speaker = new();
    MeshTypeWriteEffect pen = null!;
    GameObject hint = null!;
    Animation figure = null!;
    Tween hinting;
    double begun;
    int line;

    public CityEventChatUI() => (UINode, OpenAnim, CloseAnim, OpenSound, CloseSound) = (EUINode.UITip, EUIAnim.Customize, EUIAnim.Customize, 0, 0);

    Story Story => GetArg<Story>()!;

    protected override void Awake()
    {
        (pen, hint, figure) = (Get<MeshTypeWriteEffect>("texCharacterContent"), Get("texTip"), Get<Animation>("UIRoleItem"));
        speaker.InstantiateNoNewItem(Get("UIRoleItem"));
        LeaveBy(GoOn, "imgMask");
        CloseBy("texSkipBtn");
        ShowLine();
    }

    /// <summary>However it closes: what follows the story follows it now.</summary>
    protected override void CloseBefore() => Story.OnRead();

    protected override IEnumerator OpenAnimCustomize()
    {
        var (page, words) = (gameObject.GetComponent<CanvasGroup>()!, Get<RectTransform>("obj"));
        (page.Alpha, words.LocalScale) = (0, new(0.9f));
        page.FadeTo(1, FadeTime).Unscaled().OwnedBy(this);
        yield return words.ScaleTo(1, FadeTime).Eased(Ease.OutBack).Unscaled().OwnedBy(this);
    }

    protected override IEnumerator CloseAnimCustomize()
    {
        yield return gameObject.GetComponent<CanvasGroup>()!.FadeTo(0, FadeTime).Unscaled().OwnedBy(this);
        // Unseen, it takes one tap too many of who has tapped through to the end.
        if (line == Story.Lines.Count)
            yield return Wait.RealSeconds(PauseAfter);
    }

    /// <summary>A tap that was meant for the line before does not take away this one.</summary>
    void GoOn()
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

    /// <summary>The counter is as high as the whole line from its first letter on.</summary>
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

    /// <summary>Somebody unknown leaves it to who spoke before.</summary>
    void ShowSpeaker(ChatConfig chat)
    {
        var place = Get<RectTransform>("imgCharacter");
        place.AnchoredPosition = place.AnchoredPosition with { X = chat.posType == 0 ? -SpeakerPlace : SpeakerPlace };
        if (ConfigMgr.Instance.dicCharacterImg.GetValueOrDefault(chat.characterID) is not { } row)
            return;
        (speaker.RoleID, speaker.state) = (row.id, (UIRoleItemState)chat.characterFace);
        speaker.RefreshRoleID();
        figure.Play("speak");
        figure.Queue("breathe");
        Get<Text>("texCharacterName").SetLang(row.name);
    }
}
