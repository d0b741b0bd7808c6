using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Flow;

/// <summary>
/// Tells the player if the start gets stuck or if saved data is damaged. They can continue, restore the backup, or begin a new
/// game. Also shows other questions that come up during the start.
/// </summary>
public sealed class StartTrouble : Component
{
    /// <summary>Seconds after which a start counts as stuck: in general, and after an error.</summary>
    const float MaxStartTime = 30, MaxTimeAfterError = 5;

    TaskCompletionSource<bool>? question;
    int errorsBefore;
    float waited, waitedAfterError;

    /// <summary>Whether the open question is whether to leave the game.</summary>
    bool isAskingToLeave;

    bool hasStarted, isConfirmationShown;

    static StartTrouble? Current => WXStartUI.instance?.GameObject.GetComponent<StartTrouble>();

    public GameObject Panel { get; set; } = null!;

    public Text Title { get; set; } = null!;

    public Text Message { get; set; } = null!;

    public Button GoOn { get; set; } = null!;

    public Button Older { get; set; } = null!;

    public Button Anew { get; set; } = null!;

    /// <summary>
    /// Asks the player a question during the start. If they are being asked whether to leave, that question is answered with no.
    /// </summary>
    /// <param name="message">The text itself. All other parameters are keys of texts.</param>
    /// <returns>Whether the answer is yes; true without a question if the title has closed.</returns>
    public static Task<bool> Ask(string title, string message, string yes, string no)
    {
        if (Current is not { } current)
            return Task.FromResult(true);
        if (current.isAskingToLeave)
            current.CloseQuestion(false);
        current.Show(message, yes);
        current.Title.Value = GameFrameLang.Get(title);
        current.Message.Value = message;
        Label(current.Older, no);
        current.Older.GameObject.SetActive(true);
        current.Anew.GameObject.SetActive(false);
        current.question = new();
        return current.question.Task;
    }

    /// <summary>
    /// Asks the player whether to leave the game; a second call closes the question. If the start is stuck, leaves without a
    /// question. Does nothing while another question is open.
    /// </summary>
    public static async void AskToLeave(Action leave)
    {
        if (Current is not { } current)
            return;
        if (current.isAskingToLeave)
            current.CloseQuestion(false);
        else if (current.question == null && (current.Panel.ActiveSelf || await current.ConfirmLeaving()))
            leave();
    }

    protected override void Awake()
    {
        errorsBefore = Log.ErrorCount;
        GoOn.AddClick(OnGoOn);
        Older.AddClick(OnOlder);
        Anew.AddClick(OnNewGame);
    }

    protected override void Update()
    {
        if (hasStarted || question != null)
            return;
        if (GameStartEntry.IsComplete)
        {
            OnStarted();
            return;
        }
        // The time for the login does not count, because the connection may be slow.
        if (!LoginControl.I.IsAwaited)
        {
            waited += Time.UnscaledDeltaTime;
            if (Log.ErrorCount > errorsBefore)
                waitedAfterError += Time.UnscaledDeltaTime;
        }
        var isStuck = waited > MaxStartTime || waitedAfterError > MaxTimeAfterError;
        if (!Panel.ActiveSelf && (isStuck || SavedFiles.WorstReading == SaveReading.Busy))
            ShowReason();
    }

    void OnStarted()
    {
        hasStarted = true;
        if (SavedFiles.WorstReading == SaveReading.Damaged)
            Show("StartTrouble_lost", "StartTrouble_goOn");
        else if (SavedFiles.WorstReading == SaveReading.OlderCopy)
            Show("StartTrouble_older", "StartTrouble_goOn");
        else
            Accept();
    }

    /// <summary>Tells the player why the game does not start, and offers another attempt.</summary>
    void ShowReason()
    {
        var isWhole = PatchManager.IsWhole() && !StoreAssetPack.IsMissing;
        var busy = SavedFiles.FindBusy();
        var message = busy switch
        {
            { } file => SaveFile.IsForbidden(file) ? "StartTrouble_forbidden" : "StartTrouble_busy",
            _ => isWhole ? "StartTrouble_stuck" : "StartTrouble_damaged",
        };
        // If the whole data folder cannot be read, a new game cannot use it either.
        Show(message, "StartTrouble_again", isWhole && busy != Platform.UserFolder);
    }

    /// <param name="hasChoice">Whether the player can restore the backup or begin a new game.</param>
    void Show(string message, string goOn, bool hasChoice = true)
    {
        var hasBackup = hasChoice && SavedFiles.HasBackup;
        Panel.SetActive(true);
        Title.Value = GameFrameLang.Get("StartTrouble_title");
        Message.Value = GameFrameLang.Get(message) + (hasBackup ? "\n" + GameFrameLang.Get("StartTrouble_orBack") : "");
        Label(GoOn, goOn);
        Label(Older, "StartTrouble_back");
        Label(Anew, "StartTrouble_anew");
        Older.GameObject.SetActive(hasBackup);
        Anew.GameObject.SetActive(hasChoice);
    }

    void OnGoOn()
    {
        if (question != null)
            CloseQuestion(true);
        else if (hasStarted)
            Accept();
        else
            Startup.RestartSoon();
    }

    void OnOlder()
    {
        if (question != null)
            CloseQuestion(false);
        else
            Startup.RestartSoon(SavedFiles.Restore);
    }

    Task<bool> ConfirmLeaving()
    {
        var answer = Ask("StartTrouble_leave", GameFrameLang.Get("StartTrouble_quit"), "StartTrouble_yes", "StartTrouble_no");
        isAskingToLeave = true;
        return answer;
    }

    void CloseQuestion(bool yes)
    {
        Panel.SetActive(false);
        var answered = question!;
        question = null;
        isAskingToLeave = false;
        answered.SetResult(yes);
    }

    /// <summary>Closes the message and backs up the saved data, because the game has started with it.</summary>
    void Accept()
    {
        Panel.SetActive(false);
        SavedFiles.BackUp();
    }

    /// <summary>Begins a new game at the second tap. The first one only asks for confirmation.</summary>
    void OnNewGame()
    {
        if (isConfirmationShown)
            Startup.RestartSoon(SavedFiles.PutAside);
        isConfirmationShown = true;
        Label(Anew, "StartTrouble_sure");
    }

    /// <summary>Sets the text of a button, even if the button is hidden.</summary>
    static void Label(Button button, string text) =>
        button.GameObject.GetComponentInChildren<Text>(includeInactive: true)!.Value = GameFrameLang.Get(text);
}
