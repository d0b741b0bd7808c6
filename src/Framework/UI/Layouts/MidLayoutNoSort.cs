using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Places children where the template says that so many of them stand.</summary>
public sealed class MidLayoutNoSort : Component
{
    public Vector2[] poses02 { get; set; } = [];
    public Vector2[] poses03 { get; set; } = [];
    public Vector2[] poses04 { get; set; } = [];
    public Vector2[] poses05 { get; set; } = [];
    public Vector2[] poses06 { get; set; } = [];
    public Vector2[] poses07 { get; set; } = [];
    public Vector2[] poses08 { get; set; } = [];

    /// <summary>For nine and more.</summary>
    public Vector2[] poses09 { get; set; } = [];

    public IReadOnlyList<Vector2> GetPosList(int count) => count switch
    {
        1 => [Vector2.Zero],
        2 => poses02,
        3 => poses03,
        4 => poses04,
        5 => poses05,
        6 => poses06,
        7 => poses07,
        8 => poses08,
        _ => poses09,
    };

    public void RandomSortLayout()
    {
        var places = GetPosList(Transform.ChildCount);
        for (var i = 0; i < Math.Min(places.Count, Transform.ChildCount); i++)
            ((RectTransform)Transform.GetChild(i)).AnchoredPosition = places[i];
    }
}
