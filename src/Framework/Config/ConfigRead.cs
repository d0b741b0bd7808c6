using System.Text;
using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>
/// Turns configuration tables into records. A table is named like its record class. Whatever is wrong with it is logged,
/// and the game goes on with the rows that could be read.
/// </summary>
public static class ConfigRead
{
    /// <summary>Finds a table by its name: in the configuration bundle, or wherever else tables come from.</summary>
    public static Func<string, TextAsset?>? Source { get; set; }

    /// <summary>Adds the rows of the table named after T. The first row with a key wins.</summary>
    public static void readConfig<TKey, T>(Dictionary<TKey, T> target) where TKey : notnull where T : BaseConfig
    {
        if (readConfig<T>() is { } rows)
            AddRows(target, rows);
    }

    /// <summary>Does so for every public field of an object that holds the rows of a table by their keys.</summary>
    public static void ReadInto(object tables)
    {
        var read = new Action<Dictionary<int, BaseConfig>>(readConfig).Method.GetGenericMethodDefinition();
        foreach (var field in tables.GetType().GetFields())
            if (field.FieldType is { IsGenericType: true, GenericTypeArguments: [_, var row] arguments } && row.IsSubclassOf(typeof(BaseConfig)))
                read.MakeGenericMethod(arguments).Invoke(null, [field.GetValue(tables)]);
    }

    /// <summary>Puts the rows in the place of those before.</summary>
    public static void ReloadConfig<TKey, T>(Dictionary<TKey, T> target) where TKey : notnull where T : BaseConfig
    {
        target.Clear();
        readConfig(target);
    }

    /// <summary>The rows of the table named after T; null when there is none.</summary>
    public static List<T>? readConfig<T>() => Find(typeof(T).Name) is { } table ? Rows<T>(table.Name, table.Bytes) : null;

    /// <summary>The single record named after T; null when there is none.</summary>
    public static T? readConfigV<T>() where T : class
    {
        if (Find(typeof(T).Name) is { } table)
            try
            {
                return TableReader.One<T>(table.Bytes);
            }
            catch (Exception error)
            {
                Report(table.Name, error);
            }
        return null;
    }

    /// <summary>
    /// The rows of the table named after T as they are written, by the value with which they begin: for a text in which every
    /// row ends with "^". Null when there is none.
    /// </summary>
    public static Dictionary<string, string>? readConfigB<T>()
    {
        if (Find(typeof(T).Name) is not { } table)
            return null;
        var rows = new Dictionary<string, string>();
        foreach (var row in Utility.Converter.GetStringFromBytes(table.Bytes).Split('^')[..^1].Where(static row => row.Trim() != ""))
        {
            var key = row.Split(':', 2) is [_, var values] ? values.Split(',')[0].Trim().Trim('"') : "";
            if (key == "")
                CLog.Error($"配置文件{table.Name} 中数据[{row}]不合法");
            else if (!rows.TryAdd(key, row))
                CLog.Error($"表[{table.Name}]中有相同键({key})");
        }
        return rows;
    }

    /// <summary>
    /// Adds what another table has and this one lacks. Its rows have the same fields in the same order, whatever they are called,
    /// and begin with the key.
    /// </summary>
    public static void CopyTableByFields<TKey, TTarget, TSource>(Dictionary<TKey, TTarget> target, Dictionary<TKey, TSource> source)
        where TKey : notnull where TTarget : BaseConfig, new() where TSource : BaseConfig
    {
        var (into, from) = (typeof(TTarget).GetFields(), typeof(TSource).GetFields());
        foreach (var row in source.Values)
        {
            var key = (TKey)from[0].GetValue(row)!;
            if (target.ContainsKey(key))
                continue;
            var copy = new TTarget();
            foreach (var (field, same) in into.Zip(from))
                field.SetValue(copy, same.GetValue(row));
            target.Add(key, copy);
        }
    }

    /// <summary>The rows of a table with a name of its own; null, without a word, when there is none.</summary>
    public static List<T>? or<T>(string assetName) => Source?.Invoke(assetName) is { } table ? Rows<T>(assetName, table.Bytes) : null;

    /// <summary>Puts the rows of another table of the same kind in the place of those before, unless it has none to read.</summary>
    public static void ReplaceConfig<TKey, T>(Dictionary<TKey, T> target, Bundle bundle) where TKey : notnull where T : BaseConfig
    {
        var name = typeof(T).Name;
        if (bundle.Load<TextAsset>(name) is not { } table)
            CLog.Warning("配置文件不存在" + name);
        else
            ReplaceConfig(target, table.Bytes);
    }

    /// <summary>The same for a table that did not come from a file.</summary>
    public static void ReplaceConfig<TKey, T>(Dictionary<TKey, T> target, byte[] json) where TKey : notnull where T : BaseConfig
    {
        if (Rows<T>(typeof(T).Name, json) is not { } rows)
            return;
        target.Clear();
        AddRows(target, rows);
    }

    /// <summary>Adds the rows of a table that did not come from a file.</summary>
    public static void LoadTableFromText<TKey, T>(Dictionary<TKey, T> target, string text) where TKey : notnull where T : BaseConfig
    {
        if (Rows<T>(typeof(T).Name, Encoding.UTF8.GetBytes(text)) is { } rows)
            AddRows(target, rows);
    }

    static TextAsset? Find(string name)
    {
        if (Source == null)
            CLog.Error("ResourcesInfo为NULL");
        var table = Source?.Invoke(name);
        if (table == null)
            CLog.Error("配置文件不存在" + name);
        return table;
    }

    static List<T>? Rows<T>(string name, byte[] json)
    {
        try
        {
            return TableReader.Rows<T>(json);
        }
        catch (Exception error)
        {
            Report(name, error);
            return null;
        }
    }

    /// <param name="table">What the log calls it, unless it is named after its rows.</param>
    internal static void AddRows<TKey, T>(Dictionary<TKey, T> target, List<T> rows, string? table = null) where TKey : notnull where T : BaseConfig
    {
        foreach (var row in rows)
            if (!target.TryAdd((TKey)row.UniqueID, row))
                CLog.Error($"表[{table ?? typeof(T).Name}]中有相同键({row.UniqueID})");
    }

    static void Report(string name, Exception error) => CLog.Error($"Table '{name}' cannot be read: {error.Message}");
}
