using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// Shows the graphics below it, in the order of the tree. The outermost canvas fills what the front-most camera that
/// shows it sees. One within another is drawn with it, unless it overrides the sorting and takes a place of its own.
/// </summary>
public sealed class Canvas : Renderer
{
    readonly CanvasContent content;
    bool overlay, overrideSorting;

    public Canvas() => content = new(this);

    /// <summary>Lies over all cameras and moves with none.</summary>
    public bool Overlay { get => overlay; set => Rearrange(ref overlay, value); }

    /// <summary>Lets a canvas within another follow its own sorting layer and order.</summary>
    public bool OverrideSorting { get => overrideSorting; set => Rearrange(ref overrideSorting, value); }

    /// <summary>Off, pointers go through everything on it.</summary>
    public bool ReceivesPointers { get; set; } = true;

    public bool IsRoot => Outer == null;

    /// <summary>The outermost one around it.</summary>
    public Canvas Root => Outer?.Root ?? this;

    /// <summary>None for an overlay.</summary>
    public Camera? Camera => IsOverlay ? null : GameObject.World.Stage.CameraOf(Root.GameObject);

    public View View => Camera?.View ?? View.Overlay;

    public override Rect Bounds => Transform is RectTransform rect ? rect.Rect : default;

    internal override bool HasOwnPlace => overrideSorting || IsRoot;

    internal override bool IsOverlay => Root.overlay;

    /// <summary>It stays before one camera; others would only pass by it.</summary>
    internal override bool IsSeenBy(Camera camera) => base.IsSeenBy(camera) && (camera.TargetTexture != null || Camera == camera);

    Canvas? Outer => Transform.Parent?.GameObject.GetComponentInParent<Canvas>();

    protected internal override void OnEnable() => Fit();

    internal override int Version => content.Version;

    internal override void Show(Painter painter) => content.Draw(painter);

    protected internal override void Draw(Painter painter) => Show(painter);

    /// <summary>Adds what lies under a pixel of the screen, front-most last.</summary>
    public void Raycast(Vector2 pixel, List<GameObject> hits)
    {
        if (ReceivesPointers)
            content.Raycast(View.ToWorld(pixel), hits);
    }

    internal static void FitAll(World world)
    {
        var renderers = world.Stage.Renderers;
        for (var i = 0; i < renderers.Count; i++)
            (renderers[i] as Canvas)?.Fit();
    }

    /// <summary>The outermost canvas is as large as the screen and stays before its camera.</summary>
    void Fit()
    {
        if (!IsRoot || Transform is not RectTransform rect)
            return;
        var size = Screen.Size / (GetComponent<CanvasScaler>()?.ScaleFactor ?? 1);
        rect.SizeDelta = size;
        rect.LocalScale = new(2 * View.HalfHeight / size.Y);
        rect.Position = View.ToWorld(Screen.Size / 2) with { Z = rect.Position.Z };
    }
}
