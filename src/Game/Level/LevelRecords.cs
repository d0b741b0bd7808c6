namespace Zoqa.Level;

/// <summary>What is saved level by level, under their numbers.</summary>
static class LevelRecords
{
    /// <summary>The texts of a level; new ones when it is played for the first time.</summary>
    public static List<string> Open(this Dictionary<string, List<string>> saved, int level)
    {
        if (ProcessControl.I.isCloseRestartOldLevel)
            saved.ForgetBefore(level);
        if (!saved.TryGetValue($"{level}", out var texts))
            saved.Add($"{level}", texts = []);
        return texts;
    }

    /// <summary>Nobody comes back to the cities that he has passed.</summary>
    static void ForgetBefore(this Dictionary<string, List<string>> saved, int level)
    {
        for (var passed = 1; passed < level; passed++)
            saved.Remove($"{passed}");
    }
}
