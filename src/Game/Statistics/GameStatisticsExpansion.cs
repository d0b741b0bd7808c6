using System.Globalization;

namespace Zoqa.Statistics;

/// <summary>Counts what the player does, and returns the counts. <see cref="StatisticsEvent"/> lists the keys.</summary>
public static class GameStatisticsExpansion
{
    static readonly Dictionary<int, string> keyTexts = [];

    static GameStatisticsControl Control => GameStatisticsControl.I;

    /// <summary>
    /// Lets a feature calculate the value of a key, so that it need not be counted. Only the first function for a key is used.
    /// </summary>
    public static void RegisteredValueFunc(int key, Func<object[], long> answer) => Control.ValueFuncs.TryAdd(key, answer);

    public static void AddEventCount(int key, long change) => Control.OpenForChange().AddCount(key, change);

    public static void AddEventCount(int key, int part, long change) => Control.OpenForChange().AddCount(key, part, change);

    public static void SetEventCount(int key, long value) => Control.OpenForChange().SetCount(key, value);

    public static void SetEventCount(int key, int part, long value) => Control.OpenForChange().SetCount(key, part, value);

    public static void ResetEventCount(int key) => SetEventCount(key, 0);

    public static long EventCount(int key) => Control.Manager.GetCount(key);

    public static long EventCount(int key, int part) => Control.Manager.GetCount(key, part);

    /// <summary>The value of a key, as in the conditions of activities.</summary>
    /// <param name="args">
    /// The id of an item, store, product or activity to get its own value; empty or 0 for the value of the key itself.
    /// </param>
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

    /// <summary>Name of the message that <see cref="CommonMsgDispatcher"/> sends when the value of a key has changed.</summary>
    public static string MessageKey(int key)
    {
        if (!keyTexts.TryGetValue(key, out var text))
            keyTexts.Add(key, text = key.ToString(CultureInfo.InvariantCulture));
        return text;
    }
}
