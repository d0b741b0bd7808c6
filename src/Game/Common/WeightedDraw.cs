namespace Zoqa.Common;

static class WeightedDraw
{
    /// <summary>Draws a random index by weight; 0 if all weights are 0.</summary>
    public static int Index(ReadOnlySpan<int> weights)
    {
        var sum = 0;
        foreach (var weight in weights)
            sum += Math.Max(0, weight);
        var draw = RandomHelper.Random(1, Math.Max(1, sum));
        for (var i = 0; i < weights.Length; i++)
            if ((draw -= Math.Max(0, weights[i])) <= 0)
                return i;
        return 0;
    }
}
