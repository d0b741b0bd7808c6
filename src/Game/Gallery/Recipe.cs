using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A sentence with blanks. The player fills them by tapping the buttons below this object.</summary>
public sealed class Recipe : Component
{
    int filled;

    public AnswerText Sentence { get; set; } = null!;

    protected override void Start()
    {
        Sentence.Value = string.Format(Sentence.Value, Sentence.GetUnderLineStr());
        foreach (var button in GameObject.GetComponentsInChildren<Button>())
            button.Clicked += () => Fill(DrinkPictures.TitleOf(button.Name));
    }

    /// <summary>Fills the next blank. After the last one, starts again with the first.</summary>
    void Fill(string word)
    {
        if (Sentence.GetUnderLineText(filled) == null)
            filled = 0;
        Sentence.GetUnderLineText(filled++)!.Value = word;
    }
}
