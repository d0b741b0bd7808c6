using System.Text;

namespace GameFrame;

/// <summary>The records of a feature that are saved as a list of short texts.</summary>
/// <param name="dataStr">The texts. The list belongs to the saved data, and is not copied.</param>
public abstract class StrDataParser<TKey, TData>(List<string> dataStr) where TKey : notnull
{
    /// <summary>The records by key, if the parser needs them.</summary>
    public readonly Dictionary<TKey, TData> dataDir = [];

    /// <summary>The records in the order of their texts.</summary>
    public readonly List<TData> dataList = [];

    public readonly List<string> dataStr = dataStr;
    protected readonly StringBuilder stringBuilder = new();

    /// <summary>Reads the records from the texts.</summary>
    public abstract void ReadDataInfos();

    /// <summary>Writes the records to the texts.</summary>
    public abstract void SaveDataInfos();
}
