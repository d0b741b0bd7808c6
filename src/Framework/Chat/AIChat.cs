using System.Text;

namespace GameFrame;

/// <summary>
/// A conversation with an AI chat service. The address of the service is the online parameter "chat"; without it, questions are
/// ignored.
/// </summary>
public sealed class AIChat : IDisposable
{
    const int MaxAnswerBytes = 1 << 20;

    static readonly TimeSpan timeout = TimeSpan.FromMinutes(1);

    readonly List<MessagesData> messages = [];
    readonly CancellationTokenSource cancellation = new();

    /// <param name="onAnswer">Called with the answer in a later frame, unless the conversation has been closed by then.</param>
    public async void Ask(string question, Action<string> onAnswer)
    {
        var address = AppInfoManager.GetOnlineConfigParams("chat");
        if (!Uri.TryCreate(address, UriKind.Absolute, out var service) || service.Scheme is not ("https" or "http"))
            return;
        messages.Add(new("user", question));
        var bytes = await HttpManager.SendBytes(service, new AIPostData(messages), MaxAnswerBytes, timeout, cancellation.Token, []);
        if (cancellation.IsCancellationRequested)
            return;
        var response = Json.ToObject<AIRespondData>(Encoding.UTF8.GetString(bytes ?? []));
        if (response is { choices: [{ message: { } answer }, ..] })
        {
            messages.Add(answer);
            onAnswer(answer.content);
        }
        else
            onAnswer("<color=#FF0500>[AI:]错误[" + (bytes == null ? "no answer" : "no sense") + "]</color>");
    }

    public void Dispose() => cancellation.Cancel();

    sealed record AIPostData(List<MessagesData> messages);

    sealed record MessagesData(string role, string content);

    sealed record AIRespondData(CompletionChoice[] choices);

    sealed record CompletionChoice(MessagesData? message);
}
