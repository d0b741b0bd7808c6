namespace Zoqa.Guide;

/// <summary>
/// Knows where something waits for the player. Features register a trigger for each of their buttons by its path, such as
/// "StartUI/LeftDown/EmailBtn"; a <see cref="RedDotUI"/> shows whether something waits at a path or below it.
/// </summary>
public sealed class RedDotSystem : ControlBase<RedDotSystem>
{
    public const char SplitChar = '/';

    readonly OrderedDictionary<string, Func<bool>> triggers = [];
    readonly HashSet<string> broken = [];
    bool isStarted;
    int next;

    public RedDotSystem() => Root = new(this);

    public TreeNode Root { get; }

    /// <summary>For who looks on: a place has come or gone.</summary>
    public Action? NodeNumChangeCallback { get; set; }

    /// <summary>For who looks on: what waits at a place has changed.</summary>
    public Action<TreeNode, int>? NodeValueChangeCallback { get; set; }

    /// <summary>The features have looked through their records, so that their triggers know what to say.</summary>
    public void StartSystem()
    {
        isStarted = true;
        RefreshAllTriggerCondition();
    }

    /// <param name="path">One that no other begins with.</param>
    /// <param name="hasNews">Whether something waits there. It is asked several times a second.</param>
    public void RegisterTrigger(string path, Func<bool> hasNews) => triggers[path] = hasNews;

    /// <summary>Something was taken, or has come: the badge need not wait until its trigger is asked again.</summary>
    public void RefreshNodeTriggerCondition(string path)
    {
        try
        {
            ChangeValue(path, triggers[path]() ? 1 : 0);
            broken.Remove(path);
        }
        catch (Exception error)
        {
            if (broken.Add(path))
                CLog.Error($"Nobody knows what waits at '{path}': {error}");
        }
    }

    public void RefreshAllTriggerCondition()
    {
        foreach (var path in triggers.Keys)
            RefreshNodeTriggerCondition(path);
    }

    public int GetValue(string path) => GetTreeNode(path).Value;

    public void ChangeValue(string path, int value) => GetTreeNode(path).ChangedValue(value);

    /// <summary>Made when it is new, like those that lead to it.</summary>
    public TreeNode GetTreeNode(string path)
    {
        var node = Root;
        foreach (var name in path.AsSpan().Split(SplitChar))
            node = path.AsSpan(name) is { IsEmpty: false } segment ? node.GetOrAddChild(segment)
                : throw new ArgumentException($"路径不合法: '{path}'");
        return node;
    }

    /// <summary>Calls back with what waits at a path, whenever that changes.</summary>
    public void AddListener(string path, Action<int> callback) => GetTreeNode(path).AddListener(callback);

    public void RemoveListener(string path, Action<int> callback) => GetTreeNode(path).RemoveListener(callback);

    public void RemoveAllListener(string path) => GetTreeNode(path).RemoveAllListener();

    /// <summary>Forgets a place, all below it and who listens there. A trigger that is still registered makes it anew.</summary>
    public bool RemoveTreeNode(string path) => GetTreeNode(path).Remove();

    /// <inheritdoc cref="RemoveTreeNode"/>
    public void RemoveAllTreeNode()
    {
        foreach (var node in Root.Children.ToArray())
            node.Remove();
    }

    /// <summary>One trigger a frame: none is asked long after its feature has changed, and none costs much.</summary>
    public override void Updata(float elapsed, float realElapsed)
    {
        if (!isStarted || triggers.Count == 0)
            return;
        next = (next + 1) % triggers.Count;
        RefreshNodeTriggerCondition(triggers.GetAt(next).Key);
    }
}
