using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A paper plane that flies along a curve, which the player can bend. If it lands on the mat, a gift appears.</summary>
public sealed class PaperPlane : Component
{
    const float FlyTime = 1.4f, RestTime = 0.9f;

    /// <summary>Largest distance at which the plane lands to the left of the mat's centre, in layout units.</summary>
    const float MaxMiss = 330;

    /// <summary>Angle at which the plane's nose points up in its image, in degrees.</summary>
    const float NoseAngle = 43;

    Vector3 start;

    public RectTransform Plane { get; set; } = null!;

    /// <summary>Handle towards which the curve bends. The player can drag it.</summary>
    public RectTransform Bend { get; set; } = null!;

    public RectTransform Mat { get; set; } = null!;

    public GameObject Gift { get; set; } = null!;

    protected override void Awake()
    {
        start = Plane.LocalPosition;
        DragEventListener.Get(Bend.GameObject).onDrag = e => Bend.LocalPosition = new(Transform.ScreenToLocal(e.Position), 0);
    }

    protected override void OnEnable()
    {
        Gift.SetActive(false);
        StartRoutine(Fly());
    }

    IEnumerator Fly()
    {
        while (true)
        {
            var end = Mat.LocalPosition + new Vector3(RandomHelper.Random(-MaxMiss, 100), 0, 0);
            yield return Tween.Value(0f, 1f, FlyTime, progress => Place(end, progress)).Eased(Ease.InOutSine).OwnedBy(this);
            var isHit = UtilityMathHelper.GetIntersectRect(CornersOfMat(), FromAbove(Plane.Position));
            if (isHit)
                UtilityMathHelper.UI_scaleShow(Gift, null, useScaledTime: true);
            yield return Wait.Seconds(RestTime);
            if (isHit)
                UtilityMathHelper.UI_scaleHide(Gift, null, useScaledTime: true);
        }
    }

    void Place(Vector3 end, float progress)
    {
        Plane.LocalPosition = UtilityMathHelper.BesierTwo(start, Bend.LocalPosition, end, progress);
        var direction = UtilityMathHelper.BesierTwoTan(start, Bend.LocalPosition, end, progress);
        Plane.LocalEulerAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X)) - NoseAngle);
    }

    Vector3[] CornersOfMat()
    {
        var area = Mat.Rect;
        return [.. ((Vector2[])[new(area.X, area.Y), new(area.Right, area.Y), new(area.X, area.Top), new(area.Right, area.Top)])
            .Select(corner => FromAbove(Mat.TransformPoint(new(corner, 0))))];
    }

    /// <summary>Converts a point for GetIntersectRect, which expects points on the ground, seen from above.</summary>
    static Vector3 FromAbove(Vector3 place) => new(place.X, 0, place.Y);
}
