namespace Zoqa.Guide;

/// <summary>Finds out why a badge is there, or is not.</summary>
static class RedDotCommands
{
    static readonly Action<int> say = static value => CLog.Log($"{value} things wait where you look");

    [Command(CommandGroup.Start, "Forget all badges: every feature is asked anew")]
    static void ForgetBadges() => RedDotSystem.I.RemoveAllTreeNode();

    [Command(CommandGroup.Start, "Say in the log when a badge changes (path, true or false)")]
    static void WatchBadge(string path = RedDotPath.SignInBtn, bool isOn = true)
    {
        RedDotSystem.I.RemoveListener(path, say);
        if (isOn)
            RedDotSystem.I.AddListener(path, say);
    }

    [Command(CommandGroup.Start, "Say in the log whenever any badge changes (true or false)")]
    static void WatchBadges(bool isOn = true)
    {
        RedDotSystem.I.NodeValueChangeCallback = isOn ? static (node, value) => CLog.Log($"{value} things wait at '{node.FullPath}'") : null;
        RedDotSystem.I.NodeNumChangeCallback = isOn ? static () => CLog.Log($"There are {RedDotSystem.I.Root.ChildrenCount} places for badges") : null;
    }
}
