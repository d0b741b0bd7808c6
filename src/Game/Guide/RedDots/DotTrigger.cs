namespace Zoqa.Guide;

/// <summary>Answers for one place of <see cref="RedDotSystem"/>.</summary>
sealed class DotTrigger(RedDotSystem tree, string path, Func<bool> hasNews)
{
    TreeNode? node;
    bool isBroken;

    /// <summary>Nobody tells when it changes, so it is asked in every frame.</summary>
    public bool IsPolled { get; } = RedDotPath.Polled.Contains(path);

    public void Ask()
    {
        try
        {
            (node is { IsForgotten: false } ? node : node = tree.GetTreeNode(path)).ChangedValue(hasNews() ? 1 : 0);
            isBroken = false;
        }
        catch (Exception error)
        {
            if (!isBroken)
                CLog.Error($"Nobody knows what waits at '{path}': {error}");
            isBroken = true;
        }
    }
}
