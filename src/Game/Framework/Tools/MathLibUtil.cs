using System.Numerics;

namespace GameFrame;

/// <summary>Powers and logarithms of whole numbers.</summary>
public static class MathLibUtil
{
    public static int Pow(int number, int exponent)
    {
        var power = 1;
        for (; exponent > 0; exponent--)
            power *= number;
        return power;
    }

    /// <summary>Rounded down; 0 for everything up to 1.</summary>
    public static int Log2(int n) => n <= 1 ? 0 : BitOperations.Log2((uint)n);
}
