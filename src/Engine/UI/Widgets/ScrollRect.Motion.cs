using System.Numerics;

namespace Zoqa.Engine.UI;

// Moves the content while no finger holds it, and keeps it within the edges.
public partial class ScrollRect
{
    /// <summary>Smaller distances (in layout units) and speeds (in layout units per second) are ignored.</summary>
    const float MinDistance = 0.05f, MinSpeed = 5;

    /// <summary>Part of the speed, from 0 to 1, that is left one second after the release.</summary>
    const float DecelerationRate = 0.135f;

    /// <summary>Approximate number of seconds in which the content springs back.</summary>
    const float SpringSeconds = 0.1f;

    /// <summary>Part of a finger's movement that the content follows just beyond an edge.</summary>
    const float EdgeFollowRate = 0.55f;

    /// <summary>Speed at which the content follows the wheel, as a multiple of the remaining distance per second.</summary>
    const float WheelFollowRate = 15;

    /// <summary>Distance that the content moves by itself in a frame.</summary>
    Vector2 Advance(float seconds)
    {
        var back = ReturnDistance(default);
        var wheelPart = wheelDistance.Length() < MinDistance ? 1 : 1 - MathF.Exp(-WheelFollowRate * seconds);
        var wheel = wheelDistance * wheelPart;
        wheelDistance -= wheel;
        if (Velocity == default && back == default)
            return wheel;
        var (x, speedX) = Advance(Velocity.X, back.X, seconds);
        var (y, speedY) = Advance(Velocity.Y, back.Y, seconds);
        Velocity = new Vector2(speedX, speedY) * FreeAxes;
        var distance = new Vector2(x, y) * FreeAxes + wheel;
        if (Movement != ScrollMovement.Clamped)
            return distance;
        back = ReturnDistance(distance);
        Velocity = new(back.X == 0 ? Velocity.X : 0, back.Y == 0 ? Velocity.Y : 0);
        return distance + back;
    }

    /// <summary>Distance that the content moves along one axis in a frame, and its speed afterwards.</summary>
    (float Distance, float Speed) Advance(float speed, float back, float seconds)
    {
        if (back == 0 || Movement != ScrollMovement.Elastic)
        {
            speed = Inertia ? speed * MathF.Pow(DecelerationRate, seconds) : 0;
            return MathF.Abs(speed) < MinSpeed ? (0, 0) : (speed * seconds, speed);
        }
        // A critically damped spring, which does not overshoot. The result is exact for frames of any length.
        const float Stiffness = 2 / SpringSeconds;
        var swing = (speed - Stiffness * back) * seconds;
        var fade = MathF.Exp(-Stiffness * seconds);
        var remaining = (swing - back) * fade;
        speed = (speed - Stiffness * swing) * fade;
        return MathF.Abs(remaining) < MinDistance && MathF.Abs(speed) < MinSpeed ? (back, 0) : (remaining + back, speed);
    }

    /// <summary>
    /// Distance by which the content has to move back to be within the edges, after it has moved by the given distance.
    /// </summary>
    Vector2 ReturnDistance(Vector2 distance)
    {
        if (Movement == ScrollMovement.Free)
            return default;
        var view = Viewport!.Rect;
        var area = ContentArea;
        var pivot = Content!.Pivot;
        return FreeAxes * new Vector2(
            ReturnDistance(view.X, view.Width, area.X + distance.X, area.Width, pivot.X),
            ReturnDistance(view.Y, view.Height, area.Y + distance.Y, area.Height, pivot.Y));
    }

    // Along one axis. Content that is shorter than the viewport is aligned by its pivot.
    static float ReturnDistance(float view, float viewLength, float start, float length, float pivot)
    {
        var back = length <= viewLength
            ? view + (viewLength - length) * pivot - start
            : Math.Clamp(start, view + viewLength - length, view) - start;
        return MathF.Abs(back) < MinDistance ? 0 : back;
    }

    /// <summary>
    /// Distance that the content follows a finger beyond an edge. The further it is pulled, the less it follows.
    /// </summary>
    static float Stretch(float pull, float view) =>
        view <= 0 ? 0 : MathF.Sign(pull) * view * (1 - 1 / (MathF.Abs(pull) * EdgeFollowRate / view + 1));
}
