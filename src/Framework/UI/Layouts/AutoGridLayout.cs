using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Places the children around the centre of their parent: in one row, or in two if there are many.</summary>
public sealed class AutoGridLayout : Component
{
    /// <summary>Maximum number of children in a single row.</summary>
    public int maxCol { get; set; } = 5;

    /// <summary>Distance between the centres of two neighbours in a row.</summary>
    public float horGap { get; set; }

    /// <summary>Distance between the centres of the two rows.</summary>
    public float verGap { get; set; }

    public void RefreshLayout()
    {
        var count = Transform.ChildCount;
        var inRow = count > maxCol ? (count + 1) / 2 : count;
        for (var i = 0; i < count; i++)
        {
            var (row, column) = Math.DivRem(i, inRow);
            var gaps = Math.Min(inRow, count - row * inRow) - 1;
            var y = count > maxCol ? verGap * (0.5f - row) : 0;
            Transform.GetChild(i).LocalPosition = new Vector3(horGap * (column - gaps / 2f), y, 0);
        }
    }
}
