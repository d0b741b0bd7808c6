/*
 * Tests the letter box, which holds letters that guests write on certain occasions and letters
 * fetched from a server. Visit sets the clock, restarts the game and updates the box, while Serve
 * adds finished cups and lets a minute pass. The server test answers real requests from a local
 * TestServer and polls with RunUntil. The remaining tests use an EmailManager of their own to
 * check the limits on number and length.
 */
using Zoqa.Achievements;
using Zoqa.Engine;
using Zoqa.Letters;
using Zoqa.Tests.Flow;
using Zoqa.Tests.Net;

namespace Zoqa.Tests.Letters;

public sealed class LetterTests : FeatureTest
{
    static EmailControl Box => EmailControl.I;

    /// <summary>
    /// The newest letter comes first, so the lists below grow at the front.
    /// </summary>
    static int[] Forms => [.. Box.Letters.Select(static mail => mail.form)];

    [Fact]
    public void Guests_write_once_on_each_occasion()
    {
        Serve(50);
        // The first 50 cups bring no letter at once; form 1 arrives with the next day's visit.
        Assert.Empty(Forms);
        Visit(Now.AddDays(1));
        Assert.Equal([1], Forms);
        Visit(Now.AddDays(1));
        Assert.Equal([3, 1], Forms);
        Serve(50);
        Assert.Equal([5, 3, 1], Forms);
        Box.SetEmailReadState(Box.Letters[0]);

        // The moon festival of 2027 is on 15 September, and the player has been away since March.
        Visit(new(2027, 9, 15, 20, 0, 0, DateTimeKind.Utc));
        Assert.Equal([9, 6, 5, 3, 1], Forms);
        // State 1 marks a read letter. It survived the restart inside Visit, and the new letters
        // are unread.
        Assert.Equal([5], Box.Letters.Where(static mail => mail.state == 1).Select(static mail => mail.form));
        for (var day = 0; day < 4; day++)
            Visit(Now.AddDays(1));
        Assert.Equal([4, 9, 6, 5, 3, 1], Forms);

        Visit(new(2027, 12, 24, 18, 0, 0, DateTimeKind.Utc));
        Visit(new(2028, 1, 2, 12, 0, 0, DateTimeKind.Utc));
        Assert.Equal([9, 8, 7, 4, 9, 6, 5, 3, 1], Forms);
    }

    [Fact]
    public void Letters_are_synchronized_with_the_server()
    {
        MainThread.Enter();
        using var server = new TestServer();
        var services = SdkBridge.Services;
        // The host has to be in the file before the services are created and HttpManager starts,
        // so that the requests reach the test server.
        File.WriteAllText(Path.Combine(Platform.UserFolder, "services.json"), $$"""{"host": "{{server.Host}}"}""");
        SdkBridge.Services = new OfflineServices();
        HttpManager.Init();
        var user = LoginUserData.Guest.userId + "_shop";
        server.SendLetter(user, 1, "Hello");
        server.SendLetter(user, 2, "Good bye");

        Visit(Now);
        RunUntil(static () => Box.Letters.Count == 2);
        Box.SetEmailReadState(Box.Letters.Find(static mail => mail.id == 2)!);
        // The server must know that letter 2 was read before the local copy is cleared below, or
        // the state couldn't come back.
        RunUntil(() => server.Requests.Contains("/mini-mail/mail/state"));
        // Some servers leave out an empty list. The game continues to ask them.
        const string looks = "/mini-mail/mail/query-new";
        server.Files[looks] = """{"code":0,"msg":"","data":{}}"""u8.ToArray();
        var before = server.Requests.Count(static path => path == looks);
        // More than two further requests show that the box kept asking after it got the reply
        // without a list.
        RunUntil(() => server.Requests.Count(static path => path == looks) > before + 2);
        // Other servers send null for a missing text.
        server.Files[looks] = """{"code":0,"msg":"","data":{"list":[{"id":9,"title":"Short","body":null,"attachment":null}]}}"""u8.ToArray();
        RunUntil(static () => Box.Letters.Exists(static mail => mail is { title: "Short", body: "" }));
        server.Files.Clear();
        server.SendLetter(user, 3, "Again");
        // The four are 1, 2, 9 and 3. Letter 9 exists only in the prepared reply, so just three
        // return after the local data is cleared.
        RunUntil(static () => Box.Letters.Count == 4);

        // Another computer gets the letters with their state.
        DataManagerPool.Instance.GetModel<EmailManager>()!.data.Datas.Clear();
        Visit(Now);
        RunUntil(static () => Box.Letters.Count == 3);
        Assert.Equal([2], Box.Letters.Where(static mail => mail.state == 1).Select(static mail => mail.id));

        // The player has deleted all letters on another computer.
        var removal = HttpManager.Send<object>("/mini-mail/mail/remove", new { list = (long[])[1, 2, 3] }, ("uid-for-mail", user));
        RunUntil(() => removal.IsCompleted);
        Visit(Now);
        // Only ids above 0 are checked, so other letters may stay.
        RunUntil(static () => !Box.Letters.Exists(static mail => mail.id > 0));

        // The file goes first, so that the services created next no longer find the test host. The
        // earlier services object is put back last.
        File.Delete(Path.Combine(Platform.UserFolder, "services.json"));
        SdkBridge.Services = new OfflineServices();
        HttpManager.Init();
        SdkBridge.Services = services;
    }

    [Theory]
    [InlineData(3, new[] { 5L, 4L, 3L })]
    [InlineData(0, new[] { 5L, 4L, 3L, 2L, 1L })]
    public void The_oldest_letters_above_the_limit_are_deleted(int limit, long[] left)
    {
        var manager = new EmailManager();
        var before = Tables.settingConfig.EmailLimit;
        Tables.settingConfig.EmailLimit = limit;
        // Letter 2 is added twice but kept once, which leaves five. The id is also the time, so
        // limit 3 deletes 1 and 2, while limit 0 deletes nothing.
        manager.Add(((long[])[2, 5, 1, 2, 4, 3]).Select(static id => new EmailData { id = id, timeCreated = id }));
        Assert.Equal(5 - left.Length, manager.DeleteOverMails().Count);
        Assert.Equal(left, manager.data.Datas.Select(static mail => mail.id).OrderDescending());
        Tables.settingConfig.EmailLimit = before;
    }

    [Fact]
    public void Long_letters_are_shortened()
    {
        var manager = new EmailManager();
        manager.Add([new() { id = 1, title = new('a', 1 << 20), body = "b" + string.Concat(Enumerable.Repeat("🧋", 1 << 20)) }]);
        var letter = Assert.Single(manager.data.Datas);
        // Each emoji takes two chars, so after the "b" a cut at 5000 would split one. 1 + 2 * 2499
        // gives 4999.
        Assert.Equal((100, 4999), (letter.title!.Length, letter.body!.Length));
    }

    static void Serve(int cups)
    {
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.FinishMilk, cups);
        Now = Now.AddMinutes(1);
        Box.Updata(60, 60);
    }

    /// <summary>
    /// The box makes progress only when it is updated, so it is updated before each check.
    /// </summary>
    static void RunUntil(Func<bool> until) => TestServer.Wait(() =>
    {
        Box.Updata(1, 1);
        return until();
    });

    static void Visit(DateTime time)
    {
        Now = time;
        StartAgain();
        AdvanceTime(TimeSpan.FromSeconds(1));
        Box.Updata(60, 60);
    }
}
