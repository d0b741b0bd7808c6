using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Places the children at fixed positions, which the template lists for each number of children.</summary>
public sealed class MidLayoutNoSort : Component
{
    readonly Vector2[][] places = [[], [], [], [], [], [], [], []];

    /// <summary>Positions for two children. The next properties are for three and more.</summary>
    public Vector2[] poses02 { get => places[0]; set => places[0] = value; }
    public Vector2[] poses03 { get => places[1]; set => places[1] = value; }
    public Vector2[] poses04 { get => places[2]; set => places[2] = value; }
    public Vector2[] poses05 { get => places[3]; set => places[3] = value; }
    public Vector2[] poses06 { get => places[4]; set => places[4] = value; }
    public Vector2[] poses07 { get => places[5]; set => places[5] = value; }
    public Vector2[] poses08 { get => places[6]; set => places[6] = value; }

    /// <summary>Positions for nine or more children.</summary>
    public Vector2[] poses09 { get => places[7]; set => places[7] = value; }

    public IReadOnlyList<Vector2> GetPosList(int count) => count == 1 ? [Vector2.Zero] : places[IndexOf(count)];

    public void RandomSortLayout()
    {
        var places = GetPosList(Transform.ChildCount);
        for (var i = 0; i < Math.Min(places.Count, Transform.ChildCount); i++)
            ((RectTransform)Transform.GetChild(i)).AnchoredPosition = places[i];
    }

    /// <summary>Stores the current positions of the children as those for this number of children.</summary>
    public void GetPos()
    {
        if (Transform.ChildCount > 1)
            places[IndexOf(Transform.ChildCount)] =
                [.. Enumerable.Range(0, Transform.ChildCount).Select(i => ((RectTransform)Transform.GetChild(i)).AnchoredPosition)];
    }

    static int IndexOf(int count) => count is > 1 and < 9 ? count - 2 : 7;
}
