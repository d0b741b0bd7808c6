/*
 * Checks that purchases survive logins, changes of account, several computers and a failing
 * server. Each Machine stands for a computer with its own folder and account, and all of them
 * share one test server. The running game is static, so Shop shows the machine opened last, and a
 * test closes one machine before it opens the next. Tests buy things, disturb the server through
 * FaultOf, and compare the shop, the records on the server and the number of questions the player
 * was asked. Dispose also searches the log for secrets.
 */
using System.Text;
using System.Text.RegularExpressions;
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;

namespace Zoqa.Tests.Net;

public sealed class LoginTests : ServerTest
{
    const string Ann = "the words of Ann";

    readonly List<Machine> machines = [];
    int questions;

    public LoginTests()
    {
        // These hooks replace the dialogs. They read the properties when the question comes, so a
        // test can still change its answer after this constructor has run.
        LoginControl.AskToKeepLocalShop = _ =>
        {
            questions++;
            return Task.FromResult(KeepsLocalShop);
        };
        LoginControl.AskToOpenAccount = _ => Task.FromResult(OpensNewAccount);
    }

    /// <summary>Answer to the question whether to keep the records of this computer.</summary>
    bool KeepsLocalShop { get; set; }

    /// <summary>Answer to the question whether to open a new account.</summary>
    bool OpensNewAccount { get; set; } = true;

    static List<string> Shop => Machine.Till.data.sold;

    public override void Dispose()
    {
        foreach (var machine in machines)
            machine.Dispose();
        // The calendar is static and would otherwise give later tests a false date.
        Platform.Calendar = null;
        // Only finds whole words, because "cannot" contains "Ann", too.
        Assert.DoesNotContain(Lines, line => Server.Secrets.Exists(secret => Regex.IsMatch(line, $@"\b{Regex.Escape(secret)}\b")));
        // Compressed records must not fill the log. Short lines that contain the mark are allowed.
        Assert.DoesNotContain(Lines, static line => line.Contains(ZipHelper.GZipFlag, StringComparison.Ordinal) && line.Length > 500);
        base.Dispose();
    }

    [Fact]
    public void Offline_purchases_are_uploaded_at_the_first_login()
    {
        var home = New();
        // Without a host the game plays offline and must not send a single request.
        home.Host = "";
        Visit(home, "tea");
        Assert.Empty(Server.Requests);
        (home.Host, home.Account) = (Server.Host, Ann);
        Visit(home, "milk");

        Visit(New(Ann), "ice");
        // This computer has nothing that the server lacks, so it takes over the ice from the other
        // one without a question.
        home.Open();

        Assert.Equal(["tea", "milk", "ice"], Shop);
        Assert.Equal(0, questions);
    }

    /// <summary>
    /// Players who change the clock of their computer must not get anything earlier, not even while the game runs.
    /// </summary>
    [Fact]
    public void Day_depends_on_the_clock_of_the_server()
    {
        Server.Ahead = TimeSpan.FromDays(-3);
        var (today, home) = (TimeUtil.Today, New());
        home.Open();
        Assert.Equal(today - 3, TimeUtil.Today);

        // The computer's clock now runs a week ahead. The message tells the game that it resumes,
        // which is when a player's change of the clock could take effect.
        Platform.Calendar = static () => DateTime.UtcNow.AddDays(7);
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
        Assert.Equal(today - 3, TimeUtil.Today);
        Server.Ahead = TimeSpan.FromDays(-2);
        // The new server time arrives some frames later, so the message is repeated until the day
        // follows.
        home.RunUntil(() =>
        {
            MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
            return TimeUtil.Today == today - 2;
        });
    }

