using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Leads between the pixels of the screen and the space of an object, in the view in which the player sees it.</summary>
public static class ScreenPoints
{
    extension(Transform transform)
    {
        public Vector2 ScreenToLocal(Vector2 pixel) => transform.LocalPoint(transform.View.ToWorld(pixel));

        public Vector2 LocalToScreen(Vector2 point) => transform.View.ToScreen(transform.TransformPoint(new(point, 0)));

        View View => transform.GameObject.GetComponentInParent<Canvas>() is { } canvas
            ? canvas.View
            : transform.GameObject.World.Stage.CameraOf(transform.GameObject)?.View ?? View.Overlay;

        /// <summary>Where on an object, turned and tilted as it may be, a point of the world is seen.</summary>
        internal Vector2 LocalPoint(Vector3 world)
        {
            var m = transform.LocalToWorld;
            var (x, y) = (world.X - m.M41, world.Y - m.M42);
            var area = m.M11 * m.M22 - m.M12 * m.M21;
            return area == 0 ? new(float.NaN) : new((x * m.M22 - y * m.M21) / area, (y * m.M11 - x * m.M12) / area);
        }
    }
}
