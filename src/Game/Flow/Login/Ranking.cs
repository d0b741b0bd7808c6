namespace Zoqa.Flow;

/// <summary>Who stands in a list of the best.</summary>
public sealed class RankExtendedData
{
    public string nick = "";
    public int avatar;
    public int record;
    public string uid = "";
}

public sealed class RankStruct
{
    public RankExtendedData ext = new();
    public int score;
    public int no;
}

public sealed class GetRankData
{
    /// <summary>The player's own place.</summary>
    public int no;

    public List<RankStruct> list = [];
}

/// <summary>Lists of the best, on the server. Without a login they stay empty.</summary>
public static class Ranking
{
    const string Service = "/mini-toplist/";
    const string Nameless = "***";
    const int Category = 1;

    /// <summary>The numbers of what is asked, beside those of <see cref="HttpProtocolType"/>.</summary>
    const int SendRank = 8101, GetRank = 8102;

    /// <summary>By which the player stands in the lists.</summary>
    public static string Uid => $"{LoginControl.I.Uid}";

    /// <summary>Tells the player's best record, under a name that everybody may read.</summary>
    public static async Task SendRankData(string list, int score, string nick, int avatar)
    {
        if (!LoginControl.I.isLoginSuc)
            return;
        var name = SDKToolManager.CheckSensitiveWord(nick);
        await SendRankData(list, score, await SDKToolManager.CheckThirdSensitiveInfo(name) ? name : Nameless, avatar, Uid);
    }

    /// <summary>The same of anybody, for testers.</summary>
    internal static Task SendRankData(string list, int score, string nick, int avatar, string uid) => HttpManager.Send<object>(HttpManager.Token, SendRank, Service + "knock",
        new SendRankRequestData(list, Category, false, uid, score, new() { nick = nick, avatar = avatar, record = score, uid = uid }));

    /// <returns>Null when nobody knows.</returns>
    public static async Task<GetRankData?> GetRankData(string list, int count) => LoginControl.I.isLoginSuc
        ? (await HttpManager.Send<GetRankData>(HttpManager.Token, GetRank, Service + "query", new GetRankRequestData(list, Category, Uid, null, 0, count))).Data
        : null;

    sealed record SendRankRequestData(string name, int category, bool incr, string uid, int score, RankExtendedData ext);

    sealed record GetRankRequestData(string name, int category, string uid, string? offset, int page, int count);
}