    /// <summary>A time in seconds would lead to 1970, and one in microseconds to a date that no calendar has.</summary>
    [Theory]
    [InlineData(1_800_000_000)]
    [InlineData(1_800_000_000_000_000)]
    public void Invalid_server_time_is_ignored(long now)
    {
        Server.Files["/mini-data/sys/nowTime"] = Encoding.UTF8.GetBytes($$$"""{"code": 0, "data": {"nowTime": {{{now}}}}}""");
        var (today, home) = (TimeUtil.Today, New());
        home.Open();
        Assert.Equal(today, TimeUtil.Today);

        // Brings back the server's own answer. The invalid time must not prevent a later login.
        Server.Files.Clear();
        home.RunUntil(static () => LoginControl.I.isLoginSuc);
    }

    [Fact]
    public void Server_parameters_also_apply_offline()
    {
        Server.Files[TestServer.VersionFolder + "parameters.json"] = """{"fog": "0"}"""u8.ToArray();
        var home = New();
        Visit(home);
        home.Host = "";
        home.Open();
        Assert.Equal("0", AppInfoManager.GetOnlineConfigParams("fog"));
        // A new object has nothing in memory, so the value must come from the disk.
        Assert.Equal("0", new OfflineServices().getOnlineConfigParams("fog"));
    }

    [Theory]
    [InlineData(true, "tea home", "tea work")]
    [InlineData(false, "tea work", "tea home")]
    public void Player_chooses_a_shop_after_playing_on_two_computers(bool keepsLocalShop, string shop, string aside)
    {
        // Both computers start from the same tea. The first one then buys "home" without a
        // connection while the second uploads "work", so neither shop contains the other. The next
        // visit of the first must ask once. The shop not chosen is put aside there, and the second
        // computer follows without a question.
        var (home, work) = (New(Ann), New(Ann));
        Visit(home, "tea");
        Visit(work);
        Server.FaultOf = static _ => Fault.GoneBefore;
        Visit(home, "home");
        Server.FaultOf = static _ => Fault.None;
        Visit(work, "work");

        KeepsLocalShop = keepsLocalShop;
        Visit(home);
        work.Open();

        Assert.Equal(shop.Split(' '), Shop);
        Assert.Equal(aside.Split(' '), home.PutAside());
        Assert.Equal(1, questions);
    }

    [Fact]
    public void Restored_backup_of_the_server_replaces_nothing_without_a_question()
    {
        var home = New(Ann);
        Visit(home, "tea");
        var backup = Server.RecordsOf(Ann);
        Visit(home, "milk");
        // The server now has only the tea again, which is older than what this computer has
        // uploaded. The game must neither take the old records nor overwrite them on its own, so
        // it asks.
        Server.RestoreRecords(Ann, backup);

        KeepsLocalShop = true;
        Visit(home);
        New(Ann).Open();

        Assert.Equal(["tea", "milk"], Shop);
        Assert.Equal(1, questions);
    }

    /// <summary>This must also work if the server could not be reached before.</summary>
    [Theory]
    [InlineData(Fault.None)]
    [InlineData(Fault.GoneBefore)]
    public void New_account_takes_over_the_shop_of_the_guest(Fault atTheStart)
    {
        // A long pause keeps the game from logging in again by itself, so that the sign-in below
        // has to make the connection.
        LoginControl.FirstPause = TimeSpan.FromHours(1);
        Server.FaultOf = _ => atTheStart;
        var home = New();
        home.Open();
        Buy(home, "tea");
        Server.FaultOf = static _ => Fault.None;
        // The account is new and has no shop yet, so it receives the guest's.
        SignIn(home, Ann);
        Assert.True(LoginControl.I.IsAccount);
        Buy(home, "milk");
        home.Close();

        New(Ann).Open();
        Assert.Equal(["tea", "milk"], Shop);
    }

