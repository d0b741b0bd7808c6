namespace GameFrame;

/// <summary>Parts of a path as texts, without a look at the disk; null when the path has no such part.</summary>
public static class FilePathHelper
{
    public static string? GetFileName(string path) => StringTools.GetFirstMatch(path, @"(?<=[\\/])[^\\/]+$");

    public static string? GetExName(string path) => StringTools.GetFirstMatch(path, @"(?<=[\\/][^\\/]+\.)[^\\/.]+$");

    /// <summary>"level" of "data\level.json".</summary>
    public static string? GetTableName(string path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^\\.]+(?=\.)");

    /// <summary>The last folder of a path that ends in one: "city" of "data\city".</summary>
    public static string? GetPackName(string path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^\\.]+$");

    public static string RemoveExName(string path) => StringTools.GetFirstMatch(path, @"[^\.]+(?=\.)") ?? path;
}
