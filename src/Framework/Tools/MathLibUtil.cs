namespace GameFrame;

/// <summary>Powers of whole numbers, and back.</summary>
public static class MathLibUtil
{
    /// <summary>1 for an exponent below 1.</summary>
    public static int Pow(int number, int exponent)
    {
        var product = 1;
        for (; exponent > 0; exponent--)
            product *= number;
        return product;
    }

    /// <summary>How often a number can be halved until 1 is left.</summary>
    public static int Log2(int number) => int.Log2(Math.Max(1, number));
}
