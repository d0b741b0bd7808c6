using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Converts an object that consists of images into one of sprites for the world, where one unit is 100 layout units.
/// </summary>
public sealed class TestChangeMono : Component
{
    public void ChangeTo3D()
    {
        foreach (var image in GameObject.GetComponentsInChildren<Image>(includeInactive: true).ToList())
        {
            var sprite = image.GameObject.AddComponent<SpriteRenderer>();
            sprite.Sprite = image.Sprite;
            sprite.Color = image.Color;
            sprite.Mode = image.Mode;
            sprite.Size = image.RectTransform.Size / Sprite.PixelsPerUnit;
            image.GameObject.Destroy(image);
        }
        foreach (var rect in GameObject.GetComponentsInChildren<RectTransform>(includeInactive: true).ToList())
        {
            // Sprites are placed by their own pivot.
            var pivot = rect.GameObject.GetComponent<SpriteRenderer>()?.Sprite?.Pivot ?? new(0.5f);
            rect.AnchoredPosition += (pivot - rect.Pivot) * rect.Size;
            rect.Pivot = pivot;
            if (rect != Transform)
                rect.LocalPosition /= Sprite.PixelsPerUnit;
        }
        GameObject.Destroy(this);
    }
}
