using System.Diagnostics;
using System.Globalization;

namespace Zoqa.Bench;

/// <summary>
/// The cost of one run: its median duration, the CPU time of all cores, which depends little on other programs, and the
/// number of bytes that it allocates.
/// </summary>
readonly record struct Measure(double Milliseconds, double CpuMilliseconds, long Bytes)
{
    const int WarmUpRuns = 400;
    const int Runs = 240;

    public static Measure Of(Action<int> run)
    {
        for (var i = 0; i < WarmUpRuns; i++)
            run(i);
        var times = new double[Runs];
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var processor = Environment.CpuUsage.TotalTime;
        for (var i = 0; i < Runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            run(WarmUpRuns + i);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        processor = Environment.CpuUsage.TotalTime - processor;
        Array.Sort(times);
        return new(times[Runs / 2], processor.TotalMilliseconds / Runs, bytes / Runs);
    }

    public void Report(string name) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}|{Milliseconds}|{CpuMilliseconds}|{Bytes}"));

    /// <summary>Parses a line that another process has written with <see cref="Report"/>.</summary>
    public static bool TryRead(string line, out string name, out Measure measure)
    {
        name = "";
        measure = default;
        if (line.Split('|') is not [var what, var time, var processor, var bytes])
            return false;
        name = what;
        measure = new(Number(time), Number(processor), (long)Number(bytes));
        return true;

        static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Milliseconds,7:0.00}{CpuMilliseconds,9:0.00}{Bytes,8}");
}
