namespace Zoqa.Guide;

/// <summary>Asks a feature for the value of one node in <see cref="RedDotSystem"/>.</summary>
sealed class DotTrigger(RedDotSystem tree, string path, Func<bool> hasNews)
{
    TreeNode? node;
    bool isBroken;

    /// <summary>Whether the value is polled in every frame, because no message announces its changes.</summary>
    public bool IsPolled { get; } = RedDotPath.Polled.Contains(path);

    public void Update()
    {
        try
        {
            if (node is not { IsDetached: false })
                node = tree.GetTreeNode(path);
            node.ChangedValue(hasNews() ? 1 : 0);
            isBroken = false;
        }
        catch (Exception error)
        {
            if (!isBroken)
                CLog.Error($"The trigger of the red dot '{path}' has failed: {error}");
            isBroken = true;
        }
    }
}
