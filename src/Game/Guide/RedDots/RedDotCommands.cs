using Zoqa.Container;

namespace Zoqa.Guide;

/// <summary>Finds out why a badge is there, or is not.</summary>
static class RedDotCommands
{
    static readonly Action<int> say = static value => CLog.Log($"{value} things wait where you look");

    static IRedDotSystem Badges => App.Make<IRedDotSystem>();

    [Command(CommandGroup.Start, "Forget all badges: every feature is asked anew")]
    static void ForgetBadges() => Badges.RemoveAllTreeNode();

    [Command(CommandGroup.Start, "Say in the log when a badge changes (path, true or false)")]
    static void WatchBadge(string path = RedDotPath.SignInBtn, bool isOn = true)
    {
        Badges.RemoveListener(path, say);
        if (isOn)
            Badges.AddListener(path, say);
    }

    [Command(CommandGroup.Start, "Say in the log whenever any badge changes (true or false)")]
    static void WatchBadges(bool isOn = true)
    {
        Badges.NodeValueChangeCallback = isOn ? static (node, value) => CLog.Log($"{value} things wait at '{node.FullPath}'") : null;
        Badges.NodeNumChangeCallback = isOn ? static () => CLog.Log($"There are {Badges.Root.ChildrenCount} places for badges") : null;
    }
}
