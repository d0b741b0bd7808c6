using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>The hand that renderers and graphics draw with: a Skia canvas that knows the camera.</summary>
public sealed class Painter
{
    Matrix4x4 view = Matrix4x4.Identity;

    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>Multiplies the alpha of everything drawn: canvas groups set it on the way down.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Starts a picture; <paramref name="view"/> leads from world units to pixels.</summary>
    public void Begin(SKCanvas canvas, Matrix4x4 view)
    {
        (Canvas, this.view, Alpha) = (canvas, view, 1);
    }

    /// <summary>From here on coordinates are those of this transform, y up.</summary>
    public void Enter(Transform transform)
    {
        var m = transform.LocalToWorld * view;
        Canvas.SetMatrix(new SKMatrix44(
            m.M11, m.M12, m.M13, m.M14,
            m.M21, m.M22, m.M23, m.M24,
            m.M31, m.M32, m.M33, m.M34,
            m.M41, m.M42, m.M43, m.M44));
    }
}
