using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Map;

/// <summary>The player's van on the map. On water, it is on a ship.</summary>
sealed class MapVan(GameObject van)
{
    const int Hops = 3;
    const float HopHeight = 0.8f, HopTime = 0.36f;

    readonly GameObject body = van.FindChild("body")!, car = van.FindDeep("car")!, ship = van.FindDeep("ship")!;

    public Transform Transform => van.Transform;

    public void Park(Vector3 place, LinePointMotion motion)
    {
        van.Transform.LocalPosition = place with { Z = 0 };
        ShowVehicle(motion);
    }

    /// <summary>Lets the van hop a few times, to draw attention to it.</summary>
    public void Hop()
    {
        Tween.KillAll(body);
        body.Transform.LocalPosition = default;
        body.Transform.LocalMoveTo(new(0, HopHeight, 0), HopTime / 2).Eased(Ease.OutQuad).Looped(2 * Hops, yoyo: true).OwnedBy(body);
    }

    /// <summary>Drives along a route.</summary>
    /// <param name="info">The vehicles for the route; null to use the van everywhere.</param>
    /// <param name="trace">The line that grows behind the van.</param>
    /// <param name="speed">In world units per second.</param>
    public IEnumerator Drive(LineRenderer route, MapLineInfo? info, LineRenderer trace, float speed)
    {
        trace.Clear();
        trace.Add(route[0]);
        trace.Add(route[0]);
        var place = route[0];
        for (var i = 1; i < route.Count; i++)
        {
            ShowVehicle(info?.At(i - 1) ?? LinePointMotion.Car);
            while (place != route[i])
            {
                yield return null;
                place = Towards(place, route[i], speed * Time.DeltaTime);
                van.Transform.LocalPosition = new(place, 0);
                trace[trace.Count - 1] = place;
            }
            trace.Add(place);
        }
    }

    static Vector2 Towards(Vector2 from, Vector2 to, float step)
    {
        var distance = to - from;
        return distance.Length() <= step ? to : from + Vector2.Normalize(distance) * step;
    }

    void ShowVehicle(LinePointMotion motion)
    {
        var isAfloat = motion is LinePointMotion.Ship or LinePointMotion.ShipReverse;
        car.SetActive(!isAfloat);
        ship.SetActive(isAfloat);
        var facesLeft = motion is LinePointMotion.CarReverse or LinePointMotion.ShipReverse;
        van.Transform.LocalScale = van.Transform.LocalScale with { X = MathF.Abs(van.Transform.LocalScale.X) * (facesLeft ? -1 : 1) };
    }
}
