using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Makes of a thing that was built of images the same thing for the world, where 100 layout units are one.</summary>
public sealed class TestChangeMono : Component
{
    public void ChangeTo3D()
    {
        foreach (var image in GameObject.GetComponentsInChildren<Image>(includeInactive: true).ToList())
        {
            var sprite = image.GameObject.AddComponent<SpriteRenderer>();
            (sprite.Sprite, sprite.Color, sprite.Mode) = (image.Sprite, image.Color, image.Mode);
            sprite.Size = image.RectTransform.Size / Sprite.PixelsPerUnit;
            image.GameObject.Destroy(image);
        }
        foreach (var rect in GameObject.GetComponentsInChildren<RectTransform>(includeInactive: true).ToList())
        {
            // Sprites lie around their own middle.
            var pivot = rect.GameObject.GetComponent<SpriteRenderer>()?.Sprite?.Pivot ?? new(0.5f);
            rect.AnchoredPosition += (pivot - rect.Pivot) * rect.Size;
            rect.Pivot = pivot;
            if (rect != Transform)
                rect.LocalPosition /= Sprite.PixelsPerUnit;
        }
        GameObject.Destroy(this);
    }
}
