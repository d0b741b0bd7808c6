using System.Text;

namespace GameFrame;

/// <summary>Records that a feature saves as a list of compact strings.</summary>
/// <param name="dataStr">The saved form; it is shared with the saved record, not copied.</param>
public abstract class StrDataParser<TKey, TData>(List<string> dataStr) where TKey : notnull
{
    public readonly Dictionary<TKey, TData> dataDir = [];
    public readonly List<TData> dataList = [];
    public readonly List<string> dataStr = dataStr;
    protected readonly StringBuilder stringBuilder = new();

    /// <summary>Builds the records from the strings.</summary>
    public abstract void ReadDataInfos();

    /// <summary>Writes the strings from the records.</summary>
    public abstract void SaveDataInfos();
}
