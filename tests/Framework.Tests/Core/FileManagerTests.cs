/*
 * Tests saving, reading, listing and deleting files in a temporary folder that is made for each
 * test and deleted afterwards. Expected paths are built from that root and compared as text.
 * Failures show up as return values, and a failed save is also reported through a static event.
 */
namespace Zoqa.Framework.Tests.Core;

public sealed class FileManagerTests : IDisposable
{
    /// <summary>
    /// Converted to the path format of the library, because the paths it returns are compared with
    /// ones built from this root.
    /// </summary>
    readonly string root = StringTools.ChangePathFormat(Directory.CreateTempSubdirectory("zoqa").FullName);

    public void Dispose() => Directory.Delete(root, true);

    [Fact]
    public void Saving_creates_folders_and_replaces_the_file()
    {
        var path = root + "/a/b/save.txt";

        Assert.True(FileManager.SaveFile(path, "old and long"));
        // The second text is shorter, so leftovers of the first would show if the file were only
        // written over.
        Assert.True(FileManager.SaveFile(path, "新"));

        Assert.Equal("新", FileManager.ReadFileText(path));
        // The character takes three bytes in UTF-8, so this also shows that no byte order mark is
        // written.
        Assert.Equal(3, FileManager.GetFileSize(path));
        Assert.Equal([path], FileManager.GetAllFiles(root)!);
    }

    [Fact]
    public void A_failed_save_is_reported_and_keeps_the_old_file()
    {
        var path = root + "/save.txt";
        FileManager.SaveFile(path, "old");
        // A folder at this name blocks the new content, which is written there before it replaces
        // the old file.
        Directory.CreateDirectory(path + ".new");
        List<int> reported = [];
        void Keep(int code, string message) => reported.Add(code);
        ClientError.Reported += Keep;

        var saved = FileManager.SaveFile(path, "new");
        // Unsubscribes before the assertions, so that a failing one can't leave the handler on the
        // static event.
        ClientError.Reported -= Keep;

        Assert.False(saved);
        Assert.Equal([ClientError.UnsavedFile], reported);
        Assert.Equal("old", FileManager.ReadFileText(path));
    }

    [Fact]
    public void Missing_files_are_read_as_null_or_empty()
    {
        Assert.Null(FileManager.ReadFileBytes(root + "/none"));
        Assert.Equal("", FileManager.ReadFileText(root + "/none"));
        Assert.Null(FileManager.GetAllFiles(root + "/none"));
        Assert.Empty(FileManager.GetSubFiles(root + "/none"));
    }

    [Fact]
    public void File_lists_are_filtered_by_extension_ignoring_case()
    {
        foreach (var name in (string[])["b.json", "a.TXT", "in/c.json", "in/d.png"])
            FileManager.SaveFile($"{root}/{name}", "");

        Assert.Equal(["b.json", "in/c.json"], Names(FileManager.GetAllFiles(root, ".JSON")!));
        Assert.Equal(["a.TXT", "in/d.png"], Names(FileManager.GetAllFilesExcept(root, ".json")));
        Assert.Equal(["a.TXT", "in/d.png"], Names(FileManager.GetAllFilesIncludeList(root, [".txt", ".png"])));
        // Lists only files directly in the folder, so the two under "in" are missing.
        Assert.Equal(["a.TXT", "b.json"], Names(FileManager.GetSubFiles(root)).Order());
    }

    [Fact]
    public void RemoveEmptyDirectory_keeps_folders_with_files()
    {
        Directory.CreateDirectory(root + "/empty/inner");
        FileManager.SaveFile(root + "/full/inner/file", "");

        // The result is false because a file remains below the root, though the empty folders are
        // still removed.
        Assert.False(FileManager.RemoveEmptyDirectory(root));

        Assert.Equal([root + "/full"], FileManager.GetSubFolders(root)!);
        Assert.True(FileManager.DeletDir(root));
        // Listing the root would throw if it were gone, so only its contents may be deleted.
        Assert.Empty(Directory.EnumerateFileSystemEntries(root));
    }

    IEnumerable<string> Names(List<string> paths) => paths.Select(path => path[(root.Length + 1)..]);
}
