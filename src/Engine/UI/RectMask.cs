using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Shows everything below this object only inside its rectangle. Hidden parts cannot be clicked.</summary>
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

    bool ICanvasScope.AllowsHit(Vector3 world) => GameObject.RectTransform.Rect.Contains(Transform.LocalPoint(world));
}
