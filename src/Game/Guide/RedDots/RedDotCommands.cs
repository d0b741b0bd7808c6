/*
 * These commands act on the application's red dot service, by forgetting its nodes or by logging
 * changes. Forgetting the nodes also drops their listeners, so a single path has to be watched
 * again afterwards, while the two callbacks for all dots stay set.
 */
using Zoqa.Container;

namespace Zoqa.Guide;

/// <summary>Developer commands that help to find out why a red dot is shown or missing.</summary>
static class RedDotCommands
{
    static readonly Action<int> say = static value => CLog.Log($"The watched red dot now has the value {value}");

    static IRedDotSystem Dots => App.Make<IRedDotSystem>();

    [Command(CommandGroup.Start, "Remove all red dots and check every feature again")]
    static void ForgetDots() => Dots.RemoveAllTreeNode();

    [Command(CommandGroup.Start, "Log the changes of a red dot (path, true or false)")]
    static void WatchDot(string path = RedDotPath.SignInBtn, bool isOn = true)
    {
        // Removing the shared delegate first keeps a repeated command from adding it twice and
        // logging each change twice.
        Dots.RemoveListener(path, say);
        if (isOn)
            Dots.AddListener(path, say);
    }

    [Command(CommandGroup.Start, "Log the changes of all red dots (true or false)")]
    static void WatchDots(bool isOn = true)
    {
        Dots.NodeValueChangeCallback = isOn ? static (node, value) => CLog.Log($"The red dot '{node.FullPath}' now has the value {value}") : null;
        Dots.NodeNumChangeCallback = isOn ? static () => CLog.Log($"There are {Dots.Root.ChildrenCount} nodes for red dots") : null;
    }
}
