using System.Runtime.ExceptionServices;

namespace Zoqa.Engine.Tests;

public sealed class FileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zoqa").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Writing_is_tried_again_while_another_program_locks_the_file()
    {
        var path = Path.Combine(folder, "save");
        // Windows cannot replace a locked file. On other systems, the write only fails because the new file is locked too.
        var locked = ((string[])[path, path + ".new"])
            .Select(static name => new FileStream(name, FileMode.Create, FileAccess.ReadWrite, FileShare.None)).ToList();
        // Called when the first attempt has failed.
        void Unlock(object? sender, FirstChanceExceptionEventArgs e) => locked.ForEach(static file => file.Dispose());
        AppDomain.CurrentDomain.FirstChanceException += Unlock;
        try
        {
            AtomicFile.Write(path, [1]);
        }
        finally
        {
            AppDomain.CurrentDomain.FirstChanceException -= Unlock;
        }
        Assert.Equal([1], File.ReadAllBytes(path));
        Assert.Equal([path], Directory.GetFiles(folder));
    }

    [Fact]
    public void Setting_with_the_value_null_counts_as_missing()
    {
        // Settings are read only once per process, so no other test in this project may use them.
        var before = Platform.UserFolder;
        Platform.UserFolder = folder;
        File.WriteAllText(Path.Combine(folder, "prefs.json"), """{"WindowSize": null, "WindowState": "full"}""");

        Assert.Equal(("none", "full"), (Prefs.Get("WindowSize", "none"), Prefs.Get("WindowState")));
        Platform.UserFolder = before;
    }
}
