using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Zoqa.Engine;

/// <summary>Passes evenly, whoever sets the calendar, and also while the machine sleeps: there the usual clock of Linux and macOS stands still.</summary>
static partial class SteadyClock
{
    const int LinuxBootTime = 7, MacMonotonicRaw = 4;

    public static double Seconds =>
        OperatingSystem.IsLinux() && Read(LinuxBootTime, out var time) == 0 || OperatingSystem.IsMacOS() && Read(MacMonotonicRaw, out time) == 0
            ? time.Seconds + time.Nanoseconds * 1e-9
            : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out TimeSpec time);

    readonly struct TimeSpec
    {
        public readonly nint Seconds, Nanoseconds;
    }
}
