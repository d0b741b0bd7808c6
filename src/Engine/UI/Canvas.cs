using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// Shows the graphics below it, in the order of the tree. The outermost canvas fills the screen; one within another is
/// drawn with it, unless it overrides the sorting and takes a place of its own.
/// </summary>
public sealed class Canvas : Renderer
{
    readonly CanvasContent content;
    bool overlay, overrideSorting;

    public Canvas() => content = new(this);

    /// <summary>Lies over all cameras and moves with none.</summary>
    public bool Overlay { get => overlay; set => Change(ref overlay, value); }

    /// <summary>Lets a canvas within another follow its own sorting layer and order.</summary>
    public bool OverrideSorting { get => overrideSorting; set => Change(ref overrideSorting, value); }

    /// <summary>Off, pointers go through everything on it.</summary>
    public bool ReceivesPointers { get; set; } = true;

    public bool IsRoot => Outer == null;

    internal override bool HasOwnPlace => !overlay && (overrideSorting || IsRoot);

    Canvas? Outer => Transform.Parent?.GameObject.GetComponentInParent<Canvas>();

    public override Rect Bounds => Transform is RectTransform rect ? rect.Rect : default;

    protected internal override void OnEnable()
    {
        Canvases.Add(this);
        Fit();
    }

    protected internal override void OnDisable() => Canvases.Remove(this);

    protected internal override void Draw(Painter painter) => content.Draw(painter);

    /// <summary>The front-most graphics come last.</summary>
    internal void Raycast(Vector2 screenPoint, List<GameObject> hits)
    {
        if (ReceivesPointers)
            content.Raycast(ScreenToWorld(screenPoint), hits);
    }

    /// <summary>Keeps the outermost canvas as large as the screen.</summary>
    internal void Fit()
    {
        if (!IsRoot || Transform is not RectTransform rect)
            return;
        var size = Screen.Size / (GetComponent<CanvasScaler>()?.ScaleFactor ?? 1);
        rect.SizeDelta = size;
        rect.LocalScale = new(2 * View.Overlay.HalfHeight / size.Y);
    }

    static Vector2 ScreenToWorld(Vector2 point)
    {
        var world = View.Overlay.ToWorld(point);
        return new(world.X, world.Y);
    }

    void Change(ref bool field, bool value)
    {
        if (field == value)
            return;
        field = value;
        GameObject?.World.HierarchyChanged();
    }
}
