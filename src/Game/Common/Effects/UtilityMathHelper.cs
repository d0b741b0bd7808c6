using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Common;

/// <summary>Lets panels pop up and shrink away, one at a time, and points of curves.</summary>
public static class UtilityMathHelper
{
    const float PopTime = 0.2f;

    static Pop? current;

    /// <summary>The target grows from nothing to its size.</summary>
    /// <param name="useScaledTime">Stands still while the game is paused.</param>
    /// <param name="counterScaled">Keeps its apparent size on the growing target.</param>
    public static void UI_scaleShow(GameObject? target, Action? onComplete, bool useScaledTime, GameObject? counterScaled = null)
    {
        CutShort();
        target?.SetActive(true);
        current = new(target?.Transform, counterScaled?.Transform, onComplete);
        current.Begin(0, 1, Ease.OutBack, useScaledTime);
    }

    /// <summary>The target shrinks to nothing. It stays active; the callback does what the screen needs.</summary>
    /// <param name="extraObject">Vanishes at once.</param>
    /// <inheritdoc cref="UI_scaleShow"/>
    public static void UI_scaleHide(GameObject? target, Action? onComplete, bool useScaledTime, GameObject? extraObject = null)
    {
        CutShort();
        extraObject?.Transform.LocalScale = Vector3.Zero;
        current = new(target?.Transform, null, onComplete);
        current.Begin(1, 0, Ease.InBack, useScaledTime);
    }

    /// <summary>Ends an animation and forgets it.</summary>
    /// <param name="complete">With everything that it was to bring about.</param>
    public static void KillTween(ref Tween tween, bool complete = false)
    {
        tween.Kill(complete);
        tween = default;
    }

    /// <summary>The point of a line.</summary>
    public static Vector3 BesierOne(Vector3 p0, Vector3 p1, float t) => Vector3.Lerp(p0, p1, t);

    /// <summary>The point of a curve that leaves towards its middle point.</summary>
    public static Vector3 BesierTwo(Vector3 p0, Vector3 p1, Vector3 p2, float t) => BesierOne(BesierOne(p0, p1, t), BesierOne(p1, p2, t), t);

    /// <summary>Where that curve leads at a point.</summary>
    public static Vector3 BesierTwoTan(Vector3 p0, Vector3 p1, Vector3 p2, float t) => 2 * Vector3.Lerp(p1 - p0, p2 - p1, t);

    /// <summary>Whether a point lies on an area of the ground, seen from above. Its corners come row by row; the edge does not count.</summary>
    public static bool GetIntersectRect(Vector3[] corners, params IEnumerable<Vector3> points) => points.Any(point =>
        IsInside(point, corners[1], corners[0]) && IsInside(point, corners[0], corners[2])
        && IsInside(point, corners[2], corners[3]) && IsInside(point, corners[3], corners[1]));

    static bool IsInside(Vector3 point, Vector3 from, Vector3 to)
    {
        var (a, b) = (from - point, to - point);
        return a.Z * b.X > a.X * b.Z;
    }

    /// <summary>What still moves takes its full size, and whoever waits for it hears at once.</summary>
    static void CutShort()
    {
        var moving = current;
        current = null;
        moving?.CutShort();
    }

    /// <summary>One panel on its way.</summary>
    sealed class Pop(Transform? target, Transform? counterScaled, Action? onComplete)
    {
        Tween way;
        bool isOver;

        public void Begin(float from, float to, Ease ease, bool useScaledTime)
        {
            if (!target.Exists())
            {
                End();
                return;
            }
            target.LocalScale = new(from);
            way = target.ScaleTo(to, PopTime).Eased(ease).Unscaled(!useScaledTime).OnUpdate(KeepApparentSize).OnComplete(End);
        }

        public void CutShort()
        {
            if (isOver)
                return;
            way.Kill();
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
