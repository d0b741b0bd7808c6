namespace Zoqa.Guide;

/// <summary>
/// The game's <see cref="IRedDotSystem"/>. Features register their triggers here, because they are set up before the application
/// exists. Afterwards, get the service from the application.
/// </summary>
public sealed class RedDotSystem : ControlBase<RedDotSystem>, IRedDotSystem
{
    public const char SplitChar = '/';

    readonly OrderedDictionary<string, DotTrigger> triggers = [];
    bool isStarted;
    int next;

    public RedDotSystem() => Root = new(this);

    public TreeNode Root { get; }

    public Action? NodeNumChangeCallback { get; set; }

    public Action<TreeNode, int>? NodeValueChangeCallback { get; set; }

    public void StartSystem()
    {
        isStarted = true;
        RefreshAllTriggerCondition();
    }

    // Asks the polled triggers, and one of all triggers in turn, so that every value is updated soon at a low cost.
    public void LocalUpdate()
    {
        if (!isStarted || triggers.Count == 0)
            return;
        for (var i = 0; i < triggers.Count; i++)
            if (triggers.GetAt(i).Value is { IsPolled: true } trigger)
                trigger.Update();
        next = (next + 1) % triggers.Count;
        triggers.GetAt(next).Value.Update();
    }

    public void RegisterTrigger(string path, Func<bool> hasNews) => triggers[path] = new(this, path, hasNews);

    public void RefreshNodeTriggerCondition(string path) => triggers[path].Update();

    public void RefreshAllTriggerCondition()
    {
        foreach (var trigger in triggers.Values)
            trigger.Update();
    }

    public int GetValue(string path) => GetTreeNode(path).Value;

    public void ChangeValue(string path, int value) => GetTreeNode(path).ChangedValue(value);

    public TreeNode GetTreeNode(string path)
    {
        var node = Root;
        foreach (var name in path.AsSpan().Split(SplitChar))
            node = path.AsSpan(name) is { IsEmpty: false } segment ? node.GetOrAddChild(segment)
                : throw new ArgumentException($"路径不合法: '{path}'");
        return node;
    }

    public void AddListener(string path, Action<int> callback) => GetTreeNode(path).AddListener(callback);

    public void RemoveListener(string path, Action<int> callback) => GetTreeNode(path).RemoveListener(callback);

    public void RemoveAllListener(string path) => GetTreeNode(path).RemoveAllListener();

    public bool RemoveTreeNode(string path) => GetTreeNode(path).Remove();

    public void RemoveAllTreeNode()
    {
        foreach (var node in Root.Children.ToArray())
            node.Remove();
    }
}
