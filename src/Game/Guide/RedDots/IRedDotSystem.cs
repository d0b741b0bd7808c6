namespace Zoqa.Guide;

/// <summary>
/// Knows for which features a red dot is shown. Each dot has a path such as "StartUI/LeftDown/EmailBtn". The value of a node is
/// the sum of the values below it.
/// </summary>
public interface IRedDotSystem
{
    TreeNode Root { get; }

    /// <summary>Called when a node was added or removed. Used for debugging.</summary>
    Action? NodeNumChangeCallback { get; set; }

    /// <summary>Called when the value of a node has changed. Used for debugging.</summary>
    Action<TreeNode, int>? NodeValueChangeCallback { get; set; }

    /// <summary>Starts polling the triggers. Call it when all features have loaded their data.</summary>
    void StartSystem();

    /// <summary>Updates some of the values. Has to be called every frame.</summary>
    void LocalUpdate();

    /// <param name="path">A path that is not the beginning of another one.</param>
    /// <param name="hasNews">Whether the dot is shown. Called several times per second.</param>
    void RegisterTrigger(string path, Func<bool> hasNews);

    /// <summary>Updates the value at a path immediately, without waiting for its trigger to be polled again.</summary>
    void RefreshNodeTriggerCondition(string path);

    void RefreshAllTriggerCondition();

    int GetValue(string path);

    void ChangeValue(string path, int value);

    /// <summary>Returns the node at a path. It is created if it does not exist.</summary>
    TreeNode GetTreeNode(string path);

    /// <summary>Calls back with the new value at a path, whenever it changes.</summary>
    void AddListener(string path, Action<int> callback);

    void RemoveListener(string path, Action<int> callback);

    void RemoveAllListener(string path);

    /// <summary>
    /// Removes a node, with all nodes and listeners below it. A trigger that is still registered creates it again.
    /// </summary>
    bool RemoveTreeNode(string path);

    /// <inheritdoc cref="RemoveTreeNode"/>
    void RemoveAllTreeNode();
}
