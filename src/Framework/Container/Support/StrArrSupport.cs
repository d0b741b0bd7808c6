using System.Diagnostics.CodeAnalysis;

namespace Zoqa.Container;

static class StrArrSupport
{
    public static int NewSeed() => Environment.TickCount ^ Guid.NewGuid().GetHashCode();

    public static Random CreateRandom(int? seed = null) => new(seed ?? NewSeed());

    /// <summary>Limits a range to a sequence. A negative start or length counts from the end of the sequence.</summary>
    public static void ClampRange(int sourceLength, ref int start, [NotNull] ref int? length)
    {
        start = start < 0 ? Math.Max(sourceLength + start, 0) : Math.Min(start, sourceLength);
        var available = sourceLength - start;
        length = length switch
        {
            null => available,
            < 0 => Math.Max(available + length.Value, 0),
            _ => Math.Min(length.Value, available),
        };
    }
}
