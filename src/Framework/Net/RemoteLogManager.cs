using System.Globalization;
using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Sends what the game logs to somebody who looks into the player's troubles, where services.json names a place for it. One
/// message is under way at a time, and sent again until it is taken; some wait meanwhile.
/// </summary>
public sealed class RemoteLogManager : ControlBase<RemoteLogManager>
{
    const int MostLines = 51, MostWaiting = 20, MostRefusals = 50, LargestReceipt = 1 << 16;
    const float Interval = 1;

    readonly Lock gate = new();
    readonly string version = AppInfoManager.GetVersionName(), device = MD5Utils.MD5(AppInfoManager.GetDeviceId());
    readonly Queue<Message> waiting = [];
    List<MsgLogData> lines = [];
    Uri? collector;
    bool isSending;
    float sinceSent;
    int seq, refusals;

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
        if (collector == null || refusals > MostRefusals || (sinceSent += realElapsed) < Interval)
            return;
        sinceSent = 0;
        if (waiting.Count < MostWaiting && BuildPayload() is { } message)
            waiting.Enqueue(message);
        if (!isSending && waiting.TryPeek(out var next))
            Send(next, collector);
    }

    async void Send(Message message, Uri collector)
    {
        isSending = true;
        var answer = await HttpManager.SendBytes(new(collector, "api/logs/collect"), message, LargestReceipt, HttpManager.Patience, default, []);
        isSending = false;
        var isTaken = answer != null && Json.ToObject<RemoteLogReceipt>(Encoding.UTF8.GetString(answer))?.code == "0";
        refusals = isTaken ? 0 : refusals + 1;
        if (isTaken)
            waiting.Dequeue();
        if (refusals > MostRefusals)
            Log.Written -= OnLogMessage;
    }

    /// <summary>On any thread. What comes while nobody takes anything is lost.</summary>
    void OnLogMessage(LogLevel level, string text)
    {
        lock (gate)
            if (lines.Count < MostLines)
                lines.Add(new(DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture), version, AppSetting.MineGameName, device, $"{level}: {GamePath.Hide(text)}", "", ++seq));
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

    /// <param name="uuid">A message that comes twice counts once.</param>
    sealed record Message(string uuid, List<MsgLogData> data);

    /// <param name="dev_id">Tells devices apart, but not their ids: those open the shops of guests.</param>
    sealed record MsgLogData(string time, string appver, string pkg, string dev_id, string message, string jqz_id, int seq);

    sealed record RemoteLogReceipt(string code);
}
