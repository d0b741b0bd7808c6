/*
 * Lets the player choose, commit and collect, while the committed answer and the earlier guesses
 * are kept in MidAutumnActControl. Choose only marks an option, Commit hands it to the fair, and
 * Collect pays and closes the screen. After a wrong answer, GuessAgain can reset the guess instead
 * of collecting. Refresh derives the whole display from the fair's record and the local choice,
 * until isPaid stops it. MidAutumnLanternUI opens this screen again if a committed answer is still
 * there when it opens.
 */
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// A riddle with three answers. A wrong answer also brings some moon cakes, and after a short break the player can guess again.
/// </summary>
public sealed class MidAutumnAnswerUI : BaseUI
{
    const int ForAnotherGuess = 1044, CakeFlight = 2;
    const float FlyTime = 0.8f;

    /// <summary>Seconds for which the right answer is shown if the player has not found it.</summary>
    const float TimeToRead = 0.8f;

    /// <summary>
    /// Has the same order as answers. The index is also the option number that the fair stores in
    /// CommitedOption and CommitedRecord.
    /// </summary>
    readonly List<MidAutumnAnswerItem> options = [];
    readonly List<string> answers = [];
    /// <summary>
    /// Index of the option that is marked but not yet committed; -1 for none.
    /// </summary>
    int chosen = -1;
    /// <summary>
    /// Set once by Collect and never cleared. It prevents a second payment and keeps Refresh from
    /// overwriting the right answer that Collect reveals.
    /// </summary>
    bool isPaid;

    public MidAutumnAnswerUI()
    {
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    static MidAutumnActControl Fair => MidAutumnActControl.I;

    bool IsAnswered => Fair.CommitedOption >= 0;

    public override void Refresh()
    {
        base.Refresh();
        if (isPaid)
            return;
        var isRight = Fair.GetAnswerResult();
        var wasWrong = IsAnswered && !isRight;
        // The order of the cases matters: the committed option shows its result even if the record
        // contains it too. For example, with 0 in the record, nothing committed and 2 chosen, the
        // options show "unenable", "normal" and "select".
        for (var i = 0; i < options.Count; i++)
            options[i].SetState(i == Fair.CommitedOption ? isRight ? "right" : "wrong"
                : Fair.CommitedRecord.Contains(i) ? "unenable"
                : i == chosen ? "select"
                : "normal");
        // An index of -1 gives null here, so the gap in the sentence stays empty until an option
        // is chosen.
        Get<AnswerText>("guess").GetUnderLineText(0)!.Value = answers.ElementAtOrDefault(IsAnswered ? Fair.CommitedOption : chosen) ?? "";
        Get("btn_commit").SetActive(!IsAnswered);
        Get<Button>("btn_commit").Interactable = chosen >= 0;
        Get("btn_close").SetActive(!IsAnswered);
        Get("btn_getReward").SetActive(IsAnswered);
        Get("result").SetActive(IsAnswered);
        Get<Text>("txt_result").SetLang(isRight ? "MidAutumnAnswerUI_right" : "MidAutumnAnswerUI_wrong");
        Get<Text>("txt_rewardNum").Value = $"+{Fair.RiddleReward}";
        Get("btn_againByAD").SetActive(wasWrong && Get<UIVideoBtn>("btn_againByAD").CheckCanShowVideo());
        ShowCakes();
    }

    public override void Dispose()
    {
        foreach (var option in options)
            option.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        CloseBy("btn_close");
        CloseByAction(Collect, "btn_getReward");
        Listen(GlobalEventType.MidAutumnActStateChange, _ => CloseSelf());
        Get<Button>("btn_commit").AddClick(Commit);
        var again = Get<UIVideoBtn>("btn_againByAD");
        again.ResetVideoBtnData(ForAnotherGuess);
        again.AddVideoPlayCallBack(success => GuessAgain(success));
        var guess = Get<AnswerText>("guess");
        guess.SetLang("MidAutumnAnswerUI_guess", guess.GetUnderLineStr());
        // Without a riddle the lists stay empty, and the loop in Refresh has nothing to do.
        if (Fair.CurLanternRiddle is not { } riddle)
            return;
        Get<Text>("txt_question").Value = riddle.content.Value;
        foreach (var (place, text) in ((string[])["optionA", "optionB", "optionC"]).Zip(riddle.options))
        {
            // The count before adding is the index of the new option. A new variable in each round
            // gives each click handler its own number.
            var option = options.Count;
            answers.Add(text.Value);
            options.Add(new(text.Value, () => Choose(option)));
            options[option].InstantiateNoNewItem(Get(place));
        }
    }

    void Choose(int option)
    {
        if (IsAnswered || isPaid || Fair.CommitedRecord.Contains(option))
            return;
        chosen = option;
        Refresh();
    }

    void Commit()
    {
        if (chosen < 0)
            return;
        Fair.CommitAnswer(chosen);
        if (Fair.GetAnswerResult())
            AudioControl.I.PlayAudio(AudioDefine.lantern);
        Refresh();
    }

    void GuessAgain(bool success)
    {
        // The video can finish late. Once the cakes are paid or the answer is right, a new guess
        // must not reset the riddle.
        if (!success || isPaid || Fair.GetAnswerResult())
            return;
        Fair.ReAnswerLanternRiddle();
        chosen = -1;
        // The screen may have been closed during the video. The fair is reset all the same, but
        // only a living screen is redrawn.
        if (!m_isDispose)
            Refresh();
    }

    /// <summary>Gives the player the moon cakes, and lets one of them fly to the counter.</summary>
    void Collect()
    {
        if (isPaid)
            return;
        isPaid = true;
        // The result and the right answer are read before CollectRiddle ends the riddle. After a
        // wrong answer the screen stays for 0.8 seconds of flight and 0.8 more for reading; after
        // a right one it closes when the cake lands.
        var timeToRead = Fair.GetAnswerResult() ? 0 : TimeToRead;
        // Options are matched by text key. If none matches, FindIndex gives -1, ElementAtOrDefault
        // gives null, and nothing is marked.
        if (Fair.CurLanternRiddle is { } riddle)
            options.ElementAtOrDefault(riddle.options.FindIndex(option => option.key == riddle.answer.key))?.SetState("right");
        Get("btn_againByAD").SetActive(false);
        Fair.CollectRiddle();
        var cake = GameFrameEntry.GetModule<EffectModule>().CreateEffect<FlyEffect>(CakeFlight, target: Get("txt_autumnCoin").Transform.Position,
            duration: FlyTime, parent: Get("txt_rewardNum").Transform);
        cake!.onComplete = _ =>
        {
            // The flight can outlast the screen, whose views must not be touched after disposal.
            if (m_isDispose)
                return;
            ShowCakes();
            Tween.Call(timeToRead, CloseSelf).OwnedBy(this);
        };
    }

    void ShowCakes() => Get<Text>("txt_autumnCoin").Value = ItemhControl.I.GetItemCount(ItemHConst.Item_MoonCake).ToBigNumExtension();
}
