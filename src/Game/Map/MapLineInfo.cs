using Zoqa.Engine;

namespace Zoqa.Map;

/// <summary>How the player's vehicle looks at a point of a route. It looks to the right unless it goes back.</summary>
public enum LinePointMotion { Car, CarReverse, Ship, ShipReverse }

/// <summary>Tells how to travel along the line that it lies on.</summary>
public sealed class MapLineInfo : Component
{
    LinePointMotion[] motions = [];

    /// <summary>The number of a <see cref="LinePointMotion"/> for each point of the line.</summary>
    public string linePointMotions
    {
        get => string.Join(' ', motions.Select(static motion => (int)motion));
        set => motions = [.. value.ToInts(' ').Select(static motion => (LinePointMotion)motion)];
    }

    public LinePointMotion At(int point) => motions.ElementAtOrDefault(Math.Min(point, motions.Length - 1));
}
