using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Tests.Flow;

public sealed class StartTroubleTests : GameRun
{
    static string Kept => GamePath.RootPath + "kept.json";

    static string FileOf(string key) => $"{GamePath.MineGameDataPath}{key}.txt";

    static int Grade => CharacterInfoControl.I.ChaGrade;

    static string[] Choices => [.. World.Current.Roots.SelectMany(static root => root.GetComponentsInChildren<Button>())
        .Select(static button => button.GameObject.Name).Where(static name => name.StartsWith("trouble", StringComparison.Ordinal))];

    [Theory]
    [InlineData("troubleOlder", 4)]
    [InlineData("troubleAnew", 1)]
    public void A_start_that_fails_says_so_changes_nothing_and_offers_a_way_on(string choice, int grade)
    {
        PlayTo(4);
        PlayTo(5);
        EncryptedFileStore.WriteSaveFile("LevelManager", """{"milkTeaInfoDic":{"1":null}}""", true);
        var saved = File.ReadAllBytes(FileOf("CharacterInfoManager"));

        Open();
        Frames(static () => Choices.Length == 3);
        Assert.Equal(saved, File.ReadAllBytes(FileOf("CharacterInfoManager")));
        Tap(choice);
        if (choice == "troubleAnew")
            Tap(choice);

        Frames(static () => GameStartEntry.IsComplete);
        Assert.Equal((grade, 0), (Grade, Choices.Length));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_damaged_is_told_before_the_player_goes_on(bool hasOlder)
    {
        PlayTo(4);
        if (!hasOlder)
            Damage(Kept);
        Damage(FileOf("ItemManager"));

        Open();
        Frames(static () => Choices.Length > 0);
        Assert.Equal((4, hasOlder ? 3 : 2), (Grade, Choices.Length));
        Assert.Equal(hasOlder, GameObject.Find("troubleMessage")!.GetComponent<Text>()!.Value.EndsWith(GameFrameLang.Get("StartTrouble_orBack"), StringComparison.Ordinal));
        Tap("troubleGoOn");
        Frame();

        Assert.Empty(Choices);
    }

    /// <summary>By then the game has written over what was damaged.</summary>
    [Fact]
    public void Whoever_closes_the_game_before_he_has_decided_is_asked_again()
    {
        PlayTo(4);
        PlayTo(5);
        Damage(FileOf("CharacterInfoManager"));

        for (var start = 0; start < 2; start++)
        {
            Open();
            Frames(static () => Choices.Length > 0);
            Platform.Quitting.Raise();
            Close();
        }
        Open();
        Frames(static () => Choices.Length > 0);
        Tap("troubleOlder");
        Frames(static () => Choices.Length == 0 && GameStartEntry.IsComplete);
        Assert.Equal(4, Grade);
    }

    /// <summary>Both were written at the same start, perhaps the last one of the disk.</summary>
    [Fact]
    public void When_the_copy_of_the_last_visit_is_damaged_too_the_one_before_takes_its_place()
    {
        PlayTo(4);
        PlayTo(5);
        PlayTo(6);
        Damage(FileOf("CharacterInfoManager"));
        File.WriteAllBytes(Kept, new byte[1000]);

        Open();
        Frames(static () => Choices.Length > 0);
        Tap("troubleOlder");
        Frames(static () => Choices.Length == 0 && GameStartEntry.IsComplete);
        Assert.Equal(4, Grade);
    }

    [Fact]
    public void Another_question_before_takes_no_choice_away()
    {
        PlayTo(4);
        Damage(FileOf("ItemManager"));
        Open();
        Frame();
        _ = StartTrouble.Ask("StartTrouble_question", "Which shop?", "StartTrouble_goOn", "StartTrouble_back");
        Tap("troubleGoOn");

        Frames(static () => Choices.Length > 0);
        Assert.Equal(3, Choices.Length);
    }

    [Fact]
    public void Where_the_last_visit_cannot_be_written_the_player_keeps_what_he_has()
    {
        PlayTo(4);
        File.WriteAllText(GamePath.RootPath.TrimEnd('/') + ".next", "in the way");

        Assert.ThrowsAny<IOException>(SavedFiles.GoBack);

        Open();
        Frames(static () => GameStartEntry.IsComplete);
        Assert.Equal(4, Grade);
    }

    /// <summary>The player has come to a grade, and quits.</summary>
    void PlayTo(int grade)
    {
        Open();
        Frames(static () => GameStartEntry.IsComplete);
        Frame();
        while (Grade < grade)
            CharacterInfoControl.I.UpGrade(1000);
        Close();
    }

    static void Damage(string path)
    {
        foreach (var copy in (string[])["", ".old"])
            File.WriteAllBytes(path + copy, [1, 2, 3, 4, 5, 6, 7, 8]);
    }

    static void Tap(string button) => GameObject.Find(button)!.GetComponent<Button>()!.Click();
}
