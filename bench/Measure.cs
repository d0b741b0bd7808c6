using System.Diagnostics;
using System.Globalization;

namespace Zoqa.Bench;

/// <summary>
/// One run: the middle one of many times, what all cores together spent, which a busy machine hardly disturbs, and the
/// memory that is left behind.
/// </summary>
readonly record struct Measure(double Milliseconds, double Processor, long Bytes)
{
    const int Warm = 400, Runs = 240;

    public static Measure Of(Action<int> run)
    {
        for (var i = 0; i < Warm; i++)
            run(i);
        var times = new double[Runs];
        var (bytes, processor) = (GC.GetAllocatedBytesForCurrentThread(), Environment.CpuUsage.TotalTime);
        for (var i = 0; i < Runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            run(Warm + i);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        processor = Environment.CpuUsage.TotalTime - processor;
        Array.Sort(times);
        return new(times[Runs / 2], processor.TotalMilliseconds / Runs, bytes / Runs);
    }

    public void Report(string name) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}|{Milliseconds}|{Processor}|{Bytes}"));

    /// <summary>Reads what another process reported.</summary>
    public static bool TryRead(string line, out string name, out Measure measure)
    {
        (name, measure) = ("", default);
        if (line.Split('|') is not [var what, var time, var processor, var bytes])
            return false;
        (name, measure) = (what, new(Number(time), Number(processor), (long)Number(bytes)));
        return true;

        static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Milliseconds,7:0.00}{Processor,9:0.00}{Bytes,8}");
}
