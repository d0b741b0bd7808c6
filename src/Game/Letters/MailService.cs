namespace Zoqa.Letters;

/// <summary>The player's letters on the game's server.</summary>
/// <param name="tag">Selects the letters that this player gets.</param>
sealed class MailService(string tag)
{
    public string User { get; } = $"{(LoginUserData.Last ?? LoginUserData.Guest).userId}_{tag}";

    /// <summary>All letters; null if the server does not answer.</summary>
    public async Task<List<EmailData>?> All()
    {
        if ((await Ask<CountAnswer>("query-count", new { })).Data is not { count: var count })
            return null;
        return count > 0 ? (await Ask<ListAnswer>("query-list", new { index = 0, count })).Data?.Letters : [];
    }

    /// <summary>The new letters; null if the server does not answer.</summary>
    public async Task<List<EmailData>?> New() => (await Ask<ListAnswer>("query-new", new { tag })).Data?.Letters;

    public Task Remove(List<long> letters) => Ask<object>("remove", new { list = letters });

    public Task Read(long letter) => Ask<object>("state", new { states = new Dictionary<string, int> { [$"{letter}"] = 1 } });

    /// <summary>Sends a request for this player. The user name is escaped, because headers do not allow all characters.</summary>
    Task<Answer<T>> Ask<T>(string action, object request) =>
        HttpManager.Send<T>("/mini-mail/mail/" + action, request, ("uid-for-mail", Uri.EscapeDataString(User)));

    sealed record CountAnswer(int count);

    /// <param name="list">Null if the server leaves out an empty list.</param>
    sealed record ListAnswer(EmailData?[]? list)
    {
        internal List<EmailData> Letters => [.. (list ?? []).OfType<EmailData>()];
    }
}
