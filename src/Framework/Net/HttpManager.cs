using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Text;
using System.Text.Json;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>What came back; <paramref name="Data"/> only when <see cref="IsOk"/>.</summary>
/// <param name="Code">The server's own; 0 when it did what was asked, <see cref="HttpManager.NoAnswer"/> when nobody understood it.</param>
public readonly record struct Answer<T>(int Code, T? Data)
{
    [MemberNotNullWhen(true, nameof(Data))]
    public bool IsOk => Code == 0;
}

/// <summary>
/// Speaks JSON with the game's server: login and records, letters, rankings. Every question is answered, in a later frame,
/// and soon enough; without a server, with <see cref="NoAnswer"/>. What is sent and what comes back never shows in the log.
/// </summary>
public static class HttpManager
{
    public const int NoAnswer = -9999;

    /// <summary>By which the services know this game.</summary>
    public const string Game = "zoqa-u-na-gp";

    /// <summary>The parameter that chooses a <see cref="DType"/>; without it the real servers answer.</summary>
    public const string DomainType = "NetDType";

    const int Port = 20129;
    const int LargestAnswer = 8 << 20, PieceLength = 1 << 16, MuchToSend = 10 << 10;

    static readonly HttpClient client = new(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false, MaxConnectionsPerServer = 20 })
    {
        Timeout = System.Threading.Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = LargestAnswer,
    };

    static readonly ConcurrentDictionary<string, Uri> hosts = [];

    static int asking;

    /// <summary>The server no longer accepts this login; tells its code.</summary>
    public static event Action<int>? LoginInvalid;

    /// <summary>Null while the game is offline.</summary>
    public static Uri? Server { get; private set; }

    /// <summary>Hands out large files, also where the game has no other server.</summary>
    public static Uri? Files { get; private set; }

    /// <summary>What the operator has for this version of the program. Test builds have a place of their own.</summary>
    public static Uri? VersionFiles => Files is not { } files ? null
        : new(files, $"zoqa/{(GlobalData.IsReleaseVersion ? "Release" : "Test")}/{AppSetting.MineGameName}/desktop/zoqa/{AppInfoManager.GetVersionName()}/");

    /// <summary>Proves to the server who asks; from the login.</summary>
    public static string Token { get; set; } = "";

    /// <summary>Asks in the name of the player who is logged in.</summary>
    public static LoginTransmitter LoginTransmitter => new(Token);

    /// <summary>For one answer.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>An answer is still to come.</summary>
    public static bool IsAsking => asking > 0;

    /// <summary>Looks up whether the game has a server.</summary>
    public static bool Init()
    {
        Token = "";
        hosts.Clear();
        if (GlobalData.IsReleaseVersion && AppInfoManager.GetOnlineConfigParams(DomainType) is not ("" or "1"))
        {
            Log.Warning($"The parameter {DomainType} is for tests: this game does not speak with the real servers");
            ReportManager.ReportTool("GetDomain_illegal");
            SDKToolManager.ShowToast("错误!，非法的域名获取模式");
        }
        var host = SDKToolManager.GetNetworkingStateStatic() == 0 ? "" : SDKToolManager.GetGameBizDomainStatic(Game);
        Server = AddressOf(host);
        if (Server == null && host != "")
            CLog.ErrorNoBugly($"The server's host '{host}' makes no sense");
        Files = AddressOf(SDKToolManager.GetGameCDNDomainStatic()) ?? Server;
        return Server != null;
    }

    /// <summary>Sends a record to a path such as "/mini-mail/mail/query-new".</summary>
    /// <param name="request">Null only asks.</param>
    public static Task<Answer<T>> Send<T>(string path, object? request, params (string Name, string Value)[] headers) =>
        Send<T>(Token, 0, path, request, default, headers);

    /// <summary>For the login itself, which may have another token than the rest of the game.</summary>
    /// <param name="protocol">Its number: everybody hears of a failure by it. 0 for none.</param>
    public static async Task<Answer<T>> Send<T>(string token, int protocol, string path, object? request, CancellationToken giveUp = default, params (string Name, string Value)[] headers)
    {
        if (Server == null)
            return new(NoAnswer, default);
        Uri address = new(HostOf(path), path);
        var (bytes, failure) = await Ask(address, request, Patience, giveUp, [("token", token), .. headers], ReadBytes(LargestAnswer));
        var answer = Read<T>(bytes, out var message);
        if (!answer.IsOk)
        {
            Log.Warning($"NetHttp: {path} {(answer.Code == NoAnswer ? "has no answer" : $"is refused: {answer.Code}")}");
            if (protocol != 0 && (answer.Code != NoAnswer || failure != ""))
                MainThread.Post(() => TellFailure(answer.Code, answer.Code == NoAnswer ? failure : message, address, protocol));
        }
        // An old login may well be refused when there is a new one.
        if (HttpErrorCode.EndsLogin(answer.Code) && token != "" && token == Token)
            MainThread.Post(() => LoginInvalid?.Invoke(answer.Code));
        return answer;
    }

    /// <summary>A file of the server; null when it does not come whole.</summary>
    public static Task<byte[]?> Load(Uri file, int largest, TimeSpan patience) => SendBytes(file, null, largest, patience, default, []);

    static void TellFailure(int code, string message, Uri address, int protocol)
    {
        var isAnswered = code != NoAnswer;
        if (isAnswered)
            MsgDispatcher.SendMessage(GlobalEventType.HttpServerErrorCode, code, message, protocol);
        else
            MsgDispatcher.SendMessage(GlobalEventType.HttpWebRequestError, message, address.AbsoluteUri, protocol);
        ReportManager.Send(Report.login_nethttperror, new() { login_errorcode = code, login_uid = isAnswered ? $"{(HttpProtocolType)protocol}" : message });
    }

    /// <summary>Most services share one host; the first word of its paths names one that has another.</summary>
    static Uri HostOf(string path) => hosts.GetOrAdd(path.Split('/')[1], static service => AddressOf(SDKToolManager.GetGameBizDomainStatic(Game, service)) ?? Server!);

    /// <summary>"example.org", with a port if it is not the usual one. Only this very machine is spoken to openly.</summary>
    internal static Uri? AddressOf(string host)
    {
        if (!Uri.TryCreate("https://" + host, UriKind.Absolute, out var address) || address.PathAndQuery != "/" || address.UserInfo != "" || address.Fragment != "")
            return null;
        var port = host.TrimEnd('/').EndsWith($":{address.Port}", StringComparison.Ordinal) ? address.Port : Port;
        return new UriBuilder(address.IsLoopback ? "http" : "https", address.Host, port).Uri;
    }

    /// <summary>Writes a file of the server into a stream, and tells the length of each piece. What the stream has already is not asked for again.</summary>
    /// <returns>Whether it came to its end.</returns>
    internal static async Task<bool> Load(Uri file, Stream stream, int largest, TimeSpan patience, Action<int> onPiece)
    {
        return (await Ask(file, null, patience, default, [("Range", stream.Length == 0 ? "" : $"bytes={stream.Length}-")], Write).ConfigureAwait(false)).Content;

        async Task<bool> Write(HttpContent content, CancellationToken end)
        {
            // Not every server knows how to go on.
            if (content.Headers.ContentRange?.From != stream.Length)
                stream.SetLength(0);
            stream.Position = stream.Length;
            var piece = new byte[PieceLength];
            await using var source = await content.ReadAsStreamAsync(end).ConfigureAwait(false);
            for (var left = largest - stream.Length; await source.ReadAsync(piece, end).ConfigureAwait(false) is > 0 and var length; onPiece(length))
            {
                if ((left -= length) < 0)
                    return false;
                await stream.WriteAsync(piece.AsMemory(0, length), end).ConfigureAwait(false);
            }
            return true;
        }
    }

    internal static async Task<byte[]?> SendBytes(Uri address, object? request, int largest, TimeSpan patience, CancellationToken giveUp, (string Name, string Value)[] headers) =>
        (await Ask(address, request, patience, giveUp, headers, ReadBytes(largest)).ConfigureAwait(false)).Content;

    static Func<HttpContent, CancellationToken, Task<byte[]?>> ReadBytes(int largest) => async (content, end) =>
    {
        if (content.Headers.ContentLength > largest)
            return null;
        await content.LoadIntoBufferAsync(largest, end).ConfigureAwait(false);
        return await content.ReadAsByteArrayAsync(end).ConfigureAwait(false);
    };

    /// <summary>Comes to its end also when the game that asked has ended, and its frames with it.</summary>
    /// <returns>What was read, or why there is nothing.</returns>
    static async Task<(T? Content, string Failure)> Ask<T>(Uri address, object? request, TimeSpan patience, CancellationToken giveUp, (string Name, string Value)[] headers, Func<HttpContent, CancellationToken, Task<T?>> read)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(giveUp);
        end.CancelAfter(patience);
        Interlocked.Increment(ref asking);
        var (start, failure, code) = (Environment.TickCount64, "", NetError.None);
        try
        {
            using var message = new HttpRequestMessage(request == null ? HttpMethod.Get : HttpMethod.Post, address);
            if (request != null)
            {
                var body = Encoding.UTF8.GetBytes(Json.ToJson(request));
                message.Content = new ByteArrayContent(body) { Headers = { ContentType = new("application/json", "UTF-8") } };
                if (body.Length > MuchToSend)
                    CLog.NetLog($"{address.AbsolutePath}: {body.Length} bytes are much to send");
            }
            foreach (var (name, value) in headers)
                if (value != "")
                    message.Headers.Add(name, value);
            using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, end.Token).ConfigureAwait(false);
            if (response.StatusCode is HttpStatusCode.OK or HttpStatusCode.PartialContent)
                return (await read(response.Content, end.Token).ConfigureAwait(false), "");
            (failure, code) = ($"{(int)response.StatusCode}", NetError.Refused);
        }
        catch (OperationCanceledException)
        {
            failure = "Timeout";
        }
        catch (Exception error) when (error is HttpRequestException or IOException or FormatException)
        {
            // Its message may hold what was sent.
            (failure, code) = (error is HttpRequestException { HttpRequestError: var kind } ? $"{kind}" : error.GetType().Name, NetError.NoConnection);
        }
        finally
        {
            Interlocked.Decrement(ref asking);
            var time = (int)(Environment.TickCount64 - start);
            MainThread.Post(() => ReportManager.ReportGameNetInfo(address.AbsoluteUri, code, failure, time));
        }
        CLog.NetLog($"{address.AbsolutePath}: {failure}");
        return (default, failure);
    }

    /// <summary>What was done without saying more is answered with an empty object.</summary>
    static Answer<T> Read<T>(byte[]? bytes, out string message)
    {
        var envelope = bytes == null ? null : Json.ToObject<Envelope>(Encoding.UTF8.GetString(bytes));
        message = envelope?.msg ?? "";
        if (envelope?.code is not { } code)
            return new(NoAnswer, default);
        // A refusal may hold anything.
        if (code != 0)
            return new(code, default);
        var data = envelope.data is { } sent ? Json.ToObject<T>(sent.GetRawText()) : typeof(T) == typeof(object) ? (T)new object() : default;
        return data != null ? new(code, data) : new(NoAnswer, default);
    }

    sealed record Envelope(int? code, string? msg, JsonElement? data);
}

/// <summary>Why the network brought nothing, in reports. What came too late is no error of it.</summary>
public enum NetError { None, NoConnection, Refused }

/// <summary>Answers that end a login.</summary>
public static class HttpErrorCode
{
    public const int TOKEN_NO = 1004;
    public const int TOKEN_INVALID = 1006;

    /// <summary>The player has logged in somewhere else.</summary>
    public const int TOKEN_Replaced = 1019;

    public static bool EndsLogin(int code) => code is TOKEN_NO or TOKEN_INVALID or TOKEN_Replaced;
}
