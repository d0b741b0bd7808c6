using System.Numerics;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Invisible graphic that receives taps within the <see cref="PolygonArea"/> on the same object.</summary>
public sealed class UIPolygonImage : Graphic
{
    PolygonArea? polygon;

    public PolygonArea? Polygon => polygon ??= GetComponent<PolygonArea>();

    protected override bool Hit(Vector2 point) => Polygon?.Contains(Transform.TransformPoint(new(point, 0))) ?? false;

    protected override void Draw(Painter painter) { }
}
