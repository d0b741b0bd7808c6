/*
 * Moves a particle emitter along with the pointer, and lets it emit from press to release.
 */
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Emits particles where the player touches its object.</summary>
public sealed class Wand : Component, IDragPressHandler, IDragHandler, IPointerDownHandler, IPointerUpHandler
{
    public ParticleSystem Trail { get; set; } = null!;

    public void OnDragPress(PointerEvent e) => e.DragsImmediately = true;

    public void OnPointerDown(PointerEvent e)
    {
        // Moves the emitter first, so that no particles start at the place of the previous touch.
        OnDrag(e);
        Trail.Play();
    }

    public void OnDrag(PointerEvent e) => Trail.Transform.LocalPosition = new(Transform.ScreenToLocal(e.Position), 0);

    public void OnPointerUp(PointerEvent e) => Trail.Stop();
}
