using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Common;

/// <summary>Animates panels that open or close, and calculates points on curves.</summary>
public static class UtilityMathHelper
{
    const float PopTime = 0.2f;

    static Pop? current;

    /// <summary>Opens a panel by scaling it up from zero. A running animation of another panel is completed first.</summary>
    /// <param name="useScaledTime">Whether the animation stops while the game is paused.</param>
    /// <param name="counterScaled">A child that keeps its visible size while the panel grows.</param>
    public static void UI_scaleShow(GameObject? target, Action? onComplete, bool useScaledTime, GameObject? counterScaled = null)
    {
        Complete();
        target?.SetActive(true);
        current = new(target?.Transform, counterScaled?.Transform, onComplete);
        current.Begin(0, 1, Ease.OutBack, useScaledTime);
    }

    /// <summary>Closes a panel by scaling it down to zero. The panel stays active, so deactivate it in the callback.</summary>
    /// <param name="extraObject">An object that disappears immediately.</param>
    /// <inheritdoc cref="UI_scaleShow"/>
    public static void UI_scaleHide(GameObject? target, Action? onComplete, bool useScaledTime, GameObject? extraObject = null)
    {
        Complete();
        extraObject?.Transform.LocalScale = Vector3.Zero;
        current = new(target?.Transform, null, onComplete);
        current.Begin(1, 0, Ease.InBack, useScaledTime);
    }

    /// <summary>Stops a tween, and clears the variable.</summary>
    /// <param name="complete">Whether to jump to the end, and to call the callbacks.</param>
    public static void KillTween(ref Tween tween, bool complete = false)
    {
        tween.Kill(complete);
        tween = default;
    }

    /// <summary>A point on a line. <paramref name="t"/> is the progress from 0 to 1.</summary>
    public static Vector3 BesierOne(Vector3 p0, Vector3 p1, float t) => Vector3.Lerp(p0, p1, t);

    /// <summary>A point on a curve with one control point, <paramref name="p1"/>.</summary>
    public static Vector3 BesierTwo(Vector3 p0, Vector3 p1, Vector3 p2, float t) => BesierOne(BesierOne(p0, p1, t), BesierOne(p1, p2, t), t);

    /// <summary>The direction of the curve <see cref="BesierTwo"/> at a point. Its length is not 1.</summary>
    public static Vector3 BesierTwoTan(Vector3 p0, Vector3 p1, Vector3 p2, float t) => 2 * Vector3.Lerp(p1 - p0, p2 - p1, t);

    /// <summary>
    /// Whether any of the points is inside a rectangle on the ground (the XZ plane). The first two corners are on one side, the
    /// other two opposite them in the same order. Points on the edge are outside.
    /// </summary>
    public static bool GetIntersectRect(Vector3[] corners, params IEnumerable<Vector3> points) => points.Any(point =>
        IsInside(point, corners[1], corners[0]) && IsInside(point, corners[0], corners[2])
        && IsInside(point, corners[2], corners[3]) && IsInside(point, corners[3], corners[1]));

    static bool IsInside(Vector3 point, Vector3 from, Vector3 to)
    {
        var (a, b) = (from - point, to - point);
        return a.Z * b.X > a.X * b.Z;
    }

    /// <summary>Completes the running animation immediately, and calls its callback.</summary>
    static void Complete()
    {
        var moving = current;
        current = null;
        moving?.Complete();
    }

    /// <summary>The animation of a panel.</summary>
    sealed class Pop(Transform? target, Transform? counterScaled, Action? onComplete)
    {
        Tween tween;
        bool isOver;

        public void Begin(float from, float to, Ease ease, bool useScaledTime)
        {
            if (!target.Exists())
            {
                End();
                return;
            }
            target.LocalScale = new(from);
            tween = target.ScaleTo(to, PopTime).Eased(ease).Unscaled(!useScaledTime).OnUpdate(KeepApparentSize).OnComplete(End);
        }

        public void Complete()
        {
            if (isOver)
                return;
            tween.Kill();
            if (target.Exists())
                target.LocalScale = Vector3.One;
            End();
        }

        void KeepApparentSize()
        {
            if (counterScaled.Exists() && target!.LocalScale.X is not 0 and var size)
                counterScaled.LocalScale = new(1 / size);
        }

        void End()
        {
            isOver = true;
            if (counterScaled.Exists())
                counterScaled.LocalScale = Vector3.One;
            onComplete?.Invoke();
        }
    }
}
