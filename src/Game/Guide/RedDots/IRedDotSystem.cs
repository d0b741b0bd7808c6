namespace Zoqa.Guide;

/// <summary>Knows where something waits for the player. Red dots stand at paths such as "StartUI/LeftDown/EmailBtn"; a place above others counts what waits in all of them.</summary>
public interface IRedDotSystem
{
    TreeNode Root { get; }

    /// <summary>For who looks on: a place has come or gone.</summary>
    Action? NodeNumChangeCallback { get; set; }

    /// <summary>For who looks on: what waits at a place has changed.</summary>
    Action<TreeNode, int>? NodeValueChangeCallback { get; set; }

    /// <summary>The features have looked through their records, so that their triggers know what to say.</summary>
    void StartSystem();

    /// <summary>Call it every frame.</summary>
    void LocalUpdate();

    /// <param name="path">One that no other begins with.</param>
    /// <param name="hasNews">Whether something waits there. It is asked several times a second.</param>
    void RegisterTrigger(string path, Func<bool> hasNews);

    /// <summary>Something was taken, or has come: the dot need not wait until its trigger is asked again.</summary>
    void RefreshNodeTriggerCondition(string path);

    void RefreshAllTriggerCondition();

    int GetValue(string path);

    void ChangeValue(string path, int value);

    /// <summary>Made when it is new, like those that lead to it.</summary>
    TreeNode GetTreeNode(string path);

    /// <summary>Calls back with what waits at a path, whenever that changes.</summary>
    void AddListener(string path, Action<int> callback);

    void RemoveListener(string path, Action<int> callback);

    void RemoveAllListener(string path);

    /// <summary>Forgets a place, all below it and who listens there. A trigger that is still registered makes it anew.</summary>
    bool RemoveTreeNode(string path);

    /// <inheritdoc cref="RemoveTreeNode"/>
    void RemoveAllTreeNode();
}
