namespace GameFrame;

/// <summary>Powers and logarithms of integers.</summary>
public static class MathLibUtil
{
    /// <summary>Returns a power; 1 if the exponent is below 1.</summary>
    public static int Pow(int number, int exponent)
    {
        var product = 1;
        for (; exponent > 0; exponent--)
            product *= number;
        return product;
    }

    /// <summary>Returns the logarithm to the base 2, rounded down; 0 if the number is below 1.</summary>
    public static int Log2(int number) => int.Log2(Math.Max(1, number));
}
