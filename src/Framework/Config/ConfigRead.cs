using System.Text;
using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>
/// Reads configuration tables into records. Each table has the name of its record class. Errors are logged; a table that cannot
/// be read is treated as missing.
/// </summary>
public static class ConfigRead
{
    /// <summary>Function that finds a table by its name; null until the configuration is available.</summary>
    public static Func<string, TextAsset?>? Source { get; set; }

    /// <summary>Adds the rows of the table named after T. If several rows have the same key, the first one is used.</summary>
    public static void readConfig<TKey, T>(Dictionary<TKey, T> target) where TKey : notnull where T : BaseConfig
    {
        if (readConfig<T>() is { } rows)
            AddRows(target, rows);
    }

    /// <summary>Fills every public field of an object that is a dictionary of table rows.</summary>
    public static void ReadInto(object tables)
    {
        var read = new Action<Dictionary<int, BaseConfig>>(readConfig).Method.GetGenericMethodDefinition();
        foreach (var field in tables.GetType().GetFields())
        {
            var typeArguments = field.FieldType.GenericTypeArguments;
            if (typeArguments is [_, var row] && row.IsSubclassOf(typeof(BaseConfig)))
                read.MakeGenericMethod(typeArguments).Invoke(null, [field.GetValue(tables)]);
        }
    }

    /// <summary>Replaces all rows with those of the table named after T.</summary>
    public static void ReloadConfig<TKey, T>(Dictionary<TKey, T> target) where TKey : notnull where T : BaseConfig
    {
        target.Clear();
        readConfig(target);
    }

    /// <summary>Returns the rows of the table named after T, or null if there is none.</summary>
    public static List<T>? readConfig<T>() => Find(typeof(T).Name) is { } table ? Rows<T>(table.Name, table.Bytes) : null;

    /// <summary>Returns the only record of the table named after T, or null if there is none.</summary>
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
    /// Returns the rows of the table named after T as text, by the first value of each row. The table has to be a text in which
    /// every row ends with "^". Returns null if there is none.
    /// </summary>
    public static Dictionary<string, string>? readConfigB<T>()
    {
        if (Find(typeof(T).Name) is not { } table)
            return null;
        var rows = new Dictionary<string, string>();
        var texts = Utility.Converter.GetStringFromBytes(table.Bytes).Split('^')[..^1];
        foreach (var row in texts.Where(static text => text.Trim() != ""))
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
    /// Adds the rows of another table whose keys are missing here. Both record classes need the same fields in the same order,
    /// beginning with the key; the names of the fields may differ.
    /// </summary>
    public static void CopyTableByFields<TKey, TTarget, TSource>(Dictionary<TKey, TTarget> target, Dictionary<TKey, TSource> source)
        where TKey : notnull where TTarget : BaseConfig, new() where TSource : BaseConfig
    {
        var targetFields = typeof(TTarget).GetFields();
        var sourceFields = typeof(TSource).GetFields();
        foreach (var row in source.Values)
        {
            var key = (TKey)sourceFields[0].GetValue(row)!;
            if (target.ContainsKey(key))
                continue;
            var copy = new TTarget();
            foreach (var (targetField, sourceField) in targetFields.Zip(sourceFields))
                targetField.SetValue(copy, sourceField.GetValue(row));
            target.Add(key, copy);
        }
    }

    /// <summary>Returns the rows of a table by its name. If there is none, returns null without logging an error.</summary>
    public static List<T>? or<T>(string assetName) => Source?.Invoke(assetName) is { } table ? Rows<T>(assetName, table.Bytes) : null;

    /// <summary>Replaces all rows with those of the table in another bundle. If that cannot be read, the old rows stay.</summary>
    public static void ReplaceConfig<TKey, T>(Dictionary<TKey, T> target, Bundle bundle) where TKey : notnull where T : BaseConfig
    {
        var name = typeof(T).Name;
        if (bundle.Load<TextAsset>(name) is not { } table)
            CLog.Warning("配置文件不存在" + name);
        else
            ReplaceConfig(target, table.Bytes);
    }

    /// <summary>Replaces all rows with those of a table in JSON. If that cannot be read, the old rows stay.</summary>
    public static void ReplaceConfig<TKey, T>(Dictionary<TKey, T> target, byte[] json) where TKey : notnull where T : BaseConfig
    {
        if (Rows<T>(typeof(T).Name, json) is not { } rows)
            return;
        target.Clear();
        AddRows(target, rows);
    }

    /// <summary>Adds the rows of a table in JSON.</summary>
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

    /// <param name="table">Name of the table in the log, if it is not named after T.</param>
    internal static void AddRows<TKey, T>(Dictionary<TKey, T> target, List<T> rows, string? table = null)
        where TKey : notnull where T : BaseConfig
    {
        foreach (var row in rows)
            if (!target.TryAdd((TKey)row.UniqueID, row))
                CLog.Error($"表[{table ?? typeof(T).Name}]中有相同键({row.UniqueID})");
    }

    static void Report(string name, Exception error) => CLog.Error($"Table '{name}' cannot be read: {error.Message}");
}
