/*
 * Lists the letters and shows one of them in an envelope that takes the place of the list's mask.
 * A tap on an item arrives as EmailClickDetail and leads to OpenLetter; CloseLetter plays the
 * opening animation backwards and then brings the mask back. The timer for new letters is paused
 * from Awake until Dispose.
 */
using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The letter box with all letters. The player can open one of them to read it.</summary>
public sealed class EmailUI : BaseUI
{
    const string Envelope = "detail", LetterBox = "mask_main";
    const float CloseTime = 0.4f;

    readonly DynamicListProvider<EmailData> provider = new();
    Stamp stamp = null!;

    public EmailUI() => CloseAnim = EUIAnim.Customize;

    bool IsReading => Get(Envelope).ActiveSelf;

    protected override void Awake()
    {
        EmailControl.I.PauseGetNewTimer();
        CloseBy("btn_close", LetterBox);
        CloseByAction(CloseLetter, "btn_ok", "mask_detail");
        stamp = new(Get("detail_view"), Get("detail_writer"));
        // A new list, but with the same letter objects: letters added later do not appear in it,
        // while a changed read state does.
        provider.datas = EmailControl.I.Letters;
        Get<DynamicList>("dynamicList").InitRendererList<EmailItem>(provider);
        Get("NoEmail").SetActive(provider.datas.Count == 0);
        Get("emails").SetActive(provider.datas.Count > 0);
        Get<Text>("Text_limit").SetLang("Email_UI_limit", provider.datas.Count, Settings.EmailLimit);
        Listen(GlobalEventType.EmailClickDetail, args => OpenLetter((EmailData)args[0]));
    }

    public override void Dispose()
    {
        // Without this call the pause would outlast the window, and the timer would start no more
        // checks.
        EmailControl.I.ContinueGetNewTimer();
        base.Dispose();
    }

    // Closes an open letter first, and the letter box only if there is none.
    public override bool GoBack()
    {
        if (!IsReading)
            return base.GoBack();
        CloseLetter();
        return true;
    }

    protected override IEnumerator CloseAnimCustomize()
    {
        Get(LetterBox).GetComponent<Dim>()!.FadeOut(CloseTime);
        // Only the animation decides when closing is over; the fade runs beside it.
        yield return PlayBackwards(gameObject.GetComponent<Animation>()!);
    }

    void OpenLetter(EmailData mail)
    {
        Get(LetterBox).SetActive(false);
        Get<Text>("detail_title").Value = mail.Title;
        Get<Text>("detail_content").Value = mail.Body;
        stamp.Show(mail);
        Get<Button>("btn_ok").Interactable = true;
        Get(Envelope).SetActive(true);
        AudioControl.I.PlayAudio(AudioDefine.letter);
        if (mail.IsNew)
            EmailControl.I.SetEmailReadState(mail);
        // Must follow the change of state, so that the item is drawn as read.
        provider.RefreshSoft();
    }

    void CloseLetter()
    {
        // The button also serves as a flag: it is disabled while the envelope closes, so a second
        // tap or GoBack does not start the animation again. OpenLetter enables it.
        if (!Get<Button>("btn_ok").Interactable)
            return;
        Get<Button>("btn_ok").Interactable = false;
        World.Current.Routines.Start(Closing(), this);

        IEnumerator Closing()
        {
            yield return PlayBackwards(Get<Animation>(Envelope));
            Get(Envelope).SetActive(false);
            Get(LetterBox).SetActive(true);
        }
    }

    static Wait PlayBackwards(Animation opening)
    {
        opening.Play(backwards: true);
        return Wait.For(() => !opening.IsPlaying);
    }
}
