using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Keeps the sorting order of an object at a fixed distance from that of the canvas around it.</summary>
public sealed class RelativeUICanvas : Component
{
    Canvas? parent, own;

    /// <summary>Added to the sorting order of the canvas around the object.</summary>
    public int offset { get; set; }

    /// <summary>Whether the graphics on the object receive taps.</summary>
    public bool addGraRay { get; set; }

    protected override void Start()
    {
        parent = Transform.Parent is { } around ? UIUtils.SortingCanvas(around.GameObject) : null;
        own = GameObject.GetOrAddComponent<Canvas>();
        own.OverrideSorting = true;
        own.ReceivesPointers = addGraRay;
        Follow();
    }

    protected override void LateUpdate() => Follow();

    void Follow()
    {
        if (parent == null || own == null)
            return;
        own.SortingLayer = parent.SortingLayer;
        own.SortingOrder = parent.SortingOrder + offset;
    }
}
