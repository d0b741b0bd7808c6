using System.Reflection;
using GameFrame;
using Zoqa.Statistics;

namespace Zoqa.Play;

/// <summary>Finds what a frame has changed in the player's records without saving it: who loses his game now has lost that too.</summary>
public sealed class ForgottenSaves
{
    const int WordsAround = 60;

    /// <summary>Reading all records takes longer than many a frame.</summary>
    const int FramesForALook = 5;

    readonly Dictionary<DataManagerBase, string> records = [];
    int frames;

    /// <summary>To be asked after every frame. Null, or the record as it was and as it is where they differ.</summary>
    public string? Find()
    {
        if (++frames % FramesForALook != 0 || !GameStartEntry.IsComplete || DataManagerPool.SaveDisabled)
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
        var start = Math.Max(0, text.AsSpan().CommonPrefixLength(other) - WordsAround / 2);
        return text.Substring(start, Math.Min(WordsAround, text.Length - start));
    }
}
