using System.Numerics;

namespace Zoqa.Engine.UI;

public partial class ScrollRect
{
    /// <summary>In layout units, and units a second: less is rest.</summary>
    const float SmallestStep = 0.05f, SmallestSpeed = 5;

    /// <summary>How readily it follows a finger beyond the edges, and the wheel.</summary>
    const float Give = 0.55f, WheelHaste = 15;

    /// <summary>What it moves by itself in a frame.</summary>
    Vector2 Roll(float seconds)
    {
        var back = WayBack(default);
        var wheel = wheelWay.Length() < SmallestStep ? wheelWay : wheelWay * (1 - MathF.Exp(-WheelHaste * seconds));
        wheelWay -= wheel;
        if (Velocity == default && back == default)
            return wheel;
        var (x, speedX) = Roll(Velocity.X, back.X, seconds);
        var (y, speedY) = Roll(Velocity.Y, back.Y, seconds);
        Velocity = new Vector2(speedX, speedY) * FreeAxes;
        var way = new Vector2(x, y) * FreeAxes + wheel;
        if (Movement != ScrollMovement.Clamped)
            return way;
        back = WayBack(way);
        Velocity = new(back.X == 0 ? Velocity.X : 0, back.Y == 0 ? Velocity.Y : 0);
        return way + back;
    }

    (float Way, float Speed) Roll(float speed, float back, float seconds)
    {
        if (back == 0 || Movement != ScrollMovement.Elastic)
        {
            speed = Inertia ? speed * MathF.Pow(DecelerationRate, seconds) : 0;
            return MathF.Abs(speed) < SmallestSpeed ? (0, 0) : (speed * seconds, speed);
        }
        // A spring that never swings through, exact for a frame of any length.
        var pull = 2 / MathF.Max(Elasticity, 0.001f);
        var swing = (speed - pull * back) * seconds;
        var fade = MathF.Exp(-pull * seconds);
        var left = (swing - back) * fade;
        speed = (speed - pull * swing) * fade;
        return MathF.Abs(left) < SmallestStep && MathF.Abs(speed) < SmallestSpeed ? (back, 0) : (left + back, speed);
    }

    /// <summary>How far the content must move to lie within the edges again, once it has gone this way.</summary>
    Vector2 WayBack(Vector2 way)
    {
        if (Movement == ScrollMovement.Free)
            return default;
        var (view, area, pivot) = (Viewport!.Rect, ContentArea, Content!.Pivot);
        return FreeAxes * new Vector2(
            WayBack(view.X, view.Width, area.X + way.X, area.Width, pivot.X),
            WayBack(view.Y, view.Height, area.Y + way.Y, area.Height, pivot.Y));
    }

    /// <summary>What is shorter than the view rests where its pivot says.</summary>
    static float WayBack(float view, float viewLength, float start, float length, float pivot)
    {
        var back = length <= viewLength
            ? view + (viewLength - length) * pivot - start
            : Math.Clamp(start, view + viewLength - length, view) - start;
        return MathF.Abs(back) < SmallestStep ? 0 : back;
    }

    /// <summary>The farther a finger pulls beyond an edge, the less follows.</summary>
    static float Stretch(float pull, float view) =>
        view <= 0 ? 0 : MathF.Sign(pull) * view * (1 - 1 / (MathF.Abs(pull) * Give / view + 1));
}
