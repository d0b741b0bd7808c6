using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Lets a background cover the whole canvas in its own proportions, wherever on it the object hangs.</summary>
public sealed class UIBGScaler : Component
{
    public Vector2 textureOriginSize { get; set; } = new(2048);

    protected override void Start()
    {
        var canvas = GameObject.GetComponentInParent<Canvas>()!;
        while (!canvas.IsRoot)
            canvas = canvas.Transform.Parent!.GameObject.GetComponentInParent<Canvas>()!;
        var (own, room) = (GameObject.RectTransform, canvas.GameObject.RectTransform);
        own.AnchorMin = own.AnchorMax = own.Pivot = new(0.5f);
        own.SetSize(textureOriginSize * MathF.Max(room.Size.X / textureOriginSize.X, room.Size.Y / textureOriginSize.Y));
        own.Position = room.TransformPoint(new(room.Rect.Center, 0));
    }
}
