/*
 * Shows a fact with its name translated and its value unchanged, and reports taps through Rows.
 */
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

sealed class ToolFactItem : ToolCell<Fact>
{
    protected override void Awake() => Get<Button>("row").Clicked += () => Rows.Choose(Row);

    protected override void Show(int index)
    {
        Get<Text>("name").Value = ToolText.Translate(Row.Name);
        Get<Text>("value").Value = Row.Value;
    }
}
