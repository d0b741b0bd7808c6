using Zoqa.Engine;

namespace Zoqa.Map;

/// <summary>The vehicle on a section of a route. It faces right, or left if the name ends in "Reverse".</summary>
public enum LinePointMotion { Car, CarReverse, Ship, ShipReverse }

/// <summary>Stores the vehicles for a route. It belongs to the object with the line of the route.</summary>
public sealed class MapLineInfo : Component
{
    LinePointMotion[] motions = [];

    /// <summary>The number of a <see cref="LinePointMotion"/> for each point of the line, separated by spaces.</summary>
    public string linePointMotions
    {
        get => string.Join(' ', motions.Select(static motion => (int)motion));
        set => motions = [.. value.ToInts(' ').Select(static motion => (LinePointMotion)motion)];
    }

    /// <summary>The vehicle from this point of the line on.</summary>
    public LinePointMotion At(int point) => motions.ElementAtOrDefault(Math.Min(point, motions.Length - 1));
}
