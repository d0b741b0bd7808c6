using System.Globalization;
using System.Numerics;

namespace GameFrame;

/// <summary>
/// Period in which the offline income is higher. Start and end are in seconds, the increase is in units of 1/10000 of the normal
/// income.
/// </summary>
public readonly record struct OfflineAdd(int starTime, int endTime, int multiple);

/// <summary>
/// Calculations with amounts that are too large for normal integers. They are stored as a number of hundredths.
/// </summary>
public static class BigNumExtension
{
    static string[] symbols = [];
    static int groupSize;

    /// <summary>
    /// Sets the letters for the units by their power of ten, the smallest first. The smallest power is also the number of digits
    /// per group.
    /// </summary>
    public static void SetBigNumSymbol(IReadOnlyDictionary<int, string> map)
    {
        symbols = [.. map.Values];
        groupSize = map.Keys.FirstOrDefault();
    }

    /// <summary>Reads an amount; returns 0 if the text is not a whole number.</summary>
    /// <param name="scaled">Whether the text contains whole units instead of hundredths.</param>
    public static BigInteger GetPowByString(string text, bool scaled) =>
        BigInteger.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number * (scaled ? 100 : 1) : 0;

    /// <param name="cutAtPoint">Whether to ignore decimal places.</param>
    /// <inheritdoc cref="GetPowByString(string, bool)"/>
    public static BigInteger GetPowByString(string text, bool cutAtPoint, bool scaled) =>
        GetPowByString(cutAtPoint ? text.Split('.')[0] : text, scaled);

    /// <summary>Formats an amount with at most four characters and a unit, such as "0.05", "123" or "1.23M".</summary>
    public static string BigToString(this BigInteger amount)
    {
        if (symbols.Length == 0)
        {
            CLog.Warning("大数据表未配置");
            return "";
        }
        if (amount.Sign <= 0)
            return amount.IsZero ? "0" : "-" + BigToString(-amount);

        var whole = (amount / 100).ToString(CultureInfo.InvariantCulture);
        if (whole.Length > groupSize)
        {
            var groups = (whole.Length - 1) / groupSize;
            var digits = Cut(whole.Insert(whole.Length - groups * groupSize, ".")).TrimEnd('.');
            return digits + symbols[Math.Min(groups, symbols.Length) - 1];
        }
        var number = Cut($"{whole}.{(int)(amount % 100):00}");
        return number.EndsWith('.') || number.EndsWith(".0") || number.EndsWith(".00") ? whole : number;
    }

    /// <summary>Power of ten of the whole part of an amount: 2 for 123.</summary>
    public static int GetDigit(this BigInteger amount) => (amount / 100).ToString(CultureInfo.InvariantCulture).Length - 1;

    public static BigInteger MulityWithFloat(this BigInteger amount, float factor)
    {
        factor = Math.Clamp(factor, float.MinValue, float.MaxValue);
        return Multiply(amount, factor.ToString(CultureInfo.InvariantCulture), factor);
    }

    public static BigInteger MulityWithFloat(this BigInteger amount, double factor)
    {
        factor = Math.Clamp(factor, double.MinValue, double.MaxValue);
        return Multiply(amount, factor.ToString(CultureInfo.InvariantCulture), factor);
    }

    /// <summary>Multiplies an amount. The result is at least one hundredth, the smallest amount.</summary>
    public static BigInteger MulityWithTest(this BigInteger amount, double factor)
    {
        var product = amount * (long)(factor * 10_000_000) / 10_000_000;
        return product.IsZero ? 1 : product;
    }

    /// <summary>Ratio of two amounts; 0 if one of them is 0.</summary>
    public static float Division(this BigInteger a, BigInteger b) =>
        a.IsZero || b.IsZero ? 0 : (float)((double)a / (double)b);

    public static BigInteger Division(this BigInteger amount, float divisor) => amount * 100 / (int)(divisor * 100);

    /// <summary>Raises an amount to a power. Only the first three digits of the amount are used.</summary>
    public static BigInteger Pow(this BigInteger amount, float n)
    {
        var digits = (amount / 100).ToString(CultureInfo.InvariantCulture);
        var mantissa = double.Parse(digits.PadRight(3, '0')[..3], CultureInfo.InvariantCulture) / 100;
        var exponent = (digits.Length - 1) * (double)n;
        var whole = (int)exponent;
        return BigInteger.Pow(10, whole).MulityWithFloat(Math.Pow(mantissa, n) * Math.Pow(10, exponent - whole)) * 100;
    }

    /// <summary>Income between two times in seconds, including the increase in all periods that overlap with them.</summary>
    public static BigInteger OfflineGain(int start, int end, BigInteger perSecond, IEnumerable<OfflineAdd> windows)
    {
        BigInteger extra = 0;
        foreach (var window in windows)
            if (window.starTime >= window.endTime)
                CLog.Warning("离线增量收益结束时间不能小于开始时间");
            else if (Math.Min(end, window.endTime) - Math.Max(start, window.starTime) is var overlap and > 0)
                extra += overlap * perSecond * window.multiple;
        return (end - start) * perSecond + extra / 10000;
    }

    /// <summary>Calculates without the rounding errors of binary fractions.</summary>
    public static double MultiplyFloat(double x, double y) => (double)((decimal)x * (decimal)y);

    /// <inheritdoc cref="MultiplyFloat"/>
    public static double ReductDouble(double x, double y) => (double)((decimal)x - (decimal)y);

    static string Cut(string number) => number.Length > 4 ? number[..4] : number;

    /// <summary>
    /// Multiplies exactly with the decimal digits of the factor. If the factor is very large or very small, only two of its
    /// decimal places are used.
    /// </summary>
    static BigInteger Multiply(BigInteger amount, string text, double factor)
    {
        if (text.Contains('E'))
            text = factor.ToString("F2", CultureInfo.InvariantCulture);
        var point = text.IndexOf('.');
        var places = point < 0 ? 0 : text.Length - point - 1;
        return amount * BigInteger.Parse(text.Replace(".", ""), CultureInfo.InvariantCulture) / BigInteger.Pow(10, places);
    }
}
