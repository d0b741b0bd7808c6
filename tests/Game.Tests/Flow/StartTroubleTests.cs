/*
 * Runs the game with save files that are damaged, missing or make the start fail, and checks what
 * the player is asked and which data the answer leads to. PlayTo leaves the files of one finished
 * session, the test then spoils some of them, and Open starts the game again. The tests recognise
 * the question by buttons whose names start with "trouble", and tell the data apart by the grade.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Tests.Flow;

public sealed class StartTroubleTests : GameRun
{
    static string Backup => GamePath.RootPath + "kept.json";

    static string FileOf(string key) => $"{GamePath.MineGameDataPath}{key}.txt";

    static int Grade => CharacterInfoControl.I.ChaGrade;

    /// <summary>
    /// Searched anew at each access, so that RunUntil can poll it. The question has three buttons
    /// if there is a backup and two if there is none.
    /// </summary>
    static string[] Choices => [.. World.Current.Roots.SelectMany(static root => root.GetComponentsInChildren<Button>())
        .Select(static button => button.GameObject.Name).Where(static name => name.StartsWith("trouble", StringComparison.Ordinal))];

    [Theory]
    [InlineData("troubleOlder", 4)]
    [InlineData("troubleAnew", 1)]
    public void Failed_start_offers_the_backup_or_a_new_game(string choice, int grade)
    {
        // Two sessions are needed, because the backup is one session behind: it brings back grade
        // 4, although the last session reached 5.
        PlayTo(4);
        PlayTo(5);
        // Unlike Damage, this writes well-formed JSON, with a null entry that makes the start
        // fail.
        EncryptedFileStore.WriteSaveFile("LevelManager", """{"milkTeaInfoDic":{"1":null}}""", true);
        var saved = File.ReadAllBytes(FileOf("CharacterInfoManager"));

        Open();
        RunUntil(static () => Choices.Length == 3);
        // While the question is open, the other save files must stay as they were, byte for byte.
        Assert.Equal(saved, File.ReadAllBytes(FileOf("CharacterInfoManager")));
        Tap(choice);
        // A new game takes a second tap on the same button. Tap throws if the button has gone
        // after the first.
        if (choice == "troubleAnew")
            Tap(choice);

        RunUntil(static () => GameStartEntry.IsComplete);
        Assert.Equal((grade, 0), (Grade, Choices.Length));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Player_is_told_of_damaged_files(bool hasBackup)
    {
        PlayTo(4);
        if (!hasBackup)
            Damage(Backup);
        Damage(FileOf("ItemManager"));

        Open();
        RunUntil(static () => Choices.Length > 0);
        Assert.Equal((4, hasBackup ? 3 : 2), (Grade, Choices.Length));
        var message = GameObject.Find("troubleMessage")!.GetComponent<Text>()!.Value;
        Assert.Equal(hasBackup, message.EndsWith(GameFrameLang.Get("StartTrouble_orBack"), StringComparison.Ordinal));
        Tap("troubleGoOn");
        RunFrame();

        Assert.Empty(Choices);
        // The backup is kept in a folder of its own, because the next starts replace it.
        Assert.Equal(hasBackup ? 1 : 0, Directory.GetDirectories(Platform.UserFolder, "LocalFile.kept-*").Length);
    }

    /// <summary>At the next start, the game has already replaced the damaged or missing file, but must still ask.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Question_returns_until_the_player_has_decided(bool isMissing)
    {
        PlayTo(4);
        PlayTo(5);
        if (isMissing)
            SaveFile.Delete(FileOf("CharacterInfoManager"));
        else
            Damage(FileOf("CharacterInfoManager"));

        // Quits twice without an answer. The third start must still ask, and the backup must still
        // have grade 4.
        for (var start = 0; start < 2; start++)
        {
            Open();
            RunUntil(static () => Choices.Length > 0);
            Platform.Quitting.Raise();
            Close();
        }
        Open();
        RunUntil(static () => Choices.Length > 0);
        Tap("troubleOlder");
        RunUntil(static () => Choices.Length == 0 && GameStartEntry.IsComplete);
        Assert.Equal(4, Grade);
    }

    /// <summary>
    /// The damaged file and the newest backup were written in the same session, so a failing disk may have damaged both.
    /// </summary>
    [Fact]
    public void Older_backup_is_used_if_the_newest_is_damaged()
    {
        // Three sessions, so that passing over the newest backup gives grade 4 and not 5.
        PlayTo(4);
        PlayTo(5);
        PlayTo(6);
        Damage(FileOf("CharacterInfoManager"));
        File.WriteAllBytes(Backup, new byte[1000]);

        Open();
        RunUntil(static () => Choices.Length > 0);
        Tap("troubleOlder");
        RunUntil(static () => Choices.Length == 0 && GameStartEntry.IsComplete);
        Assert.Equal(4, Grade);
    }

    [Fact]
    public void All_choices_are_offered_after_another_question()
    {
        PlayTo(4);
        Damage(FileOf("ItemManager"));
        Open();
        RunFrame();
        // This question appears before the one about the damaged file. Answering it must not take
        // choices away from the other.
        _ = StartTrouble.Ask("StartTrouble_question", "Which shop?", "StartTrouble_goOn", "StartTrouble_back");
        Tap("troubleGoOn");

        RunUntil(static () => Choices.Length > 0);
        Assert.Equal(3, Choices.Length);
    }

    [Fact]
    public void Current_data_stays_if_the_backup_cannot_be_restored()
    {
        PlayTo(4);
        // A file in this place makes Restore fail with an IOException. Without TrimEnd, a slash at
        // the end of the path would put it inside the folder.
        File.WriteAllText(GamePath.RootPath.TrimEnd('/') + ".next", "in the way");

        Assert.ThrowsAny<IOException>(SavedFiles.Restore);

        Open();
        RunUntil(static () => GameStartEntry.IsComplete);
        Assert.Equal(4, Grade);
    }

    /// <summary>Plays up to a grade and quits the game.</summary>
    void PlayTo(int grade)
    {
        Open();
        RunUntil(static () => GameStartEntry.IsComplete);
        RunFrame();
        while (Grade < grade)
            CharacterInfoControl.I.UpGrade(1000);
        Close();
    }

    static void Damage(string path)
    {
        // The ".old" copy is overwritten or created too, so that it cannot stand in for the
        // damaged file.
        foreach (var copy in (string[])["", ".old"])
            File.WriteAllBytes(path + copy, [1, 2, 3, 4, 5, 6, 7, 8]);
    }

    static void Tap(string button) => GameObject.Find(button)!.GetComponent<Button>()!.Click();
}
