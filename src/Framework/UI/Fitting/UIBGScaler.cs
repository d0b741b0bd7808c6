using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Scales a background so that it covers the whole canvas without distortion, even if its parent is smaller.</summary>
public sealed class UIBGScaler : Component
{
    public Vector2 textureOriginSize { get; set; } = new(2048);

    protected override void Start()
    {
        var canvas = GameObject.GetComponentInParent<Canvas>()!;
        while (!canvas.IsRoot)
            canvas = canvas.Transform.Parent!.GameObject.GetComponentInParent<Canvas>()!;
        var own = GameObject.RectTransform;
        var root = canvas.GameObject.RectTransform;
        own.AnchorMin = own.AnchorMax = own.Pivot = new(0.5f);
        own.SetSize(textureOriginSize * MathF.Max(root.Size.X / textureOriginSize.X, root.Size.Y / textureOriginSize.Y));
        own.Position = root.TransformPoint(new(root.Rect.Center, 0));
    }
}
