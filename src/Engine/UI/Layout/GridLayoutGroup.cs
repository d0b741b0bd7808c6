using System.Numerics;

namespace Zoqa.Engine.UI;

/// <summary>Arranges children of equal size in rows, starting at the top. An incomplete last row is aligned on its own.</summary>
public sealed class GridLayoutGroup : LayoutGroup
{
    Vector2 cellSize = new(100, 100), spacing;
    int columns;

    public Vector2 CellSize { get => cellSize; set => Change(ref cellSize, value); }

    public Vector2 Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>Number of columns; 0 for as many as fit into the width.</summary>
    public int Columns { get => columns; set => Change(ref columns, value); }

    public override LayoutSize Measure(Axis axis)
    {
        if (axis == Axis.Vertical)
            return Of(Extent(axis, Rows) + PaddingAlong(axis));
        var most = Extent(axis, columns > 0 ? Math.Min(columns, Children.Count) : Children.Count) + PaddingAlong(axis);
        return columns > 0 ? Of(most) : new(cellSize.X + PaddingAlong(axis), most);
    }

    internal override void Arrange(Axis axis)
    {
        var perRow = PerRow;
        var free = Length(RectTransform.Size, axis) - PaddingAlong(axis);
        for (var i = 0; i < Children.Count; i++)
        {
            var (index, count) = axis == Axis.Horizontal
                ? (i % perRow, Math.Min(perRow, Children.Count - i / perRow * perRow))
                : (i / perRow, Rows);
            Children[i].SetSize(axis, Length(cellSize, axis));
            Put(Children[i], axis, Start(axis) + (free - Extent(axis, count)) * FractionBefore(axis) + index * Step(axis));
        }
    }

    int PerRow => columns > 0
        ? columns
        : Math.Max(1, (int)((RectTransform.Size.X - PaddingAlong(Axis.Horizontal) + spacing.X + 0.01f) / Step(Axis.Horizontal)));

    int Rows => (Children.Count + PerRow - 1) / PerRow;

    /// <summary>Distance from one cell to the next.</summary>
    float Step(Axis axis) => Length(cellSize + spacing, axis);

    /// <summary>Length of a number of cells, with the space between them.</summary>
    float Extent(Axis axis, int count) => count == 0 ? 0 : count * Step(axis) - Length(spacing, axis);

    static LayoutSize Of(float length) => new(length, length);
}
