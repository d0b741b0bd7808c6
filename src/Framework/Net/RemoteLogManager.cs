using System.Globalization;
using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Sends the game's log to the server that services.json names for it, so that support can look into problems. Messages are sent
/// one after the other, and each is repeated until the server accepts it.
/// </summary>
public sealed class RemoteLogManager : ControlBase<RemoteLogManager>
{
    const int MaxLines = 51, MaxWaiting = 20, MaxRefusals = 50, MaxReceiptSize = 1 << 16;
    const float Interval = 1;

    readonly Lock gate = new();
    readonly string version = AppInfoManager.GetVersionName(), device = MD5Utils.MD5(AppInfoManager.GetDeviceId());

    /// <summary>Messages that the server has not accepted yet.</summary>
    readonly Queue<Message> waiting = [];

    /// <summary>Lines of the log that are not in a message yet.</summary>
    List<MsgLogData> lines = [];

    /// <summary>Address of the server for the log; null if there is none.</summary>
    Uri? collector;

    bool isSending;

    /// <summary>Seconds since the last attempt to send a message.</summary>
    float sinceSent;

    /// <summary>Number of the last line.</summary>
    int seq;

    /// <summary>Number of failed attempts since the last successful one.</summary>
    int refusals;

    public override void OnInit()
    {
        collector = HttpManager.AddressOf(SDKToolManager.GetGameBizDomainStatic(HttpManager.Game, "log"));
        if (collector != null)
            Log.Written += OnLogMessage;
    }

    public override void OnDispose()
    {
        Log.Written -= OnLogMessage;
        base.OnDispose();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (collector == null || refusals > MaxRefusals)
            return;
        sinceSent += realElapsed;
        if (sinceSent < Interval)
            return;
        sinceSent = 0;
        if (waiting.Count < MaxWaiting && BuildPayload() is { } message)
            waiting.Enqueue(message);
        if (!isSending && waiting.TryPeek(out var next))
            Send(next, collector);
    }

    async void Send(Message message, Uri collector)
    {
        isSending = true;
        var answer = await HttpManager.SendBytes(new(collector, "api/logs/collect"), message, MaxReceiptSize, HttpManager.Timeout, default, []);
        isSending = false;
        var isAccepted = answer != null && Json.ToObject<RemoteLogReceipt>(Encoding.UTF8.GetString(answer))?.code == "0";
        refusals = isAccepted ? 0 : refusals + 1;
        if (isAccepted)
            waiting.Dequeue();
        if (refusals > MaxRefusals)
            Log.Written -= OnLogMessage;
    }

    /// <summary>Called on any thread. Lines are dropped while too many wait.</summary>
    void OnLogMessage(LogLevel level, string text)
    {
        lock (gate)
        {
            if (lines.Count >= MaxLines)
                return;
            var time = DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
            lines.Add(new(time, version, AppSetting.MineGameName, device, $"{level}: {GamePath.Hide(text)}", "", ++seq));
        }
    }

    Message? BuildPayload()
    {
        lock (gate)
        {
            if (lines.Count == 0)
                return null;
            var message = new Message($"{Guid.NewGuid():N}{TimeHelper.NowTimestamp}", lines);
            lines = [];
            return message;
        }
    }

    /// <param name="uuid">Unique id, by which the server recognises a repeated message.</param>
    sealed record Message(string uuid, List<MsgLogData> data);

    /// <param name="dev_id">Digest of the device id. The id itself is secret, because it opens a guest's records.</param>
    sealed record MsgLogData(string time, string appver, string pkg, string dev_id, string message, string jqz_id, int seq);

    sealed record RemoteLogReceipt(string code);
}
