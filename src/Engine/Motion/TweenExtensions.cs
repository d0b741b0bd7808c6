using System.Numerics;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Motion;

/// <summary>Short forms of the most common tweens.</summary>
public static class TweenExtensions
{
    extension(Transform transform)
    {
        public Tween MoveTo(Vector3 to, float seconds) =>
            Tween.To(transform, static t => t.Position, static (t, v) => t.Position = v, to, seconds);

        public Tween MoveYTo(float to, float seconds) =>
            Tween.To(transform, static t => t.Position.Y, static (t, v) => t.Position = t.Position with { Y = v }, to, seconds);

        public Tween LocalMoveTo(Vector3 to, float seconds) =>
            Tween.To(transform, static t => t.LocalPosition, static (t, v) => t.LocalPosition = v, to, seconds);

        /// <summary>
        /// Moves the object through points of the world at a constant speed, in straight lines or on a smooth curve.
        /// </summary>
        public Tween MoveAlong(Vector3[] points, float seconds, bool curved = true) =>
            ValueTween<TweenPath, float>.Start(
                new(transform, points, curved), static p => p.Begin(), static (p, progress) => p.MoveTo(progress), 0, 1, seconds, transform);

        /// <summary>Turns the object the shortest way to a local rotation, given in degrees about x, y and z.</summary>
        public Tween RotateTo(Vector3 degrees, float seconds) =>
            Tween.To(transform, static t => t.LocalRotation, static (t, v) => t.LocalRotation = v, Angles.ToQuaternion(degrees), seconds);

        public Tween RotateTo(float degrees, float seconds) => transform.RotateTo(new Vector3(0, 0, degrees), seconds);

        /// <summary>Turns the object by a number of degrees about x, y and z. More than 360 are possible.</summary>
        public Tween RotateBy(Vector3 degrees, float seconds) => Tween.To(
            transform, static t => new Turn(t.LocalRotation, default), static (t, v) => t.LocalRotation = v.Rotation,
            new Turn(default, degrees), seconds);

        public Tween RotateBy(float degrees, float seconds) => transform.RotateBy(new Vector3(0, 0, degrees), seconds);

        public Tween ScaleTo(Vector3 to, float seconds) =>
            Tween.To(transform, static t => t.LocalScale, static (t, v) => t.LocalScale = v, to, seconds);

        public Tween ScaleTo(float to, float seconds) => transform.ScaleTo(new Vector3(to), seconds);
    }

    extension(RectTransform rect)
    {
        public Tween AnchoredMoveTo(Vector2 to, float seconds) =>
            Tween.To(rect, static r => r.AnchoredPosition, static (r, v) => r.AnchoredPosition = v, to, seconds);

        public Tween AnchoredMoveXTo(float to, float seconds) => Tween.To(
            rect, static r => r.AnchoredPosition.X, static (r, v) => r.AnchoredPosition = r.AnchoredPosition with { X = v },
            to, seconds);

        public Tween SizeTo(Vector2 to, float seconds) =>
            Tween.To(rect, static r => r.SizeDelta, static (r, v) => r.SizeDelta = v, to, seconds);
    }

    extension(ITinted tinted)
    {
        public Tween ColorTo(Color to, float seconds) =>
            Tween.To(tinted, static t => t.Color, static (t, v) => t.Color = v, to, seconds);

        public Tween FadeTo(float alpha, float seconds) =>
            Tween.To(tinted, static t => t.Color.A, static (t, v) => t.Color = t.Color.WithAlpha(v), alpha, seconds);
    }

    public static Tween FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        Tween.To(group, static g => g.Alpha, static (g, v) => g.Alpha = v, alpha, seconds);

    /// <summary>Changes the volume. Continues while the game is paused, as sound does.</summary>
    public static Tween FadeTo(this AudioSource source, float volume, float seconds) =>
        Tween.To(source, static s => s.Volume, static (s, v) => s.Volume = v, volume, seconds).Eased(Ease.Linear).Unscaled();

    /// <summary>Fades all active sprites, texts and graphics of an object and its children.</summary>
    public static Tween FadeTreeTo(this GameObject root, float alpha, float seconds) => ValueTween<TreeFade, float>.Start(
        new(root, alpha), static f => f.Begin(), static (f, progress) => f.Show(progress), 0, 1, seconds, root);
}
