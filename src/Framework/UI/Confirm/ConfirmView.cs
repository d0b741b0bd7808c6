using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Dialog with a question and up to three answers.</summary>
sealed class ConfirmView : UIObject
{
    public sealed record Answer(string Label, Action? Chosen);

    const int Refusal = 1;

    static readonly string[] buttonNames = ["btnTrue", "btnFalse", "btnReconnect"];

    Answer?[] answers = [];

    /// <summary>
    /// Shows a question, with a button for each answer that is not null. Replaces a question that is still open.
    /// </summary>
    public void Ask(string content, Answer? confirm, Answer? cancel, Answer? reconnect, bool isExpected = false)
    {
        answers = [confirm, cancel, reconnect];
        for (var i = 0; i < answers.Length; i++)
        {
            var button = Get(buttonNames[i]);
            button?.SetActive(answers[i] != null);
            if (answers[i] is { } answer)
                button?.GetComponentInChildren<Text>(includeInactive: true)?.Value = answer.Label;
        }
        Get<DefaultButton>(buttonNames[Refusal])?.Enabled = !isExpected;
        Get<Text>("content")?.Value = content;
        gameObject.SetActive(true);
    }

    public bool Refuse()
    {
        if (!gameObject.Exists() || !gameObject.ActiveSelf)
            return false;
        if (answers[Refusal] != null)
            Choose(Refusal);
        return true;
    }

    public void Close()
    {
        answers = [];
        if (gameObject.Exists())
            gameObject.SetActive(false);
    }

    protected override void InitializeComponent()
    {
        for (var i = 0; i < buttonNames.Length; i++)
        {
            var number = i;
            Get<Button>(buttonNames[i]).AddClick(() => Choose(number));
        }
    }

    /// <summary>Closes the dialog before the answer takes effect, because the answer may open the next question.</summary>
    void Choose(int number)
    {
        var chosen = answers[number]?.Chosen;
        Close();
        chosen?.Invoke();
    }
}
