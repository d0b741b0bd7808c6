using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Zoqa.Engine;

/// <summary>
/// A clock that does not depend on the time of day, and that continues while the computer sleeps, unlike the standard timers of
/// Linux and macOS.
/// </summary>
static partial class MonotonicClock
{
    const int LinuxBootTime = 7, MacMonotonicRaw = 4;

    public static double Seconds
    {
        get
        {
            int? clock = OperatingSystem.IsLinux() ? LinuxBootTime : OperatingSystem.IsMacOS() ? MacMonotonicRaw : null;
            return clock is { } id && Read(id, out var time) == 0
                ? time.Seconds + time.Nanoseconds * 1e-9
                : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out TimeSpec time);

    readonly struct TimeSpec
    {
        public readonly nint Seconds, Nanoseconds;
    }
}
