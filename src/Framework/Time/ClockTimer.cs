namespace GameFrame;

public delegate void CompleteHandler(int id);

/// <param name="remaining">What is left of a countdown, in units of the interval; 0 without one.</param>
public delegate void EveryHandle(int id, int remaining);

/// <summary>Waits for a moment, calls at intervals, or both; times in milliseconds. Goes on while nobody looks at the game.</summary>
sealed class ClockTimer(int id, double start, int unit, int interval, EveryHandle? every)
{
    readonly double period = (double)unit * interval;
    double next = start + (double)unit * interval;

    public int Id => id;

    public double? Deadline { get; init; }

    /// <summary>The deadline is a date, and moves when the date is put right.</summary>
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