    [Fact]
    public void Signing_in_opens_the_shop_of_the_account()
    {
        Visit(New(Ann), "hers");
        var home = New();
        home.Open();
        Buy(home, "guest");
        SignIn(home, Ann);
        home.RunUntil(() => home.Screen<StartLoginTipUI>() != null);
        home.Screen<StartLoginTipUI>()!.Get<Button>("btnContinue").Click();
        // Waits for the restart to begin before waiting for its end. The second condition alone
        // would already hold in the old game.
        home.RunUntil(static () => !GameStartEntry.IsComplete);
        home.RunUntil(static () => GameStartEntry.IsComplete);

        Assert.Equal(["hers"], Shop);
        Assert.Contains("guest", home.Saved());
        // The guest's till and shelves also stay on the server, under the id of the device.
        Assert.Equal(2, Server.RecordsOf(home.DeviceId).Count);
    }

    [Fact]
    public void Player_can_cancel_a_new_account()
    {
        Visit(New(Ann), "hers");
        OpensNewAccount = false;
        var home = New();
        home.Open();
        Buy(home, "guest");
        // No account has these words, so the game asks whether to open one, and the answer is no.
        // The player must remain a guest without any message.
        SignIn(home, "the word of Ann");
        Assert.Equal((false, ""), (LoginControl.I.IsAccount, home.Account));
        Buy(home, "milk");
        Assert.Empty(home.Toasts);
        home.Close();

        home.Open();
        Assert.Equal(["guest", "milk"], Shop);
        SwitchAccount(home, Ann);
        Assert.Equal(["hers"], Shop);
    }

    /// <summary>Every account keeps its own shop. A player who signs out returns to the guest's shop.</summary>
    [Fact]
    public void Player_can_change_between_accounts()
    {
        // The account "new" takes over the guest's shop. From then on the guest has none to give
        // away, so "newer" starts empty, while "new" still has its own when the player returns.
        Visit(New(Ann), "hers");
        var home = New();
        home.Open();
        Buy(home, "guest");
        (string Words, string[] Shop)[] changes =
            [(Ann, ["hers"]), ("", ["guest"]), ("new", ["guest"]), (Ann, ["hers"]), ("newer", []), ("new", ["guest"])];
        foreach (var (words, shop) in changes)
        {
            SwitchAccount(home, words);
            Assert.Equal(shop, Shop);
        }
        Assert.Equal(0, questions);
    }

    [Fact]
    public void Failed_change_of_account_keeps_the_current_one()
    {
        Visit(New("the words of Bob"), "his");
        var home = New(Ann);
        home.Open();
        // The login itself succeeds, but the comparison of the records fails. The change must then
        // be undone as a whole, and later purchases must reach the old account.
        Server.FaultOf = static path => path.EndsWith("version", StringComparison.Ordinal) ? Fault.GoneBefore : Fault.None;
        SignIn(home, "the words of Bob");
        Assert.Equal((true, Ann), (LoginControl.I.IsAccount, home.Account));

        Server.FaultOf = static _ => Fault.None;
        Buy(home, "tea");
        home.RunUntil(() => HasArrived("tea"));
    }

    [Fact]
    public void Guest_can_replace_the_shop_of_an_account()
    {
        Visit(New(Ann), "hers");
        // With this permission the guest's shop replaces the one on the server, where a sign-in
        // would otherwise open the shop of the account. The hook is static and is removed as soon
        // as it has been used.
        LoginControl.AllowOldPlayerBindTourist = static () => Task.FromResult(true);
        var home = New();
        home.Open();
        Buy(home, "guest");
        SignIn(home, Ann);
        LoginControl.AllowOldPlayerBindTourist = null;
        home.RunUntil(static () => GameStartEntry.IsComplete && LoginControl.I.IsAccount);

        Assert.Equal(["guest"], Shop);
        Assert.Equal([Ann], home.Wait(HttpManager.LoginTransmitter.GetUserAttachment()).Data!.list.Select(static words => words.userId));
    }

