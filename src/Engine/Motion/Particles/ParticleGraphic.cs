using System.Numerics;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Motion;

/// <summary>Shows the particle system of its object as a part of the canvas: between its neighbours, masked and faded with them.</summary>
public sealed class ParticleGraphic : Graphic
{
    ParticleSystem? system;

    ParticleSystem? System => system.OrNull() ?? (system = GetComponent<ParticleSystem>());

    public override Rect Bounds => System?.Bounds ?? default;

    internal override void AddSpots(List<Rect> spots) => System?.AddSpots(spots);

    protected internal override bool Hit(Vector2 point) => false;

    protected internal override void Draw(Painter painter) => System?.Draw(painter, Color);
}
