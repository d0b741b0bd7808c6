/*
 * Runs the complete game against the local server, with one user folder for each computer. The
 * constructor writes the server's address and the account into both folders, and Begin selects a
 * folder, opens the game and waits for login and mail. A test closes the game before it begins on
 * the other folder, so what it finds there has come through the server. Dispose closes the game
 * before it removes the folders and the server.
 */
using Zoqa.Developer;
using Zoqa.Engine;
using Zoqa.Letters;
using Zoqa.MainMenu;
using Zoqa.Rooftop;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Net;

/// <summary>Runs the real game with a server, on two computers.</summary>
public sealed class WholeGameTests : GameRun
{
    /// <summary>
    /// The Chinese characters check that the name survives the escaping in the mail header.
    /// </summary>
    const string Account = "the same 玩家";

    readonly TestServer server = new();
    readonly string home, work;

    public WholeGameTests()
    {
        (home, work) = (Platform.UserFolder, Directory.CreateTempSubdirectory("zoqa").FullName);
        var services = $$"""{"host": "{{server.Host}}", "account": "{{Account}}", "log": "{{server.Host}}"}""";
        foreach (var folder in (string[])[home, work])
            File.WriteAllText(Path.Combine(folder, "services.json"), services);
        // The mailbox has its own name, made of the account and a suffix. Begin waits for this
        // letter.
        server.SendLetter(Account + "_shop", 1_000_000, "News");
        // The game's clock can differ from the real one. The server gets the same difference, so
        // both agree on the time.
        server.Ahead = Platform.UtcNow - DateTime.UtcNow;
    }

    public override void Dispose()
    {
        // The game must stop before its folder is deleted. The base class then gets back the
        // folder that it started with.
        Close();
        Platform.UserFolder = home;
        Directory.Delete(work, true);
        File.Delete(Path.Combine(home, "services.json"));
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Shop_and_letters_follow_the_player_to_another_computer()
    {
        Begin(home);
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, 77);
        CharacterInfoControl.I.UpGrade(1000);
        var roof = DataManagerPool.Instance.GetModel<StackActivityDataManager>()!;
        roof.Save(ref roof.data.historyHighRecord, 400);
        var (coins, grade, cards) = (Coins, CharacterInfoControl.I.ChaGrade, Cards);
        var letter = EmailControl.I.Letters.Find(static letter => letter.title == "News")!;
        EmailControl.I.SetEmailReadState(letter);
        // The letter's state must reach the server before the game closes, as the second computer
        // reads it from there.
        WaitFor(() => server.Requests.Contains("/mini-mail/mail/state"));
        CheckLog();
        Close();

        Begin(work);
        // The score has to arrive first, or the question about the ranking below would find no
        // place.
        WaitFor(() => server.Requests.Contains("/mini-toplist/knock"));
        Assert.Equal((coins, grade), (Coins, CharacterInfoControl.I.ChaGrade));
        Assert.Equal(cards, Cards);
        Assert.Equal(1, EmailControl.I.Letters.Find(static letter => letter.title == "News")!.state);

        Assert.Equal(("1", 1), AskRanking());
        FindFriends();
        // After a refusal, the ranking must show a dash and no towers instead of failing.
        server.FaultOf = static _ => Fault.Refusing;
        Assert.Equal(("-", 0), AskRanking());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Player_is_told_of_a_newer_version_once_a_day()
    {
        server.Files[TestServer.VersionFolder + "AppVersionInfo.txt"] =
            """{"AppVersion":"99.0","AppDownloadURL":"https://example.org"}"""u8.ToArray();
        // The second pass starts with the same folder on the same day, so the game must remember
        // that it has asked.
        foreach (var isNews in (bool[])[true, false])
        {
            Begin(home);
            Enter();
            WaitFor(static () => PatchManager.Latest != null);
            LevelModelChangeCtrl.I.Current.Leave();
            WaitFor(static () => StartUICtrl.I.CheckComPop);
            // Ten more frames give a question time to appear. Without them, the second pass could
            // succeed just because it looked too early.
            for (var frame = 0; frame < 10; frame++)
                RunFrame();
            Assert.Equal(isNews, ConfirmTips.IsAsking);
            ConfirmTips.Refuse();
            Close();
        }
        Assert.Empty(Errors);
    }

    static long Coins => ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold);

    static List<int> Cards => [.. BoxControl.I.boxInfos.SelectMany(static box => box.CardIDs)];

    /// <summary>Checks that each line of the log arrives once, and that none contains a secret.</summary>
    void CheckLog()
    {
        // GoneBefore drops the log uploads before the server stores them, so the same lines have
        // to be sent again after the fault ends.
        server.FaultOf = static path => path.StartsWith("/api", StringComparison.Ordinal) ? Fault.GoneBefore : Fault.None;
        Log.Info($"a last word from {Platform.UserFolder}");
        for (var second = 0; second < 3; second++)
            RemoteLogManager.I.Updata(1, 1);
        server.FaultOf = static _ => Fault.None;
        WaitFor(() => server.Logs.Exists(static line => line.Text == "Info: a last word from ~"));
        // Numbers from 1 to the count, in order, show that no line was lost, repeated or
        // overtaken. The line awaited above also shows that the user's folder is replaced by "~".
        Assert.Equal(Enumerable.Range(1, server.Logs.Count), server.Logs.Select(static line => line.Number));
        Assert.DoesNotContain(server.Logs, line => server.Secrets.Exists(line.Text.Contains));
    }

    /// <summary>Opens the friends' ranking twice: first without other players, then with many.</summary>
    void FindFriends()
    {
        // The command at the end of the first pass adds the players whom the second pass expects
        // to see.
        foreach (var isAlone in (bool[])[true, false])
        {
            var list = GameFrameEntry.GetModule<UIModule>().Show<WxFriendRankUI>();
            WaitFor(() => list.isInstance && list.Get(isAlone ? "empty" : "rankObj").ActiveSelf);
            GameFrameEntry.GetModule<UIModule>().Close<WxFriendRankUI>();
            Assert.Null(Commands.Find("InventPlayers")!.Run(""));
            // Waits until the requests for the invented players are done, so that the ranking is
            // complete when it opens again.
            WaitFor(static () => !HttpManager.HasOpenRequests);
        }
    }

    (string Place, int Towers) AskRanking()
    {
        var asking = StackRank.GetRanking();
        WaitFor(() => asking.IsCompleted);
        return (asking.Result.Place, asking.Result.Towers.Count);
    }

    void Begin(string folder)
    {
        // The folder must be set before the game opens, since it decides which computer's files
        // are read.
        Platform.UserFolder = folder;
        Open();
        WaitFor(static () => GameStartEntry.IsComplete && LoginControl.I.isLoginSuc);
        WaitFor(static () => EmailControl.I.Letters.Exists(static letter => letter.title == "News"));
    }

    /// <summary>Runs frames until a condition is met. Sleeps during requests, because the server needs real time.</summary>
    void WaitFor(Func<bool> until)
    {
        // The condition is checked before each frame, and the limit of 30 seconds is real time.
        for (var end = DateTime.UtcNow.AddSeconds(30); !until(); RunFrame())
        {
            Assert.True(DateTime.UtcNow < end, "The condition was not met in time");
            if (HttpManager.HasOpenRequests)
                Thread.Sleep(1);
        }
    }
}
