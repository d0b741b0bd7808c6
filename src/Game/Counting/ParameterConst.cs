using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Counting;

/// <summary>The layout of the counting table, in units of its board, and the style of the numbers on the coins.</summary>
public static class ParameterConst
{
    public const float ContainerHorizontalInterval = 198, ContainerVerticalInterval = 227, ContainerInitY = 208;

    /// <summary>Distance from a tray to its lowest coin, and from each coin to the next.</summary>
    public const float ContainerAndItemVerticalOffset = 8, ItemVerticalInterval = 13.2f;

    public const float ContainerOperateItemHeight = 15, ContainerShockDis = 5, BezierNormalHeight = 200;

    /// <summary>Number of trays in each row, from top to bottom. The last tray is on the right of the first row.</summary>
    public static readonly int[] ContainerGridArray = [4, 3, 4];

    /// <summary>Colours of the numbers on the coins, from 1 to 8192.</summary>
    static readonly Color[] itemColors =
    [
        Color.Parse("#A8631A"), Color.Parse("#528F24"), Color.Parse("#678915"), Color.Parse("#6A84AD"), Color.Parse("#4B86AF"),
        Color.Parse("#A96E9F"), Color.Parse("#7568A9"), Color.Parse("#C26D6F"), Color.Parse("#A56B37"), Color.Parse("#9C7133"),
        Color.Parse("#966355"), Color.Parse("#945731"), Color.Parse("#346DA5"), Color.Parse("#656897"),
    ];

    public static Color ColorOf(int value) => itemColors[Math.Clamp(MathLibUtil.Log2(value), 0, itemColors.Length - 1)];

    public static float FontSizeOf(int value) => value switch { < 32 => 60, < 512 => 56, _ => 48 };

    /// <summary>Returns the positions of the trays, beginning with the last one.</summary>
    public static IEnumerable<Vector2> Places() =>
        from row in Enumerable.Range(0, ContainerGridArray.Length)
        from x in LayoutUtil.GetCenterLocalPosXList(-ContainerHorizontalInterval, ContainerGridArray[row])
        select new Vector2(x, ContainerInitY - ContainerVerticalInterval * row);
}
