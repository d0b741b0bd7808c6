using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Guide;

/// <summary>Shows a red dot while the value at a path of <see cref="IRedDotSystem"/> is above 0.</summary>
public sealed class RedDotUI : Component
{
    TreeNode? node;

    public string Path
    {
        get;
        set
        {
            field = value;
            node = null;
        }
    } = "";

    /// <summary>The value at the path; 0 while there is no application.</summary>
    public int Value
    {
        get
        {
            if (App.That == null)
                return 0;
            if (node is not { IsDetached: false })
                node = App.Make<IRedDotSystem>().GetTreeNode(Path);
            return node.Value;
        }
    }

    public GameObject? Dot { get; set; }

    protected override void Update() => Dot?.SetActive(Value > 0);
}
