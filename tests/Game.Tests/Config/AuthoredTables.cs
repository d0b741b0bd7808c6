/*
 * Finds the content folder above the test binaries and fills the shared ConfigMgr singleton from
 * its JSON tables, so tests that call Load work on one instance.
 */
using Zoqa.Engine.Assets;

namespace Zoqa.Tests.Config;

/// <summary>The tables from the source tree.</summary>
static class AuthoredTables
{
    public static string Content { get; } = Find();

    /// <summary>Reads all tables, unless another test has already done so.</summary>
    public static ConfigMgr Load()
    {
        // A table without a file yields null instead of an exception. Source must be set before
        // Initialize runs.
        ConfigRead.Source = name => File.Exists(FileOf(name)) ? new TextAsset(name, File.ReadAllBytes(FileOf(name))) : null;
        ConfigMgr.Instance.Initialize();
        return ConfigMgr.Instance;
    }

    static string FileOf(string table) => $"{Content}/tables/{table}.json";

    static string Find()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        // Climbs one parent at a time, so the tests need no fixed build output depth.
        while (!Directory.Exists(Path.Combine(folder!.FullName, "content", "tables")))
            folder = folder.Parent;
        return Path.Combine(folder.FullName, "content");
    }
}
