using System.Numerics;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Motion;

/// <summary>
/// Draws the particle system of its object as a part of the canvas, so that masks and canvas groups affect it and later graphics
/// cover it.
/// </summary>
public sealed class ParticleGraphic : Graphic
{
    ParticleSystem? system;

    ParticleSystem? System => system.OrNull() ?? (system = GetComponent<ParticleSystem>());

    public override Rect Bounds => System?.Bounds ?? default;

    internal override void AddSpots(List<Rect> spots) => System?.AddSpots(spots);

    protected internal override bool Hit(Vector2 point) => false;

    protected internal override void Draw(Painter painter) => System?.Draw(painter, Color);
}
