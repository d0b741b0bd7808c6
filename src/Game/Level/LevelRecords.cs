namespace Zoqa.Level;

/// <summary>What is saved level by level, under their numbers.</summary>
static class LevelRecords
{
    /// <summary>The texts of a level; new ones when it is played for the first time.</summary>
    public static List<string> Open(this Dictionary<string, List<string>> saved, int level)
    {
        saved.ForgetBefore(level);
        if (!saved.TryGetValue($"{level}", out var texts))
            saved.Add($"{level}", texts = []);
        return texts;
    }

    /// <summary>Who visits a city again that he has passed begins there anew.</summary>
    public static void ForgetBefore<T>(this Dictionary<string, T> saved, int level)
    {
        for (var passed = 1; passed < level; passed++)
            saved.Remove($"{passed}");
    }
}
