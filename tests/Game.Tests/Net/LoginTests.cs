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
        LoginControl.IsToStay = _ =>
        {
            questions++;
            return Task.FromResult(Stays);
        };
        LoginControl.IsToOpen = _ => Task.FromResult(MeansIt);
    }

    /// <summary>What the player answers when he is asked whether to keep what is here.</summary>
    bool Stays { get; set; }

    /// <summary>What he answers when nobody has a shop under his words yet.</summary>
    bool MeansIt { get; set; } = true;

    static List<string> Shop => Machine.Till.data.sold;

    public override void Dispose()
    {
        foreach (var machine in machines)
            machine.Dispose();
        Platform.Calendar = null;
        // As whole words: Ann is in "cannot" too.
        Assert.DoesNotContain(Lines, line => Server.Secrets.Exists(secret => Regex.IsMatch(line, $@"\b{Regex.Escape(secret)}\b")));
        Assert.DoesNotContain(Lines, static line => line.Contains(ZipHelper.GZipFlag, StringComparison.Ordinal) && line.Length > 500);
        base.Dispose();
    }

    [Fact]
    public void What_was_bought_before_there_was_a_server_comes_along_and_is_there_on_the_next_computer()
    {
        var home = New();
        home.Host = "";
        Visit(home, "tea");
        Assert.Empty(Server.Asked);
        (home.Host, home.Account) = (Server.Host, Ann);
        Visit(home, "milk");

        Visit(New(Ann), "ice");
        home.Open();

        Assert.Equal(["tea", "milk", "ice"], Shop);
        Assert.Equal(0, questions);
    }

    /// <summary>Whoever turns his own clock gets nothing earlier, also while he plays.</summary>
    [Fact]
    public void With_a_server_its_clock_tells_the_day()
    {
        Server.Ahead = TimeSpan.FromDays(-3);
        var (today, home) = (TimeUtil.Today, New());
        home.Open();
        Assert.Equal(today - 3, TimeUtil.Today);

        Platform.Calendar = static () => DateTime.UtcNow.AddDays(7);
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
        Assert.Equal(today - 3, TimeUtil.Today);
        Server.Ahead = TimeSpan.FromDays(-2);
        home.Frames(() =>
        {
            MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
            return TimeUtil.Today == today - 2;
        });
    }

    /// <summary>With seconds in place of milliseconds everybody would find himself in 1970, and with smaller units far beyond all calendars.</summary>
    [Theory]
    [InlineData(1_800_000_000)]
    [InlineData(1_800_000_000_000_000)]
    public void A_time_that_makes_no_sense_changes_no_day(long now)
    {
        Server.Files["/mini-data/sys/nowTime"] = Encoding.UTF8.GetBytes($$$"""{"code": 0, "data": {"nowTime": {{{now}}}}}""");
        var (today, home) = (TimeUtil.Today, New());
        home.Open();
        Assert.Equal(today, TimeUtil.Today);

        Server.Files.Clear();
        home.Frames(static () => LoginControl.I.isLoginSuc);
    }

    [Fact]
    public void The_server_sets_parameters_for_everybody_which_hold_without_it_too()
    {
        Server.Files[TestServer.VersionFolder + "parameters.json"] = """{"fog": "0"}"""u8.ToArray();
        var home = New();
        Visit(home);
        home.Host = "";
        home.Open();
        Assert.Equal("0", AppInfoManager.GetOnlineConfigParams("fog"));
        Assert.Equal("0", new OfflineServices().getOnlineConfigParams("fog"));
    }

    [Theory]
    [InlineData(true, "tea home", "tea work")]
    [InlineData(false, "tea work", "tea home")]
    public void Who_played_here_and_there_says_which_shop_he_keeps_and_the_other_is_put_aside(bool stays, string shop, string aside)
    {
        var (home, work) = (New(Ann), New(Ann));
        Visit(home, "tea");
        Visit(work);
        Server.FaultOf = static _ => Fault.GoneBefore;
        Visit(home, "home");
        Server.FaultOf = static _ => Fault.None;
        Visit(work, "work");

        Stays = stays;
        Visit(home);
        work.Open();

        Assert.Equal(shop.Split(' '), Shop);
        Assert.Equal(aside.Split(' '), home.PutAside());
        Assert.Equal(1, questions);
    }

    /// <summary>Also when the server was out of reach until he signs in.</summary>
    [Theory]
    [InlineData(Fault.None)]
    [InlineData(Fault.GoneBefore)]
    public void An_account_without_a_shop_takes_over_that_of_the_guest_while_he_plays(Fault atTheStart)
    {
        LoginControl.FirstPause = TimeSpan.FromHours(1);
        Server.FaultOf = _ => atTheStart;
        var home = New();
        home.Open();
        Buy(home, "tea");
        Server.FaultOf = static _ => Fault.None;
        SignIn(home, Ann);
        Assert.True(LoginControl.I.IsAccount);
        Buy(home, "milk");
        home.Close();

        New(Ann).Open();
        Assert.Equal(["tea", "milk"], Shop);
    }

    [Fact]
    public void An_account_with_a_shop_opens_that_and_the_guest_s_shop_stays_his_own()
    {
        Visit(New(Ann), "hers");
        var home = New();
        home.Open();
        Buy(home, "guest");
        SignIn(home, Ann);
        home.Frames(() => home.Screen<StartLoginTipUI>() != null);
        home.Screen<StartLoginTipUI>()!.Get<Button>("btnContinue").Click();
        home.Frames(static () => !GameStartEntry.IsComplete);
        home.Frames(static () => GameStartEntry.IsComplete);

        Assert.Equal(["hers"], Shop);
        Assert.Contains("guest", home.Saved());
        Assert.Equal(2, Server.RecordsOf(home.DeviceId).Count);
    }

    [Fact]
    public void Who_mistypes_his_words_takes_them_back_and_has_lost_nothing()
    {
        Visit(New(Ann), "hers");
        MeansIt = false;
        var home = New();
        home.Open();
        Buy(home, "guest");
        SignIn(home, "the word of Ann");
        Assert.Equal((false, ""), (LoginControl.I.IsAccount, home.Account));
        Buy(home, "milk");
        Assert.Empty(home.Toasts);
        home.Close();

        home.Open();
        Assert.Equal(["guest", "milk"], Shop);
        Move(home, Ann);
        Assert.Equal(["hers"], Shop);
    }

    /// <summary>Every shop keeps its words, and that of a guest has none.</summary>
    [Fact]
    public void There_is_a_way_back_from_every_account()
    {
        Visit(New(Ann), "hers");
        var home = New();
        home.Open();
        Buy(home, "guest");
        foreach (var (words, shop) in ((string, string[])[])[(Ann, ["hers"]), ("", ["guest"]), ("new", ["guest"]), (Ann, ["hers"]), ("newer", []), ("new", ["guest"])])
        {
            Move(home, words);
            Assert.Equal(shop, Shop);
        }
        Assert.Equal(0, questions);
    }

    [Fact]
    public void Who_does_not_get_into_another_account_keeps_his_own()
    {
        Visit(New("the words of Bob"), "his");
        var home = New(Ann);
        home.Open();
        Server.FaultOf = static path => path.EndsWith("version", StringComparison.Ordinal) ? Fault.GoneBefore : Fault.None;
        SignIn(home, "the words of Bob");
        Assert.Equal((true, Ann), (LoginControl.I.IsAccount, home.Account));

        Server.FaultOf = static _ => Fault.None;
        Buy(home, "tea");
        home.Frames(() => HasArrived("tea"));
    }

    [Fact]
    public void A_guest_may_bring_his_shop_along_into_an_account_that_has_one()
    {
        Visit(New(Ann), "hers");
        LoginControl.AllowOldPlayerBindTourist = static () => Task.FromResult(true);
        var home = New();
        home.Open();
        Buy(home, "guest");
        SignIn(home, Ann);
        LoginControl.AllowOldPlayerBindTourist = null;
        home.Frames(static () => GameStartEntry.IsComplete && LoginControl.I.IsAccount);

        Assert.Equal(["guest"], Shop);
        Assert.Equal([Ann], home.Wait(HttpManager.LoginTransmitter.GetUserAttachment()).Data!.list.Select(static words => words.userId));
    }

    [Fact]
    public void Players_see_each_other_s_shops_and_leave_a_word_for_themselves()
    {
        var home = New(Ann);
        Visit(home, "tea");
        home.Open();
        var ann = LoginControl.I.Uid;
        Assert.True(home.Wait(HttpManager.LoginTransmitter.UploadUserExt("back at noon")).IsOk);
        home.Close();
        home.Open();
        Assert.Equal("back at noon", LoginControl.I.UserExt);
        home.Close();

        var away = New();
        away.Open();
        var seen = away.Wait(HttpManager.LoginTransmitter.GetOtherPlayerData(ann, ["Till"])).Data!;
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
    public void Whatever_the_server_does_the_game_is_played_and_all_of_it_arrives_in_the_end(Fault fault, string path)
    {
        var (home, work) = (New(Ann), New(Ann));
        Visit(home, "tea");
        Server.FaultOf = asked => asked.EndsWith(path, StringComparison.Ordinal) ? fault : Fault.None;
        var patience = HttpManager.Patience;
        HttpManager.Patience = TimeSpan.FromMilliseconds(Server.Late / 2);
        work.Open();
        Buy(work, "milk");
        Server.FaultOf = static _ => Fault.None;
        work.Close();
        HttpManager.Patience = patience;

        Stays = true;
        Visit(work);
        home.Open();

        Assert.Contains("milk", Shop);
        Assert.Contains("tea", Shop.Concat(work.PutAside()));
    }

    [Fact]
    public void A_moment_s_trouble_at_the_start_does_not_open_the_shop_as_it_was_left_here()
    {
        var home = New(Ann);
        Visit(home, "tea");
        Visit(New(Ann), "ice");
        var logins = 0;
        Server.FaultOf = path => path.EndsWith("login", StringComparison.Ordinal) && logins++ == 0 ? Fault.GoneBefore : Fault.None;
        home.Open();

        Assert.Equal(["tea", "ice"], Shop);
        Assert.Empty(home.Toasts);
    }

    /// <summary>Its bar begins anew each time: 1 for a second attempt, 2 when the game goes on without a server.</summary>
    [Theory]
    [InlineData("nowTime", true, "", 2)]
    [InlineData("login", true, "网络异常", 1, 2)]
    [InlineData("login", false, "网络异常", 2)]
    [InlineData("version", true, "同步数据超时", 1, 2)]
    [InlineData("", true, "")]
    public void The_title_and_the_reports_tell_how_a_login_fails(string broken, bool hasAccount, string reason, params int[] heard)
    {
        LoginControl.FirstPause = TimeSpan.FromHours(1);
        Server.FaultOf = path => broken != "" && path.EndsWith(broken, StringComparison.Ordinal) ? Fault.GoneBefore : Fault.None;
        List<int> told = [];
        MsgDispatcher.AddEventListener(GlobalEventType.WXStartUI_RefreshLoadShow, args => told.Add((int)args[0]));
        var home = New(hasAccount ? Ann : "");
        home.Open();
        Assert.Equal(heard, told);
        var failures = ((OfflineServices)home.Device).Reports.Latest.Where(static report => report.Name == "login_fail").Select(static report => $"{Json.ToObject(report.Text)!["login_errormsg"]}");
        Assert.Equal(reason == "" ? [] : [reason], failures);
    }

    [Fact]
    public void A_record_that_comes_without_its_number_is_taken_and_fetched_once_more()
    {
        const string Get = "/mini-data/data/private/get";
        Visit(New(Ann), "tea");
        Server.Files[Get] = Encoding.UTF8.GetBytes($$$"""{"code": 0, "data": {"data": {{{Json.ToJson(Server.RecordsOf(Ann))}}}, "version": {"Till": 0} }}""");
        var home = New(Ann);
        // The game begins anew with the server's shop, and logs in once more.
        foreach (var asked in (int[])[2, 3, 3])
        {
            home.Open();
            Assert.Equal(["tea"], Shop);
            Assert.Equal(asked, Server.Asked.Count(Get.Equals));
            home.Close();
            Server.Files.Clear();
        }
    }

    [Fact]
    public void A_lost_connection_comes_back_by_itself()
    {
        var home = New(Ann);
        Server.FaultOf = static _ => Fault.GoneBefore;
        home.Open();
        Assert.Single(home.Toasts);
        Buy(home, "tea");
        var isTold = false;
        MsgDispatcher.AddEventListener(GlobalEventType.RefreshGoogleLoginState, _ => isTold = true);
        Server.FaultOf = static _ => Fault.None;
        home.Frames(() => HasArrived("tea"));
        Assert.True(isTold);

        Server.FaultOf = static path => path.EndsWith("update", StringComparison.Ordinal) ? Fault.GoneAfter : Fault.None;
        Buy(home, "milk");
        home.Frames(() => HasArrived("milk"));
        Server.FaultOf = static _ => Fault.None;
        Buy(home, "ice");
        home.Frames(() => HasArrived("ice"));
        home.Close();

        New(Ann).Open();
        Assert.Equal(["tea", "milk", "ice"], Shop);
        Assert.Equal(0, questions);
    }

    /// <summary>Then his records move into a folder of their own.</summary>
    [Fact]
    public void What_is_bought_while_a_server_is_met_for_the_first_time_survives_a_power_cut()
    {
        var home = New();
        Server.FaultOf = static _ => Fault.GoneBefore;
        home.Open();
        Buy(home, "tea");
        var isAsked = false;
        Server.FaultOf = path =>
        {
            var isCompared = path.EndsWith("version", StringComparison.Ordinal);
            isAsked |= isCompared;
            return isCompared ? Fault.Slow : Fault.None;
        };
        home.Frames(() => isAsked);
        Buy(home, "milk");
        home.Frames(static () => LoginControl.I.isLoginSuc);
        home.Kill();

        home.Open();
        Assert.Equal(["tea", "milk"], Shop);
    }

    [Fact]
    public void Whoever_opens_his_shop_somewhere_else_is_told_so_here_and_nothing_is_sent_any_more()
    {
        var home = New(Ann);
        home.Open();
        Buy(home, "tea");
        home.Frames(() => HasArrived("tea"));
        Server.LogInElsewhere(Ann);

        Platform.FocusChanged.Raise(false);
        Platform.FocusChanged.Raise(true);
        home.Frames(() => home.Screen<LoginTipUI>() != null && !HttpManager.IsAsking);
        var asked = Server.Asked.Count;
        Buy(home, "milk");
        for (var i = 0; i < 50; i++)
            home.Frame();

        Assert.Equal(asked, Server.Asked.Count);
        Assert.True(home.Screen<LoginTipUI>()!.Get("reStart").ActiveSelf);
    }

    [Fact]
    public void Whoever_leaves_is_forgotten_here_and_on_the_server()
    {
        var home = New(Ann);
        Visit(home, "tea");
        home.Open();
        Assert.True(home.Wait(LoginControl.I.LogOut()));
        Buy(home, "milk");
        home.Close();

        Assert.Empty(home.Saved());
        Assert.Empty(Server.RecordsOf(Ann));
    }

    [Fact]
    public void Where_not_everything_can_be_deleted_nothing_is_and_the_game_goes_on()
    {
        var home = New();
        home.Host = "";
        Visit(home, "tea");
        home.Open();
        File.WriteAllText(GamePath.RootPath.TrimEnd('/') + ".gone", "in the way");
        Assert.False(home.Wait(LoginControl.I.LogOut()));
        Buy(home, "milk");
        home.Close();

        home.Open();
        Assert.Equal(["tea", "milk"], Shop);
    }

    [Fact]
    public void Whose_shop_could_only_be_deleted_on_the_server_signs_in_again()
    {
        var home = New(Ann);
        Visit(home, "tea");
        home.Open();
        File.WriteAllText(GamePath.RootPath.TrimEnd('/') + ".gone", "in the way");
        var gone = LoginControl.I.Uid;
        Assert.False(home.Wait(LoginControl.I.LogOut()));
        SignIn(home, Ann);
        home.Frames(() => GameStartEntry.IsComplete && LoginControl.I.IsAccount && LoginControl.I.Uid != gone);
        Buy(home, "milk");

        home.Frames(() => HasArrived("milk"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_note_that_another_program_holds_for_a_while_only_delays_the_login(bool atTheStart)
    {
        var home = New(Ann);
        Visit(home, "tea");
        if (!atTheStart)
            home.Open();
        using (File.Open(Assert.Single(Directory.GetFiles(home.Folder, "GameDataVer.json", SearchOption.AllDirectories)), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            if (atTheStart)
                home.Open();
            else
                SignIn(home, Ann);
        Buy(home, "milk");

        home.Frames(() => HasArrived("milk"));
    }

    [Fact]
    public void A_damaged_note_of_who_played_last_costs_nothing()
    {
        var home = New(Ann);
        Visit(home, "tea");
        foreach (var note in Directory.GetFiles(home.Folder, "LoginUserInfo.txt*", SearchOption.AllDirectories))
            File.WriteAllText(note, "nobody");
        home.Open();

        Assert.Equal(["tea"], Shop);
        Assert.True(LoginControl.I.IsAccount);
    }

    [Fact]
    public void The_best_stand_in_a_list_with_their_best()
    {
        foreach (var (name, score) in (ReadOnlySpan<(string, int)>)[("Ann", 12), ("Bob", 30), ("Ann", 20)])
        {
            var machine = machines.Find(machine => machine.Account == name) ?? New(name);
            machine.Open();
            var sending = Ranking.SendRankData("Tower", score, name, 3);
            machine.Frames(() => sending.IsCompleted);
            machine.Close();
        }
        machines[0].Open();
        var best = machines[0].Wait(Ranking.GetRankData("Tower", 20))!;

        Assert.Equal(2, best.no);
        Assert.Equal([("Bob", 30, 1), ("Ann", 20, 2)], best.list.Select(static rank => (rank.ext.nick, rank.score, rank.no)));
    }

    /// <summary>A service knows words that this machine does not.</summary>
    [Theory]
    [InlineData("true", "Ann")]
    [InlineData("false", "***")]
    public void Others_read_only_names_that_they_may(string isHarmless, string seen)
    {
        Server.Files["/wordcheck"] = Encoding.UTF8.GetBytes($$$"""{"code": "200", "data": {"levelFlag": {{{isHarmless}}}}}""");
        var home = New(Ann);
        home.WordHost = Server.Host;
        home.Open();
        var sending = Ranking.SendRankData("Tower", 1, "Ann", 3);
        home.Frames(() => sending.IsCompleted);
        Assert.Equal(seen, home.Wait(Ranking.GetRankData("Tower", 20))!.list[0].ext.nick);
    }

    bool HasArrived(string thing) =>
        Server.RecordsOf(Ann).Values.Count(text => ZipHelper.GZipDecompressString(text).Contains(thing, StringComparison.Ordinal)) == 2;

    Machine New(string account = "")
    {
        machines.Add(new(Server, account));
        return machines[^1];
    }

    static void Buy(Machine machine, string thing)
    {
        Machine.Buy(thing);
        machine.Frame();
    }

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
        machine.Frames(static () => !LoginControl.I.isCutoverLogining);
    }

    /// <summary>Signs in, and goes where that leads.</summary>
    static void Move(Machine machine, string account)
    {
        SignIn(machine, account);
        machine.Frames(() =>
        {
            machine.Screen<StartLoginTipUI>()?.Get<Button>("btnContinue").Click();
            return GameStartEntry.IsComplete && LoginControl.I.isLoginSuc && LoginControl.I.IsAccount == (account != "");
        });
    }
}
