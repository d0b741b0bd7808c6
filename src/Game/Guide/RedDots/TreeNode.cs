namespace Zoqa.Guide;

/// <summary>A place in the tree of <see cref="RedDotSystem"/>.</summary>
public sealed class TreeNode
{
    readonly RedDotSystem tree;
    readonly TreeNode? parent;
    readonly string name;
    readonly Dictionary<string, TreeNode> children = [];
    Action<int>? listener;
    bool isRemoved;

    internal TreeNode(RedDotSystem tree, string name = "", TreeNode? parent = null) => (this.tree, this.name, this.parent) = (tree, name, parent);

    /// <summary>Empty for the root.</summary>
    public string FullPath => parent is { parent: not null } ? $"{parent.FullPath}{RedDotSystem.SplitChar}{name}" : name;

    public IReadOnlyCollection<TreeNode> Children => children.Values;

    /// <summary>Of all places below it, however deep.</summary>
    public int ChildrenCount => children.Values.Sum(static child => 1 + child.ChildrenCount);

    /// <summary>How much waits here; with places below it, what waits in all of them. The root counts nothing.</summary>
    public int Value { get; private set; }

    /// <summary>It was removed, or a place above it: who still holds it has to ask for its path anew.</summary>
    public bool IsForgotten => isRemoved || parent is { IsForgotten: true };

    public void AddListener(Action<int> callback) => listener += callback;

    public void RemoveListener(Action<int> callback) => listener -= callback;

    public void RemoveAllListener() => listener = null;

    /// <summary>Only for places with none below them: the others follow by themselves.</summary>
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

    /// <summary>Whatever waited there and below is counted no more.</summary>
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
