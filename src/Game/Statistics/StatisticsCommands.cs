namespace Zoqa.Statistics;

/// <summary>Developer commands that set a count, instead of waiting until it is reached.</summary>
static class StatisticsCommands
{
    [Command(CommandGroup.Time, "Say that something happened so often (key, times, of what)")]
    static void SetCount(int key = StatisticsEvent.AddUpLoginDays, long count = 7, int part = 0)
    {
        if (part == 0)
            GameStatisticsExpansion.SetEventCount(key, count);
        else
            GameStatisticsExpansion.SetEventCount(key, part, count);
    }
}
