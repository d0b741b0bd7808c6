namespace Zoqa.Guide;

/// <summary>A place in the tree of <see cref="RedDotSystem"/>.</summary>
public sealed class TreeNode
{
    readonly TreeNode? parent;
    readonly string name;
    readonly Dictionary<string, TreeNode> children = [];

    internal TreeNode(string name, TreeNode? parent = null) => (this.name, this.parent) = (name, parent);

    /// <summary>How much waits here; with places below it, what waits in all of them. The root counts nothing.</summary>
    public int Value { get; private set; }

    /// <summary>Only for places with none below them: the others follow by themselves.</summary>
    public void ChangedValue(int value)
    {
        if (children.Count > 0)
            throw new InvalidOperationException("不允许直接改变非叶子节点的值: " + name);
        Add(value - Value);
    }

    public TreeNode GetOrAddChild(ReadOnlySpan<char> child)
    {
        var known = children.GetAlternateLookup<ReadOnlySpan<char>>();
        if (known.TryGetValue(child, out var node))
            return node;
        if (children.Count == 0)
            Add(-Value);
        return known[child] = new(child.ToString(), this);
    }

    void Add(int change)
    {
        for (var node = this; node.parent != null; node = node.parent)
            node.Value += change;
    }
}
