using System.Runtime.ExceptionServices;

namespace Zoqa.Engine.Tests;

public sealed class FileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zoqa").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void What_another_program_holds_for_a_moment_is_written_all_the_same()
    {
        var path = Path.Combine(folder, "save");
        // Windows minds who holds the old file, the others only who holds the new one.
        var held = ((string[])[path, path + ".new"]).Select(static name => new FileStream(name, FileMode.Create, FileAccess.ReadWrite, FileShare.None)).ToList();
        // The first attempt has failed.
        void Release(object? sender, FirstChanceExceptionEventArgs e) => held.ForEach(static file => file.Dispose());
        AppDomain.CurrentDomain.FirstChanceException += Release;
        try
        {
            AtomicFile.Write(path, [1]);
        }
        finally
        {
            AppDomain.CurrentDomain.FirstChanceException -= Release;
        }
        Assert.Equal([1], File.ReadAllBytes(path));
        Assert.Equal([path], Directory.GetFiles(folder));
    }

    [Fact]
    public void A_setting_without_a_value_counts_as_missing()
    {
        // They are read once in a run, and no other test here asks for any.
        var before = Platform.UserFolder;
        Platform.UserFolder = folder;
        File.WriteAllText(Path.Combine(folder, "prefs.json"), """{"WindowSize": null, "WindowState": "full"}""");

        Assert.Equal(("none", "full"), (Prefs.Get("WindowSize", "none"), Prefs.Get("WindowState")));
        Platform.UserFolder = before;
    }
}
