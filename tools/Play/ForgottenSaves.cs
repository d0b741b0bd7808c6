using System.Reflection;
using GameFrame;
using Zoqa.Statistics;

namespace Zoqa.Play;

/// <summary>Finds changes of the player's records that the game has not saved, and that would be lost in a crash.</summary>
public sealed class ForgottenSaves
{
    const int ExcerptLength = 60;

    /// <summary>Number of frames from one check to the next. Checking takes longer than most frames.</summary>
    const int FramesPerCheck = 5;

    readonly Dictionary<DataManagerBase, string> records = [];
    int frames;

    /// <summary>Checks the records. Call it after every frame.</summary>
    /// <returns>Null, or which record has changed without being saved, with the difference.</returns>
    public string? Find()
    {
        if (++frames % FramesPerCheck != 0 || !GameStartEntry.IsComplete || DataManagerPool.SaveDisabled)
            return null;
        string? found = null;
        foreach (var (type, manager) in DataManagerPool.Instance.GetAllModels())
        {
            // Statistics are saved every few seconds.
            if (manager.IsChanged || manager is GameStatisticsManager)
                continue;
            var now = Json.ToJson(type.GetField("data")!.GetValue(manager));
            if (records.TryGetValue(manager, out var before) && before != now && !IsSaved(manager, now))
                found = $"{type.Name} has changed without being saved: {Difference(before, now)} became {Difference(now, before)}";
            records[manager] = now;
        }
        return found;
    }

    static bool IsSaved(DataManagerBase manager, string record)
    {
        var saved = EncryptedFileStore.ReadSaveFile(manager.DataKey, manager.GetType().GetCustomAttribute<ModelRegister>()!.AutoSyn);
        return ZipHelper.GZipDecompressString(saved).EndsWith(record[1..], StringComparison.Ordinal);
    }

    static string Difference(string text, string other)
    {
        var start = Math.Max(0, text.AsSpan().CommonPrefixLength(other) - ExcerptLength / 2);
        return text.Substring(start, Math.Min(ExcerptLength, text.Length - start));
    }
}
