namespace GameFrame;

// What the login service and the store of records are asked, and what they answer: fields in the order and by the names of the protocol.

public sealed class RequestLogin
{
    public string? userId, userCategory, userExt, phone, channel, env, packVersion, deviceID, packId, os;
}

/// <summary>The device, as far as the server has to know it: not at all.</summary>
public sealed class LoginExt
{
    public string os = "", network = "", device = "";
    public string? appver;
    public string deviceModel = "";
    public string? nickName;
    public string platform = "", channel = "", country = "";
    public string? userChannel;
    public int selectLobby;
}

/// <summary>Keys of records.</summary>
public sealed record RequestList(IReadOnlyCollection<string> keys);

/// <summary>Records by their keys.</summary>
public sealed record RequestSendGameData(IReadOnlyDictionary<string, string> Datas);

/// <summary>Gives an account that is still empty what a guest has.</summary>
public sealed record CutoverLoginData(string userId, string guestUserId, long guestUid, bool keepGuestUserId = false, string? attachment = null);

public sealed record LoginOutData(int mode, string userId);

public sealed class ResponseServerTime
{
    public long nowTime;
}

public sealed class ResponseLoginInfo
{
    /// <summary>The player's number; it names the folder of the records.</summary>
    public long uid;

    public string token = "";

    /// <summary>The server has records of this player.</summary>
    public bool isDataUploaded;
}

public sealed class ResponseDataVersion
{
    public Dictionary<string, int> version = [];
}

public sealed class ResponsePlayerData
{
    public Dictionary<string, string> data = [];
    public Dictionary<string, int> version = [];
}

public sealed class ResponseLoginOut
{
    public const int Gone = 2;

    public int state;
}
