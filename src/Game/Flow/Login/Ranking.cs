namespace Zoqa.Flow;

/// <summary>A player in a ranking.</summary>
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
    /// <summary>Rank of the player who sent the request.</summary>
    public int no;

    public List<RankStruct> list = [];
}

/// <summary>Reads and updates the rankings on the server. They need a login.</summary>
public static class Ranking
{
    const string Service = "/mini-toplist/";
    const string Nameless = "***";
    const int Category = 1;

    /// <summary>
    /// Numbers of the requests in messages about failures. <see cref="HttpProtocolType"/> has those of other requests.
    /// </summary>
    const int SendRank = 8101, GetRank = 8102;

    /// <summary>Id of the player in the rankings.</summary>
    public static string Uid => $"{LoginControl.I.Uid}";

    /// <summary>Sends the player's best result to a ranking. A name that others may not read is hidden.</summary>
    public static async Task SendRankData(string list, int score, string nick, int avatar)
    {
        if (!LoginControl.I.isLoginSuc)
            return;
        var name = SDKToolManager.CheckSensitiveWord(nick);
        await SendRankData(list, score, await SDKToolManager.CheckThirdSensitiveInfo(name) ? name : Nameless, avatar, Uid);
    }

    /// <summary>Sends the result of any player to a ranking, for tests.</summary>
    internal static Task SendRankData(string list, int score, string nick, int avatar, string uid)
    {
        RankExtendedData player = new() { nick = nick, avatar = avatar, record = score, uid = uid };
        SendRankRequestData request = new(list, Category, false, uid, score, player);
        return HttpManager.Send<object>(HttpManager.Token, SendRank, Service + "knock", request);
    }

    /// <returns>Null if there is no login or the server does not answer.</returns>
    public static async Task<GetRankData?> GetRankData(string list, int count)
    {
        if (!LoginControl.I.isLoginSuc)
            return null;
        GetRankRequestData request = new(list, Category, Uid, null, 0, count);
        return (await HttpManager.Send<GetRankData>(HttpManager.Token, GetRank, Service + "query", request)).Data;
    }

    sealed record SendRankRequestData(string name, int category, bool incr, string uid, int score, RankExtendedData ext);

    sealed record GetRankRequestData(string name, int category, string uid, string? offset, int page, int count);
}
