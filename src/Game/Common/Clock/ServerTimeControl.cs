using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>
/// The current time for displays, updated once a second. Use <see cref="TimeUtil.Now"/> for decisions and saved data.
/// </summary>
public sealed class ServerTimeControl : ControlBase<ServerTimeControl>
{
    const double RefreshInterval = 1;

    long known;
    double lastRead;

    /// <summary>The time in milliseconds since 1970.</summary>
    /// <param name="refresh">Whether to read the time again, even if the last update is less than a second old.</param>
    public long GetCurTimeSpan_Zero(bool refresh = false)
    {
        if (refresh || known < 1 || Time.RealNow - lastRead >= RefreshInterval)
        {
            known = TimeUtil.Now;
            lastRead = Time.RealNow;
        }
        return known;
    }
}
