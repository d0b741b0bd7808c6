/*
 * Keeps the typed argument on the command itself, and passes the command to the page through Rows
 * when it is submitted or run.
 */
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>A command in a list, with a field for its arguments.</summary>
sealed class ToolCommandItem : ToolCell<Command>
{
    InputField argument = null!;

    protected override void Awake()
    {
        argument = Get<InputField>("argument");
        // Row is read when the event fires, so one subscription serves whichever row the cell
        // shows.
        argument.ValueChanged += text => Row.Argument = text;
        argument.Submitted += _ => Rows.Choose(Row);
        Get<Button>("run").Clicked += () => Rows.Choose(Row);
    }

    protected override void Show(int index)
    {
        gameObject.Name = Row.Name;
        Get<Text>("label").Value = ToolText.Translate(Row.Label);
        argument.GameObject.SetActive(Row.HasArgument);
        argument.Value = Row.Argument;
    }
}
