namespace Zoqa.Guide;

/// <summary>A node in the tree of <see cref="RedDotSystem"/>.</summary>
public sealed class TreeNode
{
    readonly RedDotSystem tree;
    readonly TreeNode? parent;
    readonly string name;
    readonly Dictionary<string, TreeNode> children = [];
    Action<int>? listener;
    bool isRemoved;

    internal TreeNode(RedDotSystem tree, string name = "", TreeNode? parent = null)
    {
        this.tree = tree;
        this.name = name;
        this.parent = parent;
    }

    /// <summary>The names from the root to this node; empty for the root itself.</summary>
    public string FullPath => parent is { parent: not null } ? $"{parent.FullPath}{RedDotSystem.SplitChar}{name}" : name;

    public IReadOnlyCollection<TreeNode> Children => children.Values;

    /// <summary>Number of all nodes below this one, at any depth.</summary>
    public int ChildrenCount => children.Values.Sum(static child => 1 + child.ChildrenCount);

    /// <summary>1 if the feature shows a red dot; with nodes below it, the sum of their values. Always 0 for the root.</summary>
    public int Value { get; private set; }

    /// <summary>Whether this node or one above it was removed. Its path then leads to another node.</summary>
    public bool IsDetached => isRemoved || parent is { IsDetached: true };

    public void AddListener(Action<int> callback) => listener += callback;

    public void RemoveListener(Action<int> callback) => listener -= callback;

    public void RemoveAllListener() => listener = null;

    /// <summary>Sets the value. Only allowed for nodes without others below them, because those are calculated.</summary>
    public void ChangedValue(int value)
    {
        if (children.Count > 0)
            throw new InvalidOperationException("不允许直接改变非叶子节点的值: " + FullPath);
        Add(value - Value);
    }

    public TreeNode GetOrAddChild(ReadOnlySpan<char> child)
    {
        var known = children.GetAlternateLookup<ReadOnlySpan<char>>();
        if (known.TryGetValue(child, out var node))
            return node;
        if (children.Count == 0)
            Add(-Value);
        known[child] = node = new(tree, child.ToString(), this);
        tree.NodeNumChangeCallback?.Invoke();
        return node;
    }

    /// <summary>Removes the node, and subtracts its value from the nodes above it.</summary>
    internal bool Remove()
    {
        if (parent?.children.Remove(name) != true)
            return false;
        isRemoved = true;
        Add(-Value);
        tree.NodeNumChangeCallback?.Invoke();
        return true;
    }

    void Add(int change)
    {
        if (change == 0)
            return;
        for (var node = this; node.parent != null; node = node.parent)
        {
            node.Value += change;
            node.listener?.Invoke(node.Value);
            tree.NodeValueChangeCallback?.Invoke(node, node.Value);
        }
    }
}
