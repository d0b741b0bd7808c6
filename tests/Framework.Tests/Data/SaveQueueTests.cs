namespace Zoqa.Framework.Tests.Data;

public sealed class SaveQueueTests : SavedDataTest
{
    static string First => GamePath.MineGameDataPath + "First.txt";

    static string Second => GamePath.UserDataPath + "Second.txt";

    static string State => $"{FileManager.ReadFileText(First)} {FileManager.ReadFileText(Second)}";

    [Fact]
    public void What_a_killed_program_left_half_written_is_finished_by_the_next_start()
    {
        Save(1);
        var inTheWay = Directory.CreateDirectory(Second + ".new");
        Save(2);
        Assert.Equal("2 1", State);

        SaveQueue.Forget();
        inTheWay.Delete();
        Restart();

        Assert.Equal("2 2", State);
    }

    [Fact]
    public void What_cannot_be_written_together_is_not_written_in_part_but_by_the_next_save()
    {
        Save(1);
        var inTheWay = Directory.CreateDirectory(GamePath.RootPath + "together.json.new");
        Save(2);
        Assert.Equal("1 1", State);

        inTheWay.Delete();
        SaveQueue.Flush();

        Assert.Equal("2 2", State);
    }

    [Fact]
    public void A_frame_is_written_when_it_is_over()
    {
        SaveQueue.Add(First, "1"u8.ToArray());
        Assert.Equal(" ", State);

        SaveQueue.Add(Second, "1"u8.ToArray());
        SaveQueue.Release();

        Assert.True(SpinWait.SpinUntil(static () => SaveQueue.AllWaiting().Count == 0, 60_000));
        Assert.Equal("1 1", State);
    }

    [Fact]
    public void What_was_saved_on_another_system_is_found_by_its_usual_name()
    {
        Save(1);
        File.WriteAllText(GamePath.RootPath + "together.json", $$"""{"{{AppSetting.MineGameName}}\\First.txt":"Mg=="}""");
        Restart();

        Assert.Equal("2 1", State);
    }

    [Fact]
    public void A_save_from_a_stranger_writes_nothing_outside_the_players_folder()
    {
        Save(1);
        File.WriteAllText(GamePath.RootPath + "together.json", $$"""{"{{AppSetting.MineGameName}}/First.txt":"Mg==", "..\\../stranger.txt":"Mg=="}""");
        Restart();

        Assert.Equal("1 1", State);
        Assert.False(File.Exists(GamePath.RootPath + "../../stranger.txt"));
    }

    static void Save(int count)
    {
        foreach (var path in (string[])[First, Second])
            SaveQueue.Add(path, [(byte)('0' + count)]);
        SaveQueue.Flush();
    }
}
