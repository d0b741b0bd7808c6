using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// Shows the graphics below it, in the order of the tree. The outermost canvas fills the view of the frontmost camera that shows
/// it. A canvas within another one is drawn as a part of it, unless <see cref="OverrideSorting"/> is set.
/// </summary>
public sealed class Canvas : Renderer
{
    readonly CanvasContent content;
    bool overlay, overrideSorting;

    public Canvas() => content = new(this);

    /// <summary>
    /// Whether the canvas lies above everything that cameras show. The position of the cameras does not affect it.
    /// </summary>
    public bool Overlay { get => overlay; set => Rearrange(ref overlay, value); }

    /// <summary>Whether a canvas within another one uses its own sorting layer and order.</summary>
    public bool OverrideSorting { get => overrideSorting; set => Rearrange(ref overrideSorting, value); }

    /// <summary>Whether anything on the canvas can be clicked. If not, clicks reach what is behind it.</summary>
    public bool ReceivesPointers { get; set; } = true;

    public bool IsRoot => Outer == null;

    /// <summary>The outermost canvas around this one; the canvas itself if there is none.</summary>
    public Canvas Root => Outer?.Root ?? this;

    /// <summary>The camera that shows the canvas; null for an overlay, or if no camera shows it.</summary>
    public Camera? Camera => IsOverlay ? null : GameObject.World.Stage.CameraOf(Root.GameObject);

    public View View => Camera?.View ?? View.Overlay;

    public override Rect Bounds => Transform is RectTransform rect ? rect.Rect : default;

    internal override bool HasOwnPlace => overrideSorting || IsRoot;

    internal override bool IsOverlay => Root.overlay;

    // A canvas follows one camera. Others do not show it, even if it is in their view, unless they draw into a texture.
    internal override bool IsSeenBy(Camera camera) => base.IsSeenBy(camera) && (camera.TargetTexture != null || Camera == camera);

    Canvas? Outer => Transform.Parent?.GameObject.GetComponentInParent<Canvas>();

    protected internal override void OnEnable() => Fit();

    internal override int Version => content.Version;

    internal override void Show(Painter painter) => content.Draw(painter);

    protected internal override void Draw(Painter painter) => Show(painter);

    /// <summary>Adds the objects under a pixel of the screen to a list, the frontmost one last.</summary>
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

    /// <summary>Makes the outermost canvas fill the view of its camera.</summary>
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