    [Fact]
    public void Server_returns_stored_texts_and_records_of_others()
    {
        var home = New(Ann);
        Visit(home, "tea");
        home.Open();
        var ann = LoginControl.I.Uid;
        Assert.True(home.Wait(HttpManager.LoginTransmitter.UploadUserExt("back at noon")).IsOk);
        home.Close();
        home.Open();
        // The text was sent in the session before, so it can only come back with the login.
        Assert.Equal("back at noon", LoginControl.I.UserExt);
        home.Close();

        var away = New();
        away.Open();
        var seen = away.Wait(HttpManager.LoginTransmitter.GetOtherPlayerData(ann, ["Till"])).Data!;
        // Records travel compressed, also those of other players, and must be unpacked before they
        // can be read.
        Assert.Contains("tea", ZipHelper.GZipDecompressString(seen.data["Till"]));
        Assert.False(away.Wait(HttpManager.LoginTransmitter.GetOtherPlayerData(1, ["Till"])).IsOk);
    }

    [Theory]
    [InlineData(Fault.Slow, "nowTime")]
    [InlineData(Fault.Refusing, "login")]
    [InlineData(Fault.LateAnswer, "login")]
    [InlineData(Fault.Unreadable, "version")]
    [InlineData(Fault.GoneBefore, "get")]
    [InlineData(Fault.Huge, "get")]
    [InlineData(Fault.GoneAfter, "update")]
    [InlineData(Fault.Broken, "update")]
    public void No_fault_of_the_server_loses_a_purchase(Fault fault, string path)
    {
        var (home, work) = (New(Ann), New(Ann));
        Visit(home, "tea");
        Server.FaultOf = asked => asked.EndsWith(path, StringComparison.Ordinal) ? fault : Fault.None;
        var timeoutBefore = HttpManager.Timeout;
        // Half the delay of a late server, so that its answers really come too late. The old value
        // returns below because the setting is static.
        HttpManager.Timeout = TimeSpan.FromMilliseconds(Server.Late / 2);
        work.Open();
        Buy(work, "milk");
        Server.FaultOf = static _ => Fault.None;
        work.Close();
        HttpManager.Timeout = timeoutBefore;

        // If the fault kept the second computer from seeing the tea, there are two different shops
        // now, and the player keeps the one with the milk. The tea may then lie among the records
        // put aside, but it must not be lost.
        KeepsLocalShop = true;
        Visit(work);
        home.Open();

        Assert.Contains("milk", Shop);
        Assert.Contains("tea", Shop.Concat(work.PutAside()));
    }

    [Fact]
    public void Failed_login_at_the_start_is_repeated()
    {
        var home = New(Ann);
        Visit(home, "tea");
        Visit(New(Ann), "ice");
        var logins = 0;
        // The counter is reached only for logins, and only the first of them fails. The repetition
        // must bring the ice from the other computer without a message to the player.
        Server.FaultOf = path => path.EndsWith("login", StringComparison.Ordinal) && logins++ == 0 ? Fault.GoneBefore : Fault.None;
        home.Open();

        Assert.Equal(["tea", "ice"], Shop);
        Assert.Empty(home.Toasts);
    }

    /// <summary>The title receives the message 1 before another attempt, and 2 if the game continues without a server.</summary>
    [Theory]
    [InlineData("nowTime", true, "", 2)]
    [InlineData("login", true, "网络异常", 1, 2)]
    [InlineData("login", false, "网络异常", 2)]
    [InlineData("version", true, "同步数据超时", 1, 2)]
    [InlineData("", true, "")]
    public void Failed_login_is_reported_with_its_reason(string broken, bool hasAccount, string reason, params int[] messages)
    {
        // Keeps later attempts in the background from adding messages or reports to those of the
        // start.
        LoginControl.FirstPause = TimeSpan.FromHours(1);
        Server.FaultOf = path => broken != "" && path.EndsWith(broken, StringComparison.Ordinal) ? Fault.GoneBefore : Fault.None;
        List<int> received = [];
        // Registered before the game opens, because the messages are sent during the start.
        MsgDispatcher.AddEventListener(GlobalEventType.WXStartUI_RefreshLoadShow, args => received.Add((int)args[0]));
        var home = New(hasAccount ? Ann : "");
        home.Open();
        Assert.Equal(messages, received);
        var failures = ((OfflineServices)home.Device).Reports.Latest.Where(static report => report.Name == "login_fail")
            .Select(static report => $"{Json.ToObject(report.Text)!["login_errormsg"]}");
        // A reason is reported once, even if two attempts have failed. Missing server time gives
        // no report at all.
        Assert.Equal(reason == "" ? [] : [reason], failures);
    }

