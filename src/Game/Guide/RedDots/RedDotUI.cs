using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Guide;

/// <summary>Shows a red dot while something waits at a path of <see cref="IRedDotSystem"/>, or below it.</summary>
public sealed class RedDotUI : Component
{
    TreeNode? node;

    public string Path { get; set { (field, node) = (value, null); } } = "";

    /// <summary>How much waits there; nothing while there is no application.</summary>
    public int Value => App.That == null ? 0 : (node is { IsForgotten: false } ? node : node = App.Make<IRedDotSystem>().GetTreeNode(Path)).Value;

    public GameObject? Dot { get; set; }

    protected override void Update() => Dot?.SetActive(Value > 0);
}
