using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Text;
using System.Text.Json;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Answer of the server. <paramref name="Data"/> is null unless <see cref="IsOk"/>.</summary>
/// <param name="Code">Result code: 0 for success, <see cref="HttpManager.NoAnswer"/> if there is no valid answer.</param>
public readonly record struct Answer<T>(int Code, T? Data)
{
    [MemberNotNullWhen(true, nameof(Data))]
    public bool IsOk => Code == 0;
}

/// <summary>
/// Sends JSON requests to the game's server, for logins, records, letters and rankings. If the server does not answer in time,
/// the answer is <see cref="NoAnswer"/>. The content of requests and answers is never logged.
/// </summary>
public static class HttpManager
{
    public const int NoAnswer = -9999;

    /// <summary>Key of this game in requests to the services.</summary>
    public const string Game = "zoqa-u-na-gp";

    /// <summary>
    /// Name of the online parameter that selects a <see cref="DType"/>. The default is the servers for players.
    /// </summary>
    public const string DomainType = "NetDType";

    const int Port = 20129;
    const int MaxAnswerSize = 8 << 20, BufferSize = 1 << 16, LargeRequestSize = 10 << 10;

    static readonly HttpClient client = new(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false, MaxConnectionsPerServer = 20 })
    {
        Timeout = System.Threading.Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = MaxAnswerSize,
    };

    /// <summary>Addresses of the services, by the first word of their paths.</summary>
    static readonly ConcurrentDictionary<string, Uri> hosts = [];

    static int openRequests;

    /// <summary>Raised when the server no longer accepts the login, with its result code.</summary>
    public static event Action<int>? LoginInvalid;

    /// <summary>Address of the game's server; null if the game is offline.</summary>
    public static Uri? Server { get; private set; }

    /// <summary>
    /// Address of the server for large files, which can exist without <see cref="Server"/>; null if there is none.
    /// </summary>
    public static Uri? Files { get; private set; }

    /// <summary>Folder with the operator's files for this version of the program. Test builds use another folder.</summary>
    public static Uri? VersionFiles
    {
        get
        {
            var build = GlobalData.IsReleaseVersion ? "Release" : "Test";
            return Files is { } files
                ? new(files, $"zoqa/{build}/{AppSetting.MineGameName}/desktop/zoqa/{AppInfoManager.GetVersionName()}/")
                : null;
        }
    }

    /// <summary>Token from the login, by which the server identifies the player.</summary>
    public static string Token { get; set; } = "";

    /// <summary>Sends requests for the player who is logged in.</summary>
    public static LoginTransmitter LoginTransmitter => new(Token);

    /// <summary>Maximum time to wait for an answer.</summary>
    public static TimeSpan Timeout { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>Whether any request still waits for its answer.</summary>
    public static bool HasOpenRequests => openRequests > 0;

    /// <summary>Looks up the addresses of the servers.</summary>
    /// <returns>Whether the game has a server.</returns>
    public static bool Init()
    {
        Token = "";
        hosts.Clear();
        if (GlobalData.IsReleaseVersion && AppInfoManager.GetOnlineConfigParams(DomainType) is not ("" or "1"))
        {
            Log.Warning($"The parameter {DomainType} is for tests: this game does not use the real servers");
            ReportManager.ReportTool("GetDomain_illegal");
            SDKToolManager.ShowToast("错误!，非法的域名获取模式");
        }
        var host = SDKToolManager.GetNetworkingStateStatic() == 0 ? "" : SDKToolManager.GetGameBizDomainStatic(Game);
        Server = AddressOf(host);
        if (Server == null && host != "")
            CLog.ErrorNoBugly($"The server's host '{host}' is invalid");
        Files = AddressOf(SDKToolManager.GetGameCDNDomainStatic()) ?? Server;
        return Server != null;
    }

    /// <summary>Sends a request to a path such as "/mini-mail/mail/query-new".</summary>
    /// <param name="request">Content of the request, which is sent as JSON; null for a GET request.</param>
    public static Task<Answer<T>> Send<T>(string path, object? request, params (string Name, string Value)[] headers) =>
        Send<T>(Token, 0, path, request, default, headers);

    /// <summary>Sends a request with a certain token. The login needs this while another player is still logged in.</summary>
    /// <param name="protocol">Number of the request in the message about a failure; 0 to send no message.</param>
    public static async Task<Answer<T>> Send<T>(
        string token, int protocol, string path, object? request, CancellationToken cancellation = default,
        params (string Name, string Value)[] headers)
    {
        if (Server == null)
            return new(NoAnswer, default);
        Uri address = new(HostOf(path), path);
        var (bytes, failure) = await SendAndRead(address, request, Timeout, cancellation, [("token", token), .. headers], ReadBytes(MaxAnswerSize));
        var answer = Read<T>(bytes, out var message);
        if (!answer.IsOk)
        {
            Log.Warning($"NetHttp: {path} {(answer.Code == NoAnswer ? "has no answer" : $"is refused: {answer.Code}")}");
            if (protocol != 0 && (answer.Code != NoAnswer || failure != ""))
                MainThread.Post(() => ReportFailure(answer.Code, answer.Code == NoAnswer ? failure : message, address, protocol));
        }
        // Ignores requests with an older token, which may be refused after a new login.
        if (HttpErrorCode.EndsLogin(answer.Code) && token != "" && token == Token)
            MainThread.Post(() => LoginInvalid?.Invoke(answer.Code));
        return answer;
    }

    /// <summary>Downloads a file. Returns null if it does not arrive completely.</summary>
    /// <param name="maxSize">Maximum size in bytes. Larger files are rejected.</param>
    public static Task<byte[]?> Load(Uri file, int maxSize, TimeSpan timeout) => SendBytes(file, null, maxSize, timeout, default, []);

    /// <summary>Sends a message about a failed request to the game, and a report.</summary>
    static void ReportFailure(int code, string message, Uri address, int protocol)
    {
        var isAnswered = code != NoAnswer;
        if (isAnswered)
            MsgDispatcher.SendMessage(GlobalEventType.HttpServerErrorCode, code, message, protocol);
        else
            MsgDispatcher.SendMessage(GlobalEventType.HttpWebRequestError, message, address.AbsoluteUri, protocol);
        var detail = isAnswered ? $"{(HttpProtocolType)protocol}" : message;
        ReportManager.Send(Report.login_nethttperror, new() { login_errorcode = code, login_uid = detail });
    }

    /// <summary>Address of the service that the first word of a path names. Most services share one host.</summary>
    static Uri HostOf(string path) => hosts.GetOrAdd(
        path.Split('/')[1], static service => AddressOf(SDKToolManager.GetGameBizDomainStatic(Game, service)) ?? Server!);

    /// <summary>
    /// Address of a host such as "example.org:8080"; null if it is invalid. Only this computer is addressed without encryption.
    /// </summary>
    internal static Uri? AddressOf(string host)
    {
        if (!Uri.TryCreate("https://" + host, UriKind.Absolute, out var address))
            return null;
        var isOnlyHost = address.PathAndQuery == "/" && address.UserInfo == "" && address.Fragment == "";
        if (!isOnlyHost)
            return null;
        var port = host.TrimEnd('/').EndsWith($":{address.Port}", StringComparison.Ordinal) ? address.Port : Port;
        return new UriBuilder(address.IsLoopback ? "http" : "https", address.Host, port).Uri;
    }

    /// <summary>
    /// Downloads a file into a stream. If the stream already contains a part of the file, the download resumes there.
    /// </summary>
    /// <param name="onPiece">Called with the number of bytes of each piece that has arrived.</param>
    /// <returns>Whether the file has arrived completely.</returns>
    internal static async Task<bool> Load(Uri file, Stream stream, int maxSize, TimeSpan timeout, Action<int> onPiece)
    {
        var range = stream.Length == 0 ? "" : $"bytes={stream.Length}-";
        return (await SendAndRead(file, null, timeout, default, [("Range", range)], Write).ConfigureAwait(false)).Content;

        async Task<bool> Write(HttpContent content, CancellationToken cancellation)
        {
            // Some servers cannot resume a download and send the whole file again.
            if (content.Headers.ContentRange?.From != stream.Length)
                stream.SetLength(0);
            stream.Position = stream.Length;
            var piece = new byte[BufferSize];
            await using var source = await content.ReadAsStreamAsync(cancellation).ConfigureAwait(false);
            while (await source.ReadAsync(piece, cancellation).ConfigureAwait(false) is > 0 and var length)
            {
                if (stream.Length + length > maxSize)
                    return false;
                await stream.WriteAsync(piece.AsMemory(0, length), cancellation).ConfigureAwait(false);
                onPiece(length);
            }
            return true;
        }
    }

    /// <summary>Sends a request to any address, and returns the answer as it is; null if there is none.</summary>
    /// <param name="maxSize">Maximum size of the answer in bytes. Larger answers are rejected.</param>
    internal static async Task<byte[]?> SendBytes(
        Uri address, object? request, int maxSize, TimeSpan timeout, CancellationToken cancellation, (string Name, string Value)[] headers) =>
        (await SendAndRead(address, request, timeout, cancellation, headers, ReadBytes(maxSize)).ConfigureAwait(false)).Content;

    static Func<HttpContent, CancellationToken, Task<byte[]?>> ReadBytes(int maxSize) => async (content, cancellation) =>
    {
        if (content.Headers.ContentLength > maxSize)
            return null;
        await content.LoadIntoBufferAsync(maxSize, cancellation).ConfigureAwait(false);
        return await content.ReadAsByteArrayAsync(cancellation).ConfigureAwait(false);
    };

    /// <summary>
    /// Sends a request and reads the answer. This does not need the main thread, so it also completes after the game has ended.
    /// </summary>
    /// <returns>The content, or the reason why there is none.</returns>
    static async Task<(T? Content, string Failure)> SendAndRead<T>(
        Uri address, object? request, TimeSpan timeout, CancellationToken cancellation, (string Name, string Value)[] headers,
        Func<HttpContent, CancellationToken, Task<T?>> read)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        end.CancelAfter(timeout);
        Interlocked.Increment(ref openRequests);
        var start = Environment.TickCount64;
        var failure = "";
        var code = NetError.None;
        try
        {
            using var message = new HttpRequestMessage(request == null ? HttpMethod.Get : HttpMethod.Post, address);
            if (request != null)
            {
                var body = Encoding.UTF8.GetBytes(Json.ToJson(request));
                message.Content = new ByteArrayContent(body) { Headers = { ContentType = new("application/json", "UTF-8") } };
                if (body.Length > LargeRequestSize)
                    CLog.NetLog($"{address.AbsolutePath}: large request of {body.Length} bytes");
            }
            foreach (var (name, value) in headers)
                if (value != "")
                    message.Headers.Add(name, value);
            using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, end.Token).ConfigureAwait(false);
            if (response.StatusCode is HttpStatusCode.OK or HttpStatusCode.PartialContent)
                return (await read(response.Content, end.Token).ConfigureAwait(false), "");
            failure = $"{(int)response.StatusCode}";
            code = NetError.Refused;
        }
        catch (OperationCanceledException)
        {
            failure = "Timeout";
        }
        catch (Exception error) when (error is HttpRequestException or IOException or FormatException)
        {
            // Does not use the message of the exception, because it may contain parts of the request.
            failure = error is HttpRequestException { HttpRequestError: var kind } ? $"{kind}" : error.GetType().Name;
            code = NetError.NoConnection;
        }
        finally
        {
            Interlocked.Decrement(ref openRequests);
            var time = (int)(Environment.TickCount64 - start);
            MainThread.Post(() => ReportManager.ReportGameNetInfo(address.AbsoluteUri, code, failure, time));
        }
        CLog.NetLog($"{address.AbsolutePath}: {failure}");
        return (default, failure);
    }

    /// <summary>Reads an answer. If it has no data and the caller expects none, the data is an empty object.</summary>
    static Answer<T> Read<T>(byte[]? bytes, out string message)
    {
        var envelope = bytes == null ? null : Json.ToObject<Envelope>(Encoding.UTF8.GetString(bytes));
        message = envelope?.msg ?? "";
        if (envelope?.code is not { } code)
            return new(NoAnswer, default);
        // Does not read the data of a refused request, because it can have any form.
        if (code != 0)
            return new(code, default);
        T? data = default;
        if (envelope.data is { } sent)
            data = Json.ToObject<T>(sent.GetRawText());
        else if (typeof(T) == typeof(object))
            data = (T)new object();
        return data != null ? new(code, data) : new(NoAnswer, default);
    }

    sealed record Envelope(int? code, string? msg, JsonElement? data);
}

/// <summary>Reason for a failed request in reports. A timeout counts as <see cref="None"/>.</summary>
public enum NetError { None, NoConnection, Refused }

/// <summary>Result codes by which the server ends a login.</summary>
public static class HttpErrorCode
{
    public const int TOKEN_NO = 1004;
    public const int TOKEN_INVALID = 1006;

    /// <summary>The player has logged in on another computer.</summary>
    public const int TOKEN_Replaced = 1019;

    public static bool EndsLogin(int code) => code is TOKEN_NO or TOKEN_INVALID or TOKEN_Replaced;
}