    [Fact]
    public void Record_without_a_version_number_is_downloaded_again()
    {
        const string Get = "/mini-data/data/private/get";
        Visit(New(Ann), "tea");
        var records = Json.ToJson(Server.RecordsOf(Ann));
        // The version 0 counts as none. The space between the last braces is needed, because three
        // in a row would be read as the end of an inserted value.
        Server.Files[Get] = Encoding.UTF8.GetBytes($$$"""{"code": 0, "data": {"data": {{{records}}}, "version": {"Till": 0} }}""");
        var home = New(Ann);
        // The game restarts with the server's shop and logs in again.
        foreach (var asked in (int[])[2, 3, 3])
        {
            // The first opening downloads twice because of its restart. The second gets the
            // server's own answer with a real number after one more download, and the third needs
            // none: 2, 3, 3.
            home.Open();
            Assert.Equal(["tea"], Shop);
            Assert.Equal(asked, Server.Requests.Count(Get.Equals));
            home.Close();
            Server.Files.Clear();
        }
    }

    [Fact]
    public void Lost_connection_is_restored()
    {
        var home = New(Ann);
        Server.FaultOf = static _ => Fault.GoneBefore;
        home.Open();
        Assert.Single(home.Toasts);
        Buy(home, "tea");
        var isTold = false;
        MsgDispatcher.AddEventListener(GlobalEventType.RefreshGoogleLoginState, _ => isTold = true);
        Server.FaultOf = static _ => Fault.None;
        // Nobody signs in again here: the game must find the server by itself and upload the tea.
        home.RunUntil(() => HasArrived("tea"));
        Assert.True(isTold);

        // The server stores the milk, but its answer is lost, so the game cannot know that it
        // arrived. The next upload must not mistake this for a purchase on another computer, which
        // would cause a question.
        Server.FaultOf = static path => path.EndsWith("update", StringComparison.Ordinal) ? Fault.GoneAfter : Fault.None;
        Buy(home, "milk");
        home.RunUntil(() => HasArrived("milk"));
        Server.FaultOf = static _ => Fault.None;
        Buy(home, "ice");
        home.RunUntil(() => HasArrived("ice"));
        home.Close();

        New(Ann).Open();
        Assert.Equal(["tea", "milk", "ice"], Shop);
        Assert.Equal(0, questions);
    }

    /// <summary>The first login moves the records to another folder.</summary>
    [Fact]
    public void Purchase_during_the_first_login_survives_a_crash()
    {
        var home = New();
        Server.FaultOf = static _ => Fault.GoneBefore;
        home.Open();
        Buy(home, "tea");
        var isAsked = false;
        Server.FaultOf = path =>
        {
            var isCompared = path.EndsWith("version", StringComparison.Ordinal);
            // Keeps its value once set, since requests to other paths follow and would otherwise
            // reset it.
            isAsked |= isCompared;
            return isCompared ? Fault.Slow : Fault.None;
        };
        home.RunUntil(() => isAsked);
        // Bought while the slow comparison is still running, so the purchase falls into the move
        // of the records. Kill then ends the game without the usual closing, and both things must
        // already be on the disk.
        Buy(home, "milk");
        home.RunUntil(static () => LoginControl.I.isLoginSuc);
        home.Kill();

        home.Open();
        Assert.Equal(["tea", "milk"], Shop);
    }

