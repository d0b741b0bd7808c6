/*
 * Plays the game's online services over HTTP on the loopback interface, with accounts, records,
 * mail, rankings and log collection held in dictionaries. Listen accepts connections and gives
 * each to Answer on a task of its own. Answer asks FaultOf what shall go wrong, lets Handle
 * compute the reply unless the fault skips it, and then sends, shortens or drops that reply. The
 * dictionaries are shared by these tasks and the test's thread, so they are used under one lock,
 * which the private helpers expect their caller to hold. Tests read the results through copies.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using Zoqa.Engine;

namespace Zoqa.Tests.Net;

/// <summary>What can go wrong with a request.</summary>
public enum Fault
{
    /// <summary>
    /// TwoMachinesTests casts random numbers from 0 up to Huge to this type, so the values must
    /// stay without gaps and Huge must stay last.
    /// </summary>
    None,

    /// <summary>The server reads the request late.</summary>
    Slow,

    /// <summary>The server handles the request, but answers too late.</summary>
    LateAnswer,

    /// <summary>The connection breaks before or after the server handles the request.</summary>
    GoneBefore, GoneAfter,

    /// <summary>The connection breaks in the middle of the answer.</summary>
    Half,

    /// <summary>The server answers with an HTTP error, a web page, an error code, or 20 megabytes.</summary>
    Broken, Unreadable, Refusing, Huge,
}

/// <summary>
/// A server on this computer that knows the whole protocol and keeps all data in memory. Each login ends the player's previous
/// one. Tests can choose which requests fail.
/// </summary>
public sealed class TestServer : IDisposable
{
    /// <summary>
    /// NoToken answers a token that was not issued here, Replaced one that a later login has
    /// overtaken, and Refused a request that the server understands but declines.
    /// </summary>
    const int NoToken = 1004, Replaced = 1019, Refused = 7;

    /// <summary>
    /// Handlers and test methods take this lock before they touch the collections below. Helpers
    /// such as LogIn and LettersOf don't take it themselves.
    /// </summary>
    readonly Lock gate = new();
    readonly HttpListener listener = new();
    /// <summary>
    /// Maps account names to players. After a bind that keeps the guest's name, two names lead to
    /// the same Player object.
    /// </summary>
    readonly Dictionary<string, Player> users = [];
    /// <summary>
    /// Old tokens stay here after a new login. That is how a replaced token can be told from an
    /// unknown one.
    /// </summary>
    readonly Dictionary<string, Player> tokens = [];
    readonly Dictionary<string, List<JsonNode>> letters = [];
    readonly Dictionary<(string List, string Uid), JsonNode> ranks = [];
    readonly List<string> asked = [];
    readonly List<(int, string)> logs = [];

    /// <summary>
    /// Begins with the time in seconds, so that after a restart no player gets the number of another one, and with it their shop.
    /// </summary>
    long lastUid = DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    public TestServer(int port = 0)
    {
        // With port 0, a port can be taken between FreePort and Start, so up to ten failures are
        // followed by another try with a new port. With a fixed port, the first failure reaches
        // the caller.
        for (var attempt = 0; !listener.IsListening; attempt++)
            try
            {
                Host = $"127.0.0.1:{(port == 0 ? FreePort() : port)}";
                listener.Prefixes.Clear();
                listener.Prefixes.Add($"http://{Host}/");
                listener.Start();
            }
            catch (HttpListenerException) when (attempt < 10 && port == 0)
            {
                // Another program has taken the port first.
            }
        _ = Task.Run(Listen);
    }

    /// <summary>Folder with the files for this version of the game.</summary>
    public static string VersionFolder => $"/zoqa/Release/proj_zoqa/desktop/zoqa/{AppInfoManager.GetVersionName()}/";

    /// <summary>Delay for slow requests and late answers, in milliseconds.</summary>
    public int Late { get; set; } = 400;

    public string Host { get; private set; } = "";

    /// <summary>Time by which the server's clock is ahead.</summary>
    public TimeSpan Ahead { get; set; }

    /// <summary>Chooses the fault for a request by its path.</summary>
    public Func<string, Fault> FaultOf { get; set; } = static _ => Fault.None;

    /// <summary>Files on the server by path. They also replace its usual answers.</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>Number of downloads that were resumed.</summary>
    public int Resumed { get; private set; }

    /// <summary>Paths of all requests.</summary>
    public List<string> Requests
    {
        // Returns a copy, so a test can go through the list while further requests arrive.
        get
        {
            lock (gate)
                return [.. asked];
        }
    }

    /// <summary>Numbers and texts of the log lines that games have sent.</summary>
    public List<(int Number, string Text)> Logs
    {
        get
        {
            lock (gate)
                return [.. logs];
        }
    }

    /// <summary>Texts that must never appear in a log.</summary>
    public List<string> Secrets { get; } = [];

    // Games that start later are offline again.
    public void Dispose()
    {
        // Closing makes the pending GetContextAsync throw, which ends the loop in Listen.
        listener.Close();
        SdkBridge.Services = new OfflineServices();
        HttpManager.Init();
    }

    /// <summary>Runs frames until a condition is met.</summary>
    public static void Wait(Func<bool> until)
    {
        // The limit is 20 seconds of real time, while each frame advances the world by 0.01
        // however long it took. If the condition holds at the start, no frame runs.
        for (var end = DateTime.UtcNow.AddSeconds(20); !until(); Thread.Yield())
        {
            Assert.True(DateTime.UtcNow < end, "The condition was not met in time");
            MainThread.Enter();
            World.Current.Step(0.01);
            World.Current.EndFrame();
        }
    }

    /// <summary>Records that the server has of a user, by key.</summary>
    public Dictionary<string, string> RecordsOf(string userId)
    {
        // Copies the texts without their versions. An unknown user gives an empty dictionary.
        lock (gate)
            return users.TryGetValue(userId, out var player)
                ? player.Records.ToDictionary(static record => record.Key, static record => record.Value.Text)
                : [];
    }

    /// <summary>Gives a user older records, as when a backup of the server is restored.</summary>
    public void RestoreRecords(string userId, Dictionary<string, string> records)
    {
        // The user must have logged in before. Version 0 is lower than what a game may remember
        // from later saves, and the next update of the key makes it 1. Records with other keys
        // stay as they are.
        lock (gate)
            foreach (var (key, text) in records)
                users[userId].Records[key] = (text, Version: 0);
    }

    /// <summary>Logs a player in as if they had opened the game on another computer.</summary>
    public void LogInElsewhere(string userId)
    {
        // The login issues a new token, so the next request with the running game's token is
        // answered with code 1019.
        lock (gate)
            LogIn(userId);
    }

    public void SendLetter(string user, int id, string title)
    {
        // The id also serves as the creation time, so a letter with a higher id counts as newer.
        lock (gate)
            LettersOf(user).Add(new JsonObject
            {
                ["id"] = id, ["title"] = title, ["body"] = "", ["form"] = 0, ["state"] = 0, ["timeCreated"] = id,
            });
    }

    static int FreePort()
    {
        // Port 0 lets the system choose an unused port. It is released again on return, which
        // leaves a short gap before the HTTP listener takes it.
        using var socket = new TcpListener(IPAddress.Loopback, 0);
        socket.Start();
        return ((IPEndPoint)socket.LocalEndpoint).Port;
    }

    /// <summary>
    /// Doesn't wait for the answer, so a slow request cannot hold up the ones after it.
    /// </summary>
    async Task Listen()
    {
        while (listener.IsListening)
            try
            {
                var context = await listener.GetContextAsync();
                _ = Task.Run(() => Answer(context));
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
    }

    async Task Answer(HttpListenerContext context)
    {
        try
        {
            // This path has no query string and is still escaped. FaultOf and Files get it in this
            // form.
            var path = context.Request.Url!.AbsolutePath;
            Fault fault;
            // FaultOf runs under the lock, so its calls don't overlap even when requests arrive
            // together. It is called once per request, and the steps below share its result.
            lock (gate)
            {
                asked.Add(path);
                fault = FaultOf(path);
            }
            using var reader = new StreamReader(context.Request.InputStream, Encoding.UTF8);
            var body = await reader.ReadToEndAsync();
            // The body has been read by now, but its effect on the data comes late, perhaps after
            // the game has given up and sent the request again.
            if (fault == Fault.Slow)
                await Task.Delay(Late);
            // These faults leave the data unchanged. After GoneAfter, LateAnswer and Half the data
            // has changed although the game gets no usable answer, so the game must cope with its
            // request having worked. The empty array keeps an ignored request from looking like an
            // unknown path, which is null and gives 404.
            var isIgnored = fault is Fault.GoneBefore or Fault.Broken or Fault.Unreadable or Fault.Refusing or Fault.Huge;
            var answer = isIgnored ? [] : Handle(context.Request, path, body);
            if (fault == Fault.LateAnswer)
                await Task.Delay(Late);
            if (fault is Fault.GoneBefore or Fault.GoneAfter)
            {
                // Abort drops the connection without a status or a body.
                context.Response.Abort();
                return;
            }
            // Only the start of the range counts: "bytes=4-" splits into "bytes", "4" and "",
            // which gives 4. Without the header, the answer starts at 0.
            var start = int.Parse(context.Request.Headers["Range"]?.Split('=', '-')[1] ?? "0");
            // The order decides: Broken wins over everything, then a missing answer, then a
            // resumed download. Unreadable, Refusing and Huge arrive with a status of success, so
            // the game can detect them only by their content.
            context.Response.StatusCode = fault == Fault.Broken ? 500 : answer == null ? 404 : start > 0 ? 206 : 200;
            if (start > 0)
            {
                // For a file of 10 bytes and a start of 4, the header is "bytes 4-9/10" and the
                // body has the last 6 bytes.
                Resumed++;
                context.Response.Headers["Content-Range"] = $"bytes {start}-{answer!.Length - 1}/{answer.Length}";
            }
            // Faults with a body of their own replace the answer. Huge sends 20 × 1,048,576 zero
            // bytes. A broken or unknown request gets an empty body.
            var content = fault switch
            {
                Fault.Unreadable => "<html>Welcome to this hotel's network</html>"u8.ToArray(),
                Fault.Refusing => "{\"code\":7,\"msg\":\"no\"}"u8.ToArray(),
                Fault.Huge => new byte[20 << 20],
                _ => answer?[start..] ?? [],
            };
            // Without the length, the answer would be sent in pieces, and each would wait for a confirmation.
            context.Response.ContentLength64 = content.Length;
            // The header has announced the full length, so after half of the bytes and an abort
            // the game can see that the rest is missing. Of 41 bytes, 20 are sent.
            await context.Response.OutputStream.WriteAsync(fault == Fault.Half ? content[..(content.Length / 2)] : content);
            if (fault == Fault.Half)
                context.Response.Abort();
            else
                context.Response.Close();
        }
        catch (Exception error) when (error is HttpListenerException or IOException or ObjectDisposedException)
        {
            // The game has closed the connection.
        }
    }

    /// <summary>
    /// Turns a request into the bytes of its answer, or null for an unknown path. Files come first,
    /// so a test can replace any answer of the protocol by its path.
    /// </summary>
    byte[]? Handle(HttpListenerRequest request, string path, string body)
    {
        lock (gate)
        {
            if (Files.TryGetValue(path, out var file))
                return file;
            // Logs need no token. The code in this answer is a text, while the other answers have
            // a number.
            if (path == "/api/logs/collect")
            {
                logs.AddRange(JsonNode.Parse(body)!["data"]!.AsArray().Select(static line => ((int)line!["seq"]!, (string)line["message"]!)));
                return "{\"code\":\"0\",\"msg\":\"\"}"u8.ToArray();
            }
            // Some requests have no body. They get an empty object, because an empty text is not
            // valid JSON.
            var (code, data) = Handle(path, body == "" ? new JsonObject() : JsonNode.Parse(body)!, request.Headers);
            return code < 0 ? null : Encoding.UTF8.GetBytes(new JsonObject { ["code"] = code, ["msg"] = "", ["data"] = data }.ToJsonString());
        }
    }

    (int Code, JsonNode? Data) Handle(string path, JsonNode asked, System.Collections.Specialized.NameValueCollection headers)
    {
        // These requests work without a token: a game needs the login to get one.
        switch (path)
        {
            case "/mini-data/sys/nowTime":
                return (0, new JsonObject { ["nowTime"] = (DateTimeOffset.UtcNow + Ahead).ToUnixTimeMilliseconds() });
            case "/mini-data/auth/login":
                return (0, LogIn((string)asked["userId"]!));
        }
        // Mail knows its user by a header of its own, not by the token. The name is escaped there,
        // since it can contain characters that a header cannot carry, such as Chinese ones.
        if (path.StartsWith("/mini-mail/mail/", StringComparison.Ordinal))
            return HandleMail(path["/mini-mail/mail/".Length..], asked, Uri.UnescapeDataString(headers["uid-for-mail"] ?? ""));
        // A missing header becomes an empty text, which is not among the tokens, so it also gives
        // code 1004.
        if (!tokens.TryGetValue(headers["token"] ?? "", out var player))
            return (NoToken, null);
        // The token is known, but the player has received a newer one since.
        if (player.Token != headers["token"])
            return (Replaced, null);
        return path switch
        {
            "/mini-data/data/private/version" => (0, new JsonObject { ["version"] = Versions(player, Keys(asked)) }),
            "/mini-data/data/private/get" => (0, new JsonObject
            {
                ["data"] = Texts(player, Keys(asked)),
                ["version"] = Versions(player, Keys(asked)),
            }),
            "/mini-data/data/private/update" => (0, new JsonObject { ["version"] = Update(player, asked["Datas"]!.AsObject()) }),
            "/mini-data/data/user/uploaded" => MarkUploaded(player),
            "/mini-data/data/private/exists" => (0, new JsonObject { ["uid"] = player.Uid, ["exists"] = player.Records.Count > 0 }),
            "/mini-data/data/visit/get" => GetOtherPlayer((long)asked["uid"]!, Keys(asked)),
            "/mini-data/data/user/ext" => SetUserExt(player, (string?)asked["userExt"]),
            "/mini-data/data/attachment/get" => (0, new JsonObject
            {
                ["list"] = new JsonArray([.. player.Attachments.Select(static attachment => attachment.DeepClone())]),
            }),
            "/mini-data/data/bind" => BindAccount(asked, isForced: false),
            "/mini-data/auth/unsafe/bind" => BindAccount(asked, isForced: true),
            "/mini-data/data/unreg" => Delete((string)asked["userId"]!),
            "/mini-toplist/knock" => SaveRank(asked),
            "/mini-toplist/query" => (0, Ranking((string)asked["name"]!, (string)asked["uid"]!)),
            _ => (-1, null),
        };
    }

    /// <summary>
    /// The first login with a name creates the player. Names and tokens go into Secrets, so that
    /// tests can search the logs for them.
    /// </summary>
    JsonObject LogIn(string userId)
    {
        if (!users.TryGetValue(userId, out var player))
            users[userId] = player = new(++lastUid);
        Secrets.Add(userId);
        return StartSession(player, userId);
    }

    /// <summary>
    /// Also used after a bind. Overwriting Token ends the player's earlier session, whose token
    /// still leads to the player in the dictionary.
    /// </summary>
    JsonObject StartSession(Player player, string userId)
    {
        player.Token = Guid.NewGuid().ToString("N");
        tokens[player.Token] = player;
        Secrets.Add(player.Token);
        // A player counts as new until the first record is saved, not just at the first login.
        return new()
        {
            ["uid"] = player.Uid, ["userId"] = userId, ["token"] = player.Token, ["isDataUploaded"] = player.IsUploaded,
            ["isNewPlayer"] = player.Records.Count == 0, ["shortId"] = null, ["userExt"] = player.UserExt,
        };
    }

    static string[] Keys(JsonNode asked) => [.. asked["keys"]!.AsArray().Select(static key => (string)key!)];

    /// <summary>
    /// Keys without a record are left out of the answer rather than given as null.
    /// </summary>
    static JsonObject Texts(Player player, string[] keys) =>
        new(keys.Where(player.Records.ContainsKey).Select(key => new KeyValuePair<string, JsonNode?>(key, player.Records[key].Text)));

    static JsonObject Versions(Player player, string[] keys) =>
        new(keys.Where(player.Records.ContainsKey).Select(key => new KeyValuePair<string, JsonNode?>(key, player.Records[key].Version)));

    static JsonObject Update(Player player, JsonObject records)
    {
        // Versions count per key: the first save gets 0, the second 1. The number that the game
        // knows is not compared, so the last save wins.
        foreach (var (key, text) in records)
            player.Records[key] = ((string)text!, player.Records.TryGetValue(key, out var known) ? known.Version + 1 : 0);
        return Versions(player, [.. records.Select(static record => record.Key)]);
    }

    /// <summary>
    /// The next login reports this flag as isDataUploaded.
    /// </summary>
    static (int, JsonNode?) MarkUploaded(Player player)
    {
        player.IsUploaded = true;
        return (0, null);
    }

    (int, JsonNode?) GetOtherPlayer(long uid, string[] keys) => users.Values.FirstOrDefault(player => player.Uid == uid) is { } other
        ? (0, new JsonObject { ["uid"] = uid, ["data"] = Texts(other, keys) })
        : (Refused, null);

    static (int, JsonNode?) SetUserExt(Player player, string? text)
    {
        player.UserExt = text;
        return (0, null);
    }

    (int, JsonNode?) BindAccount(JsonNode asked, bool isForced)
    {
        var (userId, guestId) = ((string)asked["userId"]!, (string)asked["guestUserId"]!);
        // The guest must exist under the given number. Without force, the account must also have
        // no records, so that no shop is overwritten, and it must have logged in before, or the
        // lookup throws.
        if (!users.TryGetValue(guestId, out var guest) || guest.Uid != (long)asked["guestUid"]! || (!isForced && users[userId].Records.Count > 0))
            return (Refused, null);
        // If the flag is missing, the guest's name is freed, and a later login with it creates a
        // new player with a new number.
        if ((bool?)asked["keepGuestUserId"] != true)
            users.Remove(guestId);
        // A JSON node can have only one parent, so a node from the request must be cloned before
        // it goes into another object.
        if (asked["attachment"] is { } attachment)
            guest.Attachments.Add(new JsonObject { ["attachment"] = attachment.DeepClone(), ["userId"] = userId });
        // The account now leads to the guest's player, with the guest's number and records. What
        // the account had before is no longer found by its name.
        users[userId] = guest;
        return (0, StartSession(guest, userId));
    }

    (int, JsonNode?) Delete(string userId) => users.Remove(userId) ? (0, new JsonObject { ["state"] = 2 }) : (Refused, null);

    /// <summary>
    /// Creates the mailbox at its first use, so the handlers need no case for an unknown user.
    /// </summary>
    List<JsonNode> LettersOf(string user) => letters.TryGetValue(user, out var known) ? known : letters[user] = [];

    (int, JsonNode?) HandleMail(string action, JsonNode asked, string user)
    {
        var all = LettersOf(user);
        switch (action)
        {
            case "query-count":
                return (0, new JsonObject { ["count"] = all.Count });
            case "query-list" or "query-new":
                // There are no pages: both queries return the whole mailbox. The letters are
                // cloned because they stay in the list while the copies become part of the answer.
                return (0, new JsonObject { ["total"] = all.Count, ["list"] = new JsonArray([.. all.Select(static letter => letter.DeepClone())]) });
            case "state":
                // The states are an object with ids as names, such as {"5": 1}, so the ids are
                // compared as texts. Each id must belong to a letter.
                foreach (var (id, state) in asked["states"]!.AsObject())
                    all.Find(letter => $"{letter["id"]}" == id)!["state"] = (int)state!;
                return (0, null);
            case "remove":
                // Comparing texts accepts ids as numbers or as strings. Ids without a letter are
                // ignored.
                all.RemoveAll(letter => asked["list"]!.AsArray().Any(id => $"{id}" == $"{letter["id"]}"));
                return (0, null);
            default:
                return (-1, null);
        }
    }

    (int, JsonNode?) SaveRank(JsonNode asked)
    {
        // Keeps one entry per list and player. A later score replaces the earlier one even if it
        // is lower.
        ranks[((string)asked["name"]!, (string)asked["uid"]!)] = asked.DeepClone();
        return (0, null);
    }

    /// <summary>
    /// A player who isn't in the list gets place 0, because FindIndex returns -1. With scores of 30
    /// and 50, the player with 30 gets place 2.
    /// </summary>
    JsonObject Ranking(string list, string uid)
    {
        var best = ranks.Where(rank => rank.Key.List == list).Select(static rank => rank.Value)
            .OrderByDescending(static rank => (int)rank["score"]!).ToList();
        return new()
        {
            ["no"] = best.FindIndex(rank => (string)rank["uid"]! == uid) + 1,
            ["list"] = new JsonArray([.. best.Select(static (rank, index) => new JsonObject
            {
                ["no"] = index + 1, ["score"] = (int)rank["score"]!, ["ext"] = rank["ext"]!.DeepClone(),
            })]),
        };
    }

    /// <summary>
    /// Holds the data apart from the account's name, so that a bind can move it to another name as
    /// a whole.
    /// </summary>
    sealed class Player(long uid)
    {
        public long Uid => uid;

        public string Token { get; set; } = "";

        public bool IsUploaded { get; set; }

        public string? UserExt { get; set; }

        public List<JsonNode> Attachments { get; } = [];

        public Dictionary<string, (string Text, int Version)> Records { get; } = [];
    }
}
