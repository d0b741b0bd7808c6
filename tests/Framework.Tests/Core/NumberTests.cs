/*
 * Checks big-number formatting and arithmetic, offline earnings, centred layout and Bezier curves
 * against values worked out by hand. The unit names are set in the constructor, before any
 * formatting.
 */
using System.Numerics;

namespace Zoqa.Framework.Tests.Core;

public sealed class NumberTests
{
    public NumberTests() => BigNumExtension.SetBigNumSymbol(new Dictionary<int, string> { [3] = "K", [6] = "M", [9] = "B" });

    /// <summary>
    /// Amounts are in hundredths: 123_400 means 1234, shown as 1.23K. At most three digits are
    /// shown, and the rest is cut off, not rounded, so 999,999,999,999.99 gives 999B.
    /// </summary>
    [Theory]
    [InlineData(123_456_700, "1.23M")]
    [InlineData(123_400, "1.23K")]
    [InlineData(100_000, "1.00K")]
    [InlineData(12_345_600, "123K")]
    [InlineData(99_999_999_999_999, "999B")]
    [InlineData(12_345, "123")]
    [InlineData(1_050, "10.5")]
    [InlineData(1_005, "10")]
    [InlineData(120, "1.20")]
    [InlineData(100, "1")]
    [InlineData(5, "0.05")]
    [InlineData(0, "0")]
    [InlineData(-123_400, "-1.23K")]
    public void BigToString_shortens_amounts_and_adds_a_unit(long amount, string text) => Assert.Equal(text, new BigInteger(amount).BigToString());

    [Theory]
    [InlineData(1000, 0.5, 500)]
    [InlineData(1000, -0.25, -250)]
    [InlineData(1000, 0.1, 100)]
    [InlineData(3, 1e20, 3e20)]
    public void Multiplying_by_a_fraction_is_exact(long amount, double factor, double product)
    {
        Assert.Equal(new BigInteger(product), new BigInteger(amount).MulityWithFloat(factor));
        Assert.True(new BigInteger(amount).MulityWithFloat(float.PositiveInfinity) > 0);
    }

    [Fact]
    public void OfflineGain_includes_overlapping_boosts()
    {
        // Only the part inside 100 to 200 counts. The first window overlaps by 10 at half rate
        // (5000 of 10000), the second by 10 at full rate; the third ends at the start and the
        // fourth has no length. That is 2000 + 100 + 200 = 2300.
        OfflineAdd[] windows = [new(0, 110, 5000), new(190, 300, 10000), new(0, 100, 9999), new(150, 150, 9999)];

        Assert.Equal(100 * 20 + (10 * 20 / 2 + 10 * 20), BigNumExtension.OfflineGain(100, 200, 20, windows));
    }

    [Fact]
    public void Pow_is_exact_in_the_leading_digits()
    {
        // In hundredths, 10,000 squared is 100,000,000, stored as 10,000,000,000.
        Assert.Equal(new BigInteger(10_000_000_000), new BigInteger(1_000_000).Pow(2));
        Assert.Equal(0.25f, new BigInteger(100).Division(new BigInteger(400)));
    }

    [Fact]
    public void Positions_in_a_row_are_centred()
    {
        Assert.Equal([-10, 0, 10], LayoutUtil.GetCenterLocalPosXList(10, 3));
        Assert.Equal([-15, -5, 5, 15], LayoutUtil.GetCenterLocalPosXList(10, 4));
    }

    [Fact]
    public void Curves_rise_between_start_and_end()
    {
        Vector3 start = new(1, 2, 3), end = new(5, 2, 3);

        Assert.Equal(start, BezierUtil.GetQuadraticBezier(start, end, 4, 0));
        // The control point is the start raised by 4, here (1, 6, 3), so halfway x is 0.25 + 0.5 +
        // 1.25 = 2, not the middle 3.
        Assert.Equal(new(2, 4, 3), BezierUtil.GetQuadraticBezier(start, end, 4, 0.5f));
        Assert.Equal(new(5, 2), BezierUtil.GetCubicBezier(new(1, 2), new(5, 2), 4, 1));
    }
}
