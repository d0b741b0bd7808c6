/*
 * Checks that SaveQueue writes two files as one change, or completes the change at the next start.
 * Save queues the same digit for both files and State reads them back, so that "2 1" shows a pair
 * that is only half written. The tests interrupt a write with a directory in the place of a
 * temporary file, or write the journal together.json themselves.
 */
namespace Zoqa.Framework.Tests.Data;

public sealed class SaveQueueTests : SavedDataTest
{
    static string First => GamePath.MineGameDataPath + "First.txt";

    static string Second => GamePath.UserDataPath + "Second.txt";

    static string State => $"{FileManager.ReadFileText(First)} {FileManager.ReadFileText(Second)}";

    [Fact]
    public void Next_start_completes_an_interrupted_write()
    {
        Save(1);
        var inTheWay = Directory.CreateDirectory(Second + ".new");
        Save(2);
        Assert.Equal("2 1", State);

        // Drops what is still waiting in memory, so the 2 for the second file has to come from the
        // disk.
        SaveQueue.Discard();
        inTheWay.Delete();
        Restart();

        Assert.Equal("2 2", State);
    }

    [Fact]
    public void If_the_journal_cannot_be_written_no_file_changes()
    {
        Save(1);
        var inTheWay = Directory.CreateDirectory(GamePath.RootPath + "together.json.new");
        Save(2);
        Assert.Equal("1 1", State);

        inTheWay.Delete();
        // Nothing is added again: the content of the failed write must still be in the queue.
        SaveQueue.Flush();

        Assert.Equal("2 2", State);
    }

    [Fact]
    public void Changes_are_written_at_the_end_of_the_frame()
    {
        SaveQueue.Add(First, "1"u8.ToArray());
        // Both files are missing and read as empty texts, which leaves the space between them.
        Assert.Equal(" ", State);

        SaveQueue.Add(Second, "1"u8.ToArray());
        SaveQueue.EndFrame();

        // EndFrame may return before the files are written, so the test waits for the queue to
        // empty.
        Assert.True(SpinWait.SpinUntil(static () => SaveQueue.AllPendingContent().Count == 0, 60_000));
        Assert.Equal("1 1", State);
    }

    [Fact]
    public void Journal_from_another_operating_system_is_restored()
    {
        Save(1);
        // "Mg==" is 2 in Base64.
        File.WriteAllText(GamePath.RootPath + "together.json", $$"""{"{{AppSetting.MineGameName}}\\First.txt":"Mg=="}""");
        Restart();

        Assert.Equal("2 1", State);
    }

    [Fact]
    public void Journal_cannot_write_outside_the_players_folder()
    {
        Save(1);
        File.WriteAllText(
            GamePath.RootPath + "together.json",
            $$"""{"{{AppSetting.MineGameName}}/First.txt":"Mg==", "..\\../stranger.txt":"Mg=="}""");
        Restart();

        // The first entry alone would be valid, yet its file keeps the 1: one path outside the
        // folder rejects the whole journal.
        Assert.Equal("1 1", State);
        Assert.False(File.Exists(GamePath.RootPath + "../../stranger.txt"));
    }

    static void Save(int value)
    {
        foreach (var path in (string[])[First, Second])
            SaveQueue.Add(path, [(byte)('0' + value)]);
        SaveQueue.Flush();
    }
}
