/*
 * Lists commands from Commands.All, runs the chosen one and reports the result. OnUpdate compares
 * version numbers, so the list is rebuilt only after temporary commands change.
 */
namespace Zoqa.Developer;

/// <summary>A page with the commands of a group. The search field finds the commands of all groups.</summary>
sealed class CommandPage(string group) : ToolListPage<Command, ToolCommandItem>
{
    int version;

    public override void OnUpdate(float elapseSeconds, float realElapseSeconds)
    {
        if (version != Commands.Version)
            Refresh();
    }

    public override void Refresh()
    {
        version = Commands.Version;
        base.Refresh();
    }

    /// <summary>
    /// An empty search shows this page's group; otherwise the group is ignored, and name, English
    /// label and translated label are searched.
    /// </summary>
    protected override IEnumerable<Command> Read() => Commands.All.Where(command =>
        SearchText == "" ? command.Group == group : Matches(command.Name, command.Label, ToolText.Translate(command.Label)));

    protected override void Choose(Command command)
    {
        // While WXStartUI exists, the command is not run, and the refusal is shown instead.
        var refusal = WXStartUI.instance != null ? ToolText.Translate("Wait until the game has begun") : command.Run(command.Argument);
        if (refusal == null && command.ShowsGame)
            Window.Hide();
        else
            Window.ShowMessage(refusal ?? ToolText.Translate("Done: {0}", $"{ToolText.Translate(command.Label)} {command.Argument}"));
    }
}
