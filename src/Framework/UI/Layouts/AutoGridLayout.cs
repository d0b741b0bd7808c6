using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Children in one row, or in two when they are many, around the middle of their parent.</summary>
public sealed class AutoGridLayout : Component
{
    /// <summary>The most that one row alone can hold.</summary>
    public int maxCol { get; set; } = 5;

    /// <summary>From the middle of one child to that of the next.</summary>
    public float horGap { get; set; }

    public float verGap { get; set; }

    public void RefreshLayout()
    {
        var count = Transform.ChildCount;
        var inRow = count > maxCol ? (count + 1) / 2 : count;
        for (var i = 0; i < count; i++)
        {
            var (row, column) = Math.DivRem(i, inRow);
            var besides = Math.Min(inRow, count - row * inRow) - 1;
            var y = count > maxCol ? verGap * (0.5f - row) : 0;
            Transform.GetChild(i).LocalPosition = new Vector3(horGap * (column - besides / 2f), y, 0);
        }
    }
}
