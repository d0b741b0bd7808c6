using System.Text;

namespace GameFrame;

/// <summary>
/// A conversation with a service that speaks as chat services do. Its address is the parameter "chat"; without one nobody
/// is asked, and nobody answers.
/// </summary>
public sealed class AIChat : IDisposable
{
    const int LargestAnswer = 1 << 20;

    static readonly TimeSpan patience = TimeSpan.FromMinutes(1);

    readonly List<MessagesData> said = [];
    readonly CancellationTokenSource end = new();

    /// <param name="onAnswer">Told in a later frame, unless the conversation has ended by then.</param>
    public async void Ask(string question, Action<string> onAnswer)
    {
        if (!Uri.TryCreate(AppInfoManager.GetOnlineConfigParams("chat"), UriKind.Absolute, out var service) || service.Scheme is not ("https" or "http"))
            return;
        said.Add(new("user", question));
        var bytes = await HttpManager.SendBytes(service, new AIPostData(said), LargestAnswer, patience, end.Token, []);
        if (end.IsCancellationRequested)
            return;
        if (Json.ToObject<AIRespondData>(Encoding.UTF8.GetString(bytes ?? [])) is { choices: [{ message: { } answer }, ..] })
        {
            said.Add(answer);
            onAnswer(answer.content);
        }
        else
            onAnswer("<color=#FF0500>[AI:]错误[" + (bytes == null ? "no answer" : "no sense") + "]</color>");
    }

    public void Dispose() => end.Cancel();

    sealed record AIPostData(List<MessagesData> messages);

    sealed record MessagesData(string role, string content);

    sealed record AIRespondData(CompletionChoice[] choices);

    sealed record CompletionChoice(MessagesData? message);
}