    [Fact]
    public void Login_on_another_computer_ends_the_current_one()
    {
        var home = New(Ann);
        home.Open();
        Buy(home, "tea");
        home.RunUntil(() => HasArrived("tea"));
        Server.LogInElsewhere(Ann);

        // Leaving the window and returning makes the game notice the other login.
        Platform.FocusChanged.Raise(false);
        Platform.FocusChanged.Raise(true);
        // Requests still under way must finish first, or they would change the number that is
        // compared below.
        home.RunUntil(() => home.Screen<LoginTipUI>() != null && !HttpManager.HasOpenRequests);
        var asked = Server.Requests.Count;
        Buy(home, "milk");
        for (var i = 0; i < 50; i++)
            home.RunFrame();

        Assert.Equal(asked, Server.Requests.Count);
        Assert.True(home.Screen<LoginTipUI>()!.Get("reStart").ActiveSelf);
    }

    [Fact]
    public void Deleted_player_is_gone_here_and_on_the_server()
    {
        var home = New(Ann);
        Visit(home, "tea");
        home.Open();
        Assert.True(home.Wait(LoginControl.I.LogOut()));
        // The game still runs after the deletion. This purchase must not create the files or the
        // server's records anew.
        Buy(home, "milk");
        home.Close();

        Assert.Empty(home.Saved());
        Assert.Empty(Server.RecordsOf(Ann));
    }

    [Fact]
    public void Game_continues_if_the_data_cannot_be_deleted()
    {
        var home = New();
        home.Host = "";
        Visit(home, "tea");
        home.Open();
        // A file with this name blocks the deletion. The slash is removed so that the file lies
        // beside the data folder and not in it.
        File.WriteAllText(GamePath.RootPath.TrimEnd('/') + ".gone", "in the way");
        Assert.False(home.Wait(LoginControl.I.LogOut()));
        Buy(home, "milk");
        home.Close();

        home.Open();
        Assert.Equal(["tea", "milk"], Shop);
    }

