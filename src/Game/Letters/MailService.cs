namespace Zoqa.Letters;

/// <summary>The player's letters on the game's server.</summary>
/// <param name="tag">Selects the letters that this player gets.</param>
sealed class MailService(string tag)
{
    public string User { get; } = $"{(LoginUserData.Last ?? LoginUserData.Guest).userId}_{tag}";

    /// <summary>All letters; null if the server does not answer.</summary>
    public async Task<List<EmailData>?> GetAll()
    {
        if ((await Send<CountAnswer>("query-count", new { })).Data is not { count: var count })
            return null;
        return count > 0 ? (await Send<ListAnswer>("query-list", new { index = 0, count })).Data?.Letters : [];
    }

    /// <summary>The new letters; null if the server does not answer.</summary>
    public async Task<List<EmailData>?> GetNew() => (await Send<ListAnswer>("query-new", new { tag })).Data?.Letters;

    public Task Remove(List<long> letters) => Send<object>("remove", new { list = letters });

    public Task MarkRead(long letter) => Send<object>("state", new { states = new Dictionary<string, int> { [$"{letter}"] = 1 } });

    /// <summary>Sends a request for this player. The user name is escaped, because headers do not allow all characters.</summary>
    Task<Answer<T>> Send<T>(string action, object request) =>
        HttpManager.Send<T>("/mini-mail/mail/" + action, request, ("uid-for-mail", Uri.EscapeDataString(User)));

    sealed record CountAnswer(int count);

    /// <param name="list">Null if the server leaves out an empty list.</param>
    sealed record ListAnswer(EmailData?[]? list)
    {
        internal List<EmailData> Letters => [.. (list ?? []).OfType<EmailData>()];
    }
}
