namespace GameFrame;

/// <summary>Returns parts of a path without looking at the disk; null if the path has no such part.</summary>
public static class FilePathHelper
{
    /// <summary>File name of a path that contains a folder. For a file name alone, such as "level.json", it is null.</summary>
    public static string? GetFileName(string path) => StringTools.GetFirstMatch(path, @"(?<=[\\/])[^\\/]+$");

    /// <summary>Extension without its dot. The path must contain a folder.</summary>
    public static string? GetExName(string path) => StringTools.GetFirstMatch(path, @"(?<=[\\/][^\\/]+\.)[^\\/.]+$");

    /// <summary>File name without its extension: "level" for "data\level.json".</summary>
    public static string? GetTableName(string path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^\\.]+(?=\.)");

    /// <summary>Last folder of a path without a file: "city" for "data\city".</summary>
    public static string? GetPackName(string path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^\\.]+$");

    /// <summary>Path up to its first dot: "data/level" for "data/level.old.json".</summary>
    public static string RemoveExName(string path) => StringTools.GetFirstMatch(path, @"[^\.]+(?=\.)") ?? path;
}
