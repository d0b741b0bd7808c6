using System.Diagnostics;
using System.Globalization;

namespace Zoqa.Bench;

/// <summary>The middle one of many times, and the memory that one run leaves behind.</summary>
readonly record struct Measure(double Milliseconds, long Bytes)
{
    const int Warm = 60, Runs = 240;

    public static Measure Of(Action<int> run)
    {
        for (var i = 0; i < Warm; i++)
            run(i);
        var times = new double[Runs];
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            run(Warm + i);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Runs;
        Array.Sort(times);
        return new(times[Runs / 2], bytes);
    }

    public void Report(string name) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}|{Milliseconds:0.000}|{Bytes}"));

    /// <summary>Reads what another process reported.</summary>
    public static bool TryRead(string line, out string name, out Measure measure)
    {
        (name, measure) = ("", default);
        if (line.Split('|') is not [var what, var time, var bytes])
            return false;
        (name, measure) = (what, new(double.Parse(time, CultureInfo.InvariantCulture), long.Parse(bytes, CultureInfo.InvariantCulture)));
        return true;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Milliseconds,8:0.000} ms {Bytes,6} B");
}
