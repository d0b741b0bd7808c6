using System.Diagnostics;

namespace Zoqa.Bench;

/// <summary>Reports whether other programs kept the computer busy. Measured durations are too long then.</summary>
static class Machine
{
    const int TestMilliseconds = 300;
    const double MinFreeShare = 0.9;

    public static void Report()
    {
        var share = FreeShare();
        Console.WriteLine(share >= MinFreeShare
            ? "\nThis computer was idle enough, so the times in the column \"clock\" are reliable."
            : $"\nThis computer is busy: only {share:0%} of its CPU time is free. Use the column \"processor\" instead of \"clock\".");
    }

    /// <summary>Share of the CPU time of all cores that a program gets if it asks for all of it, from 0 to 1.</summary>
    static double FreeShare()
    {
        var clock = Stopwatch.StartNew();
        var before = Environment.CpuUsage.TotalTime;
        var threads = Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(Spin)).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        return (Environment.CpuUsage.TotalTime - before) / clock.Elapsed / Environment.ProcessorCount;

        void Spin()
        {
            while (clock.ElapsedMilliseconds < TestMilliseconds)
                Thread.SpinWait(100);
        }
    }
}
