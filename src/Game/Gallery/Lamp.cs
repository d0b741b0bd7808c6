using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Cuts a hole into the dark image on its object. The hole follows the player's finger.</summary>
public sealed class Lamp : Component, IDragPressHandler, IDragHandler
{
    readonly HoleLook light = new();

    public float Radius { get; set; } = 100;

    public void OnDragPress(PointerEvent e)
    {
        e.DragsImmediately = true;
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e) => ShineOn(Transform.ScreenToLocal(e.Position));

    protected override void Awake()
    {
        GetComponent<Image>()!.Look = light;
        ShineOn(Vector2.Zero);
    }

    void ShineOn(Vector2 point) => light.First = new(Rect.Around(point, new(2 * Radius), new(0.5f)), Radius);
}
