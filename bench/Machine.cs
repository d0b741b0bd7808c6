using System.Diagnostics;

namespace Zoqa.Bench;

/// <summary>Tells whether others kept this machine busy: then a clock measures them too.</summary>
static class Machine
{
    const int Milliseconds = 300;
    const double Quiet = 0.9;

    public static void Report()
    {
        var share = FreeShare();
        Console.WriteLine(share >= Quiet ? "\nThis machine was quiet: the clock can be trusted."
            : $"\nThis machine is busy, only {share:0%} of it are free. Trust the processor's time, not the clock.");
    }

    /// <summary>The part of all cores that one gets who wants them all.</summary>
    static double FreeShare()
    {
        var (clock, before) = (Stopwatch.StartNew(), Environment.CpuUsage.TotalTime);
        var threads = Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(Spin)).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        return (Environment.CpuUsage.TotalTime - before) / clock.Elapsed / Environment.ProcessorCount;

        void Spin()
        {
            while (clock.ElapsedMilliseconds < Milliseconds)
                Thread.SpinWait(100);
        }
    }
}
