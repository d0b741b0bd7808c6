using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>A button of the tools. It is red while it is on.</summary>
sealed class ToolButton(Action clicked) : BaseItem
{
    static readonly Color off = Color.Parse("#F8DDB4"), on = Color.Parse("#E0568F"), ink = Color.Parse("#5B2A2E");

    public void Show(string label, bool isOn = false)
    {
        Get<Text>("label").Value = label;
        Get<Text>("label").Color = isOn ? Color.White : ToolSkin.Ink(ink);
        Get<Image>("plate").Color = isOn ? on : ToolSkin.Paper(off);
    }

    protected override void Awake() => Get<Button>("plate").Clicked += clicked;
}
