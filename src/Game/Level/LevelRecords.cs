namespace Zoqa.Level;

/// <summary>Access to texts that are saved separately for each city.</summary>
static class LevelRecords
{
    /// <summary>Returns the texts of a city, or a new list if the player visits it for the first time.</summary>
    public static List<string> Open(this Dictionary<string, List<string>> saved, int level)
    {
        if (ProcessControl.I.isCloseRestartOldLevel)
            saved.ForgetBefore(level);
        if (!saved.TryGetValue($"{level}", out var texts))
            saved.Add($"{level}", texts = []);
        return texts;
    }

    /// <summary>Removes the texts of all earlier cities, because the player cannot return there.</summary>
    static void ForgetBefore(this Dictionary<string, List<string>> saved, int level)
    {
        for (var passed = 1; passed < level; passed++)
            saved.Remove($"{passed}");
    }
}
