namespace GameFrame;

public static class TimeUtil
{
    /// <summary>Whether two timestamps in milliseconds fall on the same calendar day.</summary>
    public static bool IsSameDay(long msA, long msB) => TimeHelper.ToDateTime(msA).Date == TimeHelper.ToDateTime(msB).Date;

    public static string GetMMSSBySeconds(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";
}
