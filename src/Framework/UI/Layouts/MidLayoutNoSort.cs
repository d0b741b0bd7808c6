using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Places children where the template says that so many of them stand.</summary>
public sealed class MidLayoutNoSort : Component
{
    readonly Vector2[][] places = [[], [], [], [], [], [], [], []];

    public Vector2[] poses02 { get => places[0]; set => places[0] = value; }
    public Vector2[] poses03 { get => places[1]; set => places[1] = value; }
    public Vector2[] poses04 { get => places[2]; set => places[2] = value; }
    public Vector2[] poses05 { get => places[3]; set => places[3] = value; }
    public Vector2[] poses06 { get => places[4]; set => places[4] = value; }
    public Vector2[] poses07 { get => places[5]; set => places[5] = value; }
    public Vector2[] poses08 { get => places[6]; set => places[6] = value; }

    /// <summary>For nine and more.</summary>
    public Vector2[] poses09 { get => places[7]; set => places[7] = value; }

    public IReadOnlyList<Vector2> GetPosList(int count) => count == 1 ? [Vector2.Zero] : places[IndexOf(count)];

    public void RandomSortLayout()
    {
        var places = GetPosList(Transform.ChildCount);
        for (var i = 0; i < Math.Min(places.Count, Transform.ChildCount); i++)
            ((RectTransform)Transform.GetChild(i)).AnchoredPosition = places[i];
    }

    /// <summary>From now on so many children stand where these stand now.</summary>
    public void GetPos()
    {
        if (Transform.ChildCount > 1)
            places[IndexOf(Transform.ChildCount)] =
                [.. Enumerable.Range(0, Transform.ChildCount).Select(i => ((RectTransform)Transform.GetChild(i)).AnchoredPosition)];
    }

    static int IndexOf(int count) => count is > 1 and < 9 ? count - 2 : 7;
}
