namespace GameFrame;

public delegate void CompleteHandler(int id);

/// <param name="remaining">Remaining time of a countdown, usually in seconds; 0 if the timer has no end.</param>
public delegate void EveryHandle(int id, int remaining);

/// <summary>A timer that ends at a certain time, calls a handler at intervals, or both. It also runs without focus.</summary>
/// <param name="start">Milliseconds from the start of the program to the start of the timer.</param>
/// <param name="unit">Length, in milliseconds, of the unit in which intervals and the remaining time are given.</param>
sealed class ClockTimer(int id, double start, int unit, int interval, EveryHandle? every)
{
    readonly double period = (double)unit * interval;
    double next = start + (double)unit * interval;

    public int Id => id;

    /// <summary>End of the timer, in milliseconds; null if it runs until it is removed.</summary>
    public double? Deadline { get; init; }

    /// <summary>Whether the deadline is a date on the game's clock. If not, it counts from the start of the program.</summary>
    public bool IsDate { get; init; }

    public CompleteHandler? Complete { get; init; }

    public bool Removed { get; set; }

    public void Update(double running, double date)
    {
        var left = Deadline - (IsDate ? date : running);
        if (left <= 0)
        {
            Removed = true;
            Complete?.Invoke(id);
        }
        else if (every != null && running >= next)
        {
            next = Math.Max(next, running - period) + period;
            every(id, (int)Math.Ceiling((left ?? 0) / unit));
        }
    }
}
