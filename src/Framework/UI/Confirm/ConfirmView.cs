using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>A question with up to three answers.</summary>
sealed class ConfirmView : UIObject
{
    public sealed record Answer(string Label, Action? Chosen);

    const int Refusal = 1;

    static readonly string[] buttonNames = ["btnTrue", "btnFalse", "btnReconnect"];

    Answer?[] answers = [];

    /// <summary>Shows a button for each answer that there is; a question that is still open is forgotten.</summary>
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
        Get<EnterKey>(buttonNames[Refusal])?.Enabled = !isExpected;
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

    /// <summary>The question goes first, since the answer may ask the next.</summary>
    void Choose(int number)
    {
        var chosen = answers[number]?.Chosen;
        Close();
        chosen?.Invoke();
    }
}
