using Zoqa.Engine;

namespace Zoqa.Guide;

/// <summary>Shows a badge while something waits at a path of <see cref="RedDotSystem"/>, or below it.</summary>
public sealed class RedDotUI : Component
{
    TreeNode? node;

    public string Path { get; set { (field, node) = (value, null); } } = "";

    /// <summary>How much waits there.</summary>
    public int Value => (node is { IsForgotten: false } ? node : node = RedDotSystem.I.GetTreeNode(Path)).Value;

    public GameObject? Badge { get; set; }

    protected override void Update() => Badge?.SetActive(Value > 0);
}
