using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Shows what lies below this object only where the graphic on it is solid. Pointers, too, pass by what is hidden.</summary>
public sealed class Mask : Component, ICanvasScope
{
    static readonly SKPaint cut = new() { BlendMode = SKBlendMode.DstIn };

    Graphic? shape;
    bool showGraphic = true;

    /// <summary>Whether the graphic itself is seen, or only gives its shape.</summary>
    public bool ShowGraphic
    {
        get => showGraphic;
        set
        {
            if (Set(ref showGraphic, value))
                GameObject?.World.HierarchyChanged();
        }
    }

    Graphic? Shape => shape ??= GetComponent<Graphic>();

    bool ICanvasScope.IncludesOwner => false;

    bool ICanvasScope.Open(Painter painter)
    {
        painter.Save();
        painter.Clip(GameObject.RectTransform);
        painter.SaveLayer();
        return true;
    }

    void ICanvasScope.Close(Painter painter)
    {
        if (Shape != null)
        {
            painter.Alpha = 1;
            painter.SaveLayer(cut);
            painter.Draw(Shape);
            painter.Restore();
        }
        painter.Restore();
        painter.Restore();
    }

    bool ICanvasScope.Lets(Vector3 world) => Shape?.Hit(Transform.LocalPoint(world)) ?? true;
}
