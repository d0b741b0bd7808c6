using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Draws an object some sorting steps above the canvas that it lies on, wherever that goes.</summary>
public sealed class RelativeUICanvas : Component
{
    Canvas? parent, own;

    public int offset { get; set; }

    /// <summary>Whether pointers hit what lies on it.</summary>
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
