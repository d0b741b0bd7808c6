/*
 * Shows one answer and passes clicks to the callback it was given; MidAutumnAnswerUI decides which
 * state it is in.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MoonFair;

/// <summary>An answer to a riddle.</summary>
public sealed class MidAutumnAnswerItem(string text, Action onClick) : BaseItem
{
    /// <summary>
    /// The keys are the states that SetState accepts. A new state needs an ink here, or the lookup
    /// throws after the state component has already changed.
    /// </summary>
    static readonly Dictionary<string, Color> inks = new()
    {
        ["normal"] = Color.Parse("#E6843C"), ["select"] = Color.Parse("#9C7FD6"),
        ["right"] = Color.Parse("#87A71A"), ["wrong"] = Color.Parse("#CC6A57"), ["unenable"] = Color.Parse("#696969"),
    };

    public void SetState(string state)
    {
        if (Get<StateComponent>("state").GetState() == state)
            return;
        Get<StateComponent>("state").SetState(state);
        Get<Text>("txt_answer").Color = inks[state];
    }

    protected override void Awake()
    {
        Get<Text>("txt_answer").Value = text;
        gameObject.GetComponent<Button>()!.AddClick(onClick);
        SetState("normal");
    }
}
