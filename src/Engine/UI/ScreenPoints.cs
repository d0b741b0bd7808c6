using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// Converts between pixels of the screen and the local coordinates of an object, as seen by the camera that shows it.
/// </summary>
public static class ScreenPoints
{
    extension(Transform transform)
    {
        public Vector2 ScreenToLocal(Vector2 pixel) => transform.LocalPoint(transform.View.ToWorld(pixel));

        public Vector2 LocalToScreen(Vector2 point) => transform.View.ToScreen(transform.TransformPoint(new(point, 0)));

        View View => transform.GameObject.GetComponentInParent<Canvas>() is { } canvas
            ? canvas.View
            : transform.GameObject.World.Stage.CameraOf(transform.GameObject)?.View ?? View.Overlay;
    }
}
