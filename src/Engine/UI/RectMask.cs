using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Shows what lies below this object only inside its rectangle. Pointers, too, pass by what is hidden.</summary>
public sealed class RectMask : Component, ICanvasScope
{
    bool ICanvasScope.IncludesOwner => false;

    bool ICanvasScope.Open(Painter painter)
    {
        painter.Save();
        painter.Clip(GameObject.RectTransform);
        return true;
    }

    void ICanvasScope.Close(Painter painter) => painter.Restore();

    bool ICanvasScope.Lets(Vector3 world) => GameObject.RectTransform.Rect.Contains(Transform.LocalPoint(world));
}
