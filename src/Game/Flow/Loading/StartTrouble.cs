using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Flow;

/// <summary>
/// Speaks up when the start comes to no end, or when some of what the player had saved is damaged. He may go on, go back to
/// his last visit, or begin anew. It also asks what the start itself has to know.
/// </summary>
public sealed class StartTrouble : Component
{
    /// <summary>Seconds that a start may take, and that it may go on after an error.</summary>
    const float Patience = 30, PatienceAfterError = 5;

    TaskCompletionSource<bool>? question;
    int errorsBefore;
    float waited, waitedAfterError;
    bool isOver, isSure, isLeaving;

    static StartTrouble? Current => WXStartUI.instance?.GameObject.GetComponent<StartTrouble>();

    public GameObject Panel { get; set; } = null!;

    public Text Title { get; set; } = null!;

    public Text Message { get; set; } = null!;

    public Button GoOn { get; set; } = null!;

    public Button Older { get; set; } = null!;

    public Button Anew { get; set; } = null!;

    /// <summary>The start waits for the player's word. Whoever was asked whether to leave stays.</summary>
    /// <param name="message">As it is to be read; all others are keys.</param>
    public static Task<bool> Ask(string title, string message, string yes, string no)
    {
        if (Current is not { } asking)
            return Task.FromResult(true);
        if (asking.isLeaving)
            asking.Answer(false);
        asking.Show(message, yes);
        (asking.Title.Value, asking.Message.Value) = (GameFrameLang.Get(title), message);
        Label(asking.Older, no);
        asking.Older.GameObject.SetActive(true);
        asking.Anew.GameObject.SetActive(false);
        asking.question = new();
        return asking.question.Task;
    }

    /// <summary>
    /// Asks whether to leave; asked again, the question is taken back. Where the start is in trouble there is nothing to ask, and
    /// another question needs its answer first.
    /// </summary>
    public static async void AskToLeave(Action leave)
    {
        if (Current is not { } asking)
            return;
        if (asking.isLeaving)
            asking.Answer(false);
        else if (asking.question == null && (asking.Panel.ActiveSelf || await asking.IsToLeave()))
            leave();
    }

    protected override void Awake()
    {
        errorsBefore = Log.ErrorCount;
        GoOn.AddClick(OnGoOn);
        Older.AddClick(OnOlder);
        Anew.AddClick(OnAnew);
    }

    protected override void Update()
    {
        if (isOver || question != null)
            return;
        if (GameStartEntry.IsComplete)
        {
            isOver = true;
            if (SavedFiles.WorstReading is SaveReading.OlderCopy or SaveReading.Damaged)
                Show(SavedFiles.WorstReading == SaveReading.Damaged ? "StartTrouble_lost" : "StartTrouble_older", "StartTrouble_goOn");
            else
                Accept();
            return;
        }
        // A slow line is no trouble of the start.
        if (!LoginControl.I.IsAwaited)
        {
            waited += Time.UnscaledDeltaTime;
            if (Log.ErrorCount > errorsBefore)
                waitedAfterError += Time.UnscaledDeltaTime;
        }
        if (!Panel.ActiveSelf && (SavedFiles.WorstReading == SaveReading.Busy || waited > Patience || waitedAfterError > PatienceAfterError))
        {
            var isWhole = PatchManager.IsWhole();
            Show(SavedFiles.FindBusy() switch
            {
                { } file => SaveFile.IsForbidden(file) ? "StartTrouble_forbidden" : "StartTrouble_busy",
                _ => isWhole ? "StartTrouble_stuck" : "StartTrouble_damaged",
            }, "StartTrouble_again", isWhole);
        }
    }

    /// <param name="hasChoice">What the player saved may be to blame: he can go on without it.</param>
    void Show(string message, string goOn, bool hasChoice = true)
    {
        var hasOlder = hasChoice && SavedFiles.HasOlder;
        Panel.SetActive(true);
        Title.Value = GameFrameLang.Get("StartTrouble_title");
        Message.Value = GameFrameLang.Get(message) + (hasOlder ? "\n" + GameFrameLang.Get("StartTrouble_orBack") : "");
        Label(GoOn, goOn);
        Label(Older, "StartTrouble_back");
        Label(Anew, "StartTrouble_anew");
        Older.GameObject.SetActive(hasOlder);
        Anew.GameObject.SetActive(hasChoice);
    }

    void OnGoOn()
    {
        if (question != null)
            Answer(true);
        else if (isOver)
            Accept();
        else
            Startup.AgainSoon();
    }

    void OnOlder()
    {
        if (question != null)
            Answer(false);
        else
            Startup.AgainSoon(SavedFiles.GoBack);
    }

    Task<bool> IsToLeave()
    {
        var answer = Ask("StartTrouble_leave", GameFrameLang.Get("StartTrouble_quit"), "StartTrouble_yes", "StartTrouble_no");
        isLeaving = true;
        return answer;
    }

    void Answer(bool yes)
    {
        Panel.SetActive(false);
        var answered = question!;
        (question, isLeaving) = (null, false);
        answered.SetResult(yes);
    }

    /// <summary>What the game has started with is good enough to come back to.</summary>
    void Accept()
    {
        Panel.SetActive(false);
        SavedFiles.Keep();
    }

    /// <summary>Nobody gives up his shop by a slip of the finger.</summary>
    void OnAnew()
    {
        if (isSure)
            Startup.AgainSoon(SavedFiles.PutAside);
        isSure = true;
        Label(Anew, "StartTrouble_sure");
    }

    /// <summary>Also of a button that another question has hidden.</summary>
    static void Label(Button button, string text) => button.GameObject.GetComponentInChildren<Text>(includeInactive: true)!.Value = GameFrameLang.Get(text);
}
