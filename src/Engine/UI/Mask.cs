using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// Shows everything below this object only where the object's graphic is opaque. Hidden parts cannot be clicked.
/// </summary>
public sealed class Mask : Component, ICanvasScope
{
    static readonly SKPaint keep = new() { BlendMode = SKBlendMode.DstIn }, remove = new() { BlendMode = SKBlendMode.DstOut };

    Graphic? shape;
    OutsideScope? outside;
    bool showGraphic = true;

    /// <summary>Whether the graphic itself is visible, or only defines the shape of the mask.</summary>
    public bool ShowGraphic { get => showGraphic; set => Rearrange(ref showGraphic, value); }

    /// <summary>The scope of graphics that are shown <see cref="Graphic.OutsideMask"/>.</summary>
    internal ICanvasScope Outside => outside ??= new OutsideScope(this);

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
        Cut(painter, keep);
        painter.Restore();
        painter.Restore();
    }

    bool ICanvasScope.AllowsHit(Vector3 world) => Shape?.Hit(Transform.LocalPoint(world)) ?? true;

    /// <summary>Keeps or removes what has been drawn where the graphic is opaque.</summary>
    /// <param name="how">Either <see cref="keep"/> or <see cref="remove"/>.</param>
    void Cut(Painter painter, SKPaint how)
    {
        if (Shape == null)
            return;
        if (painter.IsBlank)
        {
            painter.Skip(Shape);
            return;
        }
        painter.Alpha = 1;
        painter.SaveLayer(how);
        painter.Draw(Shape);
        painter.Restore();
    }

    sealed class OutsideScope(Mask mask) : ICanvasScope
    {
        public bool IncludesOwner => false;

        public bool Open(Painter painter)
        {
            painter.SaveLayer();
            return true;
        }

        public void Close(Painter painter)
        {
            mask.Cut(painter, remove);
            painter.Restore();
        }

        public bool AllowsHit(Vector3 world) => !((ICanvasScope)mask).AllowsHit(world);
    }
}
