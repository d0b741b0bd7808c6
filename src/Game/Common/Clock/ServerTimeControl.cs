using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>The time for whatever only shows it, read once a second. What decides or is saved asks <see cref="TimeUtil.Now"/>.</summary>
public sealed class ServerTimeControl : ControlBase<ServerTimeControl>
{
    const double RefreshInterval = 1;

    long known;
    double lastRead;

    /// <summary>In milliseconds since 1970.</summary>
    /// <param name="refresh">Reads it anew in any case.</param>
    public long GetCurTimeSpan_Zero(bool refresh = false)
    {
        if (refresh || known < 1 || Time.RealNow - lastRead >= RefreshInterval)
            (known, lastRead) = (TimeUtil.Now, Time.RealNow);
        return known;
    }
}
