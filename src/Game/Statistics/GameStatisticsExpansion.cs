using System.Globalization;

namespace Zoqa.Statistics;

/// <summary>Counts what the player does, and answers with the counts: see <see cref="StatisticsEvent"/> for the keys.</summary>
public static class GameStatisticsExpansion
{
    static readonly Dictionary<int, string> keyTexts = [];

    static GameStatisticsControl Control => GameStatisticsControl.I;

    /// <summary>Lets a feature answer for a key that nobody has to count. The first one answers.</summary>
    public static void RegisteredValueFunc(int key, Func<object[], long> answer) => Control.ValueFuncs.TryAdd(key, answer);

    public static void AddEventCount(int key, long change) => Control.Open().AddCount(key, change);

    public static void AddEventCount(int key, int part, long change) => Control.Open().AddCount(key, part, change);

    public static void SetEventCount(int key, long value) => Control.Open().SetCount(key, value);

    public static void SetEventCount(int key, int part, long value) => Control.Open().SetCount(key, part, value);

    public static void ResetEventCount(int key) => SetEventCount(key, 0);

    public static long EventCount(int key) => Control.Manager.GetCount(key);

    public static long EventCount(int key, int part) => Control.Manager.GetCount(key, part);

    /// <summary>What the conditions of an activity compare.</summary>
    /// <param name="args">The part that is meant; none, or 0, for the key itself.</param>
    public static long GameValue(int key, params object[] args)
    {
        if (Control.ValueFuncs.TryGetValue(key, out var answer))
            return answer(args);
        if (args.Length == 0)
            return EventCount(key);
        if (args.Length == 1 && int.TryParse(args[0]?.ToString(), CultureInfo.InvariantCulture, out var part))
            return part == 0 ? EventCount(key) : EventCount(key, part);
        CLog.Error($"Statistics: key {key} does not know what '{string.Join(", ", args)}' is");
        return 0;
    }

    /// <summary>The message that tells of a key's changes on <see cref="CommonMsgDispatcher"/>.</summary>
    public static string MessageKey(int key)
    {
        if (!keyTexts.TryGetValue(key, out var text))
            keyTexts.Add(key, text = key.ToString(CultureInfo.InvariantCulture));
        return text;
    }
}