    [Fact]
    public void Player_deleted_only_on_the_server_can_sign_in_again()
    {
        var home = New(Ann);
        Visit(home, "tea");
        home.Open();
        // Blocks the deletion on the disk only. The server has already removed the player by the
        // time LogOut returns false.
        File.WriteAllText(GamePath.RootPath.TrimEnd('/') + ".gone", "in the way");
        var gone = LoginControl.I.Uid;
        Assert.False(home.Wait(LoginControl.I.LogOut()));
        SignIn(home, Ann);
        // The same words now lead to a new player, so the id must differ from the old one before
        // the milk is bought.
        home.RunUntil(() => GameStartEntry.IsComplete && LoginControl.I.IsAccount && LoginControl.I.Uid != gone);
        Buy(home, "milk");

        home.RunUntil(() => HasArrived("milk"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Locked_version_file_only_delays_the_login(bool atTheStart)
    {
        var home = New(Ann);
        Visit(home, "tea");
        if (!atTheStart)
            home.Open();
        var versionFile = Assert.Single(Directory.GetFiles(home.Folder, "GameDataVer.json", SearchOption.AllDirectories));
        // Nobody else can open the file while this block runs, so the login cannot read or write
        // it. The lock ends before the purchase, which must still reach the server.
        using (File.Open(versionFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            if (atTheStart)
                home.Open();
            else
                SignIn(home, Ann);
        Buy(home, "milk");

        home.RunUntil(() => HasArrived("milk"));
    }

    [Fact]
    public void Damaged_file_of_the_last_login_does_no_harm()
    {
        var home = New(Ann);
        Visit(home, "tea");
        // The pattern also covers files whose names continue after ".txt", so no intact copy is
        // left to help out.
        foreach (var note in Directory.GetFiles(home.Folder, "LoginUserInfo.txt*", SearchOption.AllDirectories))
            File.WriteAllText(note, "nobody");
        home.Open();

        Assert.Equal(["tea"], Shop);
        Assert.True(LoginControl.I.IsAccount);
    }

    [Fact]
    public void Ranking_shows_the_best_result_of_each_player()
    {
        foreach (var (name, score) in (ReadOnlySpan<(string, int)>)[("Ann", 12), ("Bob", 30), ("Ann", 20)])
        {
            // Ann's second result comes from her first machine, because a machine is made only for
            // a new name. Her 20 replaces the 12 and puts her second after Bob's 30.
            var machine = machines.Find(machine => machine.Account == name) ?? New(name);
            machine.Open();
            var sending = Ranking.SendRankData("Tower", score, name, 3);
            machine.RunUntil(() => sending.IsCompleted);
            machine.Close();
        }
        machines[0].Open();
        var best = machines[0].Wait(Ranking.GetRankData("Tower", 20))!;

        Assert.Equal(2, best.no);
        Assert.Equal([("Bob", 30, 1), ("Ann", 20, 2)], best.list.Select(static rank => (rank.ext.nick, rank.score, rank.no)));
    }

    /// <summary>The service knows more forbidden words than the game.</summary>
    [Theory]
    [InlineData("true", "Ann")]
    [InlineData("false", "***")]
    public void Forbidden_names_are_hidden_in_rankings(string isHarmless, string seen)
    {
        // The test server plays the word service, too. Its verdict alone decides here whether the
        // name is shown.
        Server.Files["/wordcheck"] = Encoding.UTF8.GetBytes($$$"""{"code": "200", "data": {"levelFlag": {{{isHarmless}}}}}""");
        var home = New(Ann);
        home.WordHost = Server.Host;
        home.Open();
        var sending = Ranking.SendRankData("Tower", 1, "Ann", 3);
        home.RunUntil(() => sending.IsCompleted);
        Assert.Equal(seen, home.Wait(Ranking.GetRankData("Tower", 20))!.list[0].ext.nick);
    }

    /// <summary>Whether the server has a purchase in both records, the till and the shelves.</summary>
    bool HasArrived(string thing) =>
        Server.RecordsOf(Ann).Values.Count(text => ZipHelper.GZipDecompressString(text).Contains(thing, StringComparison.Ordinal)) == 2;

    /// <summary>
    /// Machines are kept in the list so that Dispose closes them even if a test fails. Without an
    /// account the player is a guest.
    /// </summary>
    Machine New(string account = "")
    {
        machines.Add(new(Server, account));
        return machines[^1];
    }

    static void Buy(Machine machine, string thing)
    {
        Machine.Buy(thing);
        // One frame lets the running game react to the purchase before the test goes on.
        machine.RunFrame();
    }

    /// <summary>Opens the game, buys things, and closes it.</summary>
    static void Visit(Machine machine, params string[] things)
    {
        machine.Open();
        foreach (var thing in things)
            Buy(machine, thing);
        machine.Close();
    }

    static void SignIn(Machine machine, string account)
    {
        LoginControl.I.CutoverLogin(account);
        // Returns when the attempt is over, whether it succeeded or not. A restart may still
        // follow, so tests that need one wait for it themselves.
        machine.RunUntil(static () => !LoginControl.I.isCutoverLogining);
    }

    /// <summary>Signs in, and confirms the restart if the account has its own shop.</summary>
    static void SwitchAccount(Machine machine, string account)
    {
        SignIn(machine, account);
        // The click is repeated on each check while the dialog is open, and skipped for accounts
        // that need no restart. The last comparison also covers signing out, where the game must
        // end up without an account.
        machine.RunUntil(() =>
        {
            machine.Screen<StartLoginTipUI>()?.Get<Button>("btnContinue").Click();
            return GameStartEntry.IsComplete && LoginControl.I.isLoginSuc && LoginControl.I.IsAccount == (account != "");
        });
    }
}
