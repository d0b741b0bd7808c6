using System.Text;

namespace GameFrame;

/// <summary>The records of a feature that are saved as a list of short texts.</summary>
/// <param name="dataStr">The texts. The list belongs to the saved data, and is not copied.</param>
public abstract class StrDataParser<TKey, TData>(List<string> dataStr) where TKey : notnull
{
    public readonly Dictionary<TKey, TData> dataDir = [];
    public readonly List<TData> dataList = [];
    public readonly List<string> dataStr = dataStr;
    protected readonly StringBuilder stringBuilder = new();

    /// <summary>Reads the records from the texts.</summary>
    public abstract void ReadDataInfos();

    /// <summary>Writes the records to the texts.</summary>
    public abstract void SaveDataInfos();
}
