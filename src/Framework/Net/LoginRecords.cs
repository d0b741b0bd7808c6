namespace GameFrame;

// What the login service and the store of records are asked, and what they answer: fields in the order and by the names of the protocol.

public sealed class RequestLogin
{
    public string? userId, userCategory, userExt, phone, channel, env, packVersion, deviceID, packId, os;
}

/// <summary>From where the player comes: a server may have other things for other systems and countries.</summary>
public sealed class LoginExt
{
    public string os = AppInfoManager.GetPhoneInfo(), network = AppInfoManager.GetNetworkTypeStatic(), device = "";
    public string? appver;
    public string deviceModel = "";
    public string? nickName;
    public string platform = "", channel = AppInfoManager.GetAppChannel(), country = AppInfoManager.GetOsCountryCode();
    public string? userChannel;
    public int selectLobby;
}

/// <summary>Keys of records.</summary>
public sealed record RequestList(IReadOnlyCollection<string> keys);

/// <summary>Keys of records that somebody else has.</summary>
public sealed record RequestOtherList(long uid, IReadOnlyCollection<string> keys);

/// <summary>Records by their keys.</summary>
public sealed record RequestSendGameData(IReadOnlyDictionary<string, string> Datas);

/// <summary>Gives an account that is still empty what a guest has.</summary>
public sealed record CutoverLoginData(string userId, string guestUserId, long guestUid, bool keepGuestUserId = false, string? attachment = null);

public sealed record LoginOutData(int mode, string userId);

public sealed record UploadUserExtData(string userExt);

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

    /// <summary>Only for reports: what is sent to the server is decided by <see cref="isDataUploaded"/>.</summary>
    public bool isNewPlayer, isNewDevice;

    /// <summary>What was left there with <see cref="LoginTransmitter.UploadUserExt"/>.</summary>
    public string? userExt;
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

public sealed class ResponseOtherPlayerData
{
    public long uid;
    public Dictionary<string, string> data = [];
}

public sealed class ResponseUserExists
{
    public long uid;
    public bool exists;
}

public sealed record UserAttachmentInfo(string? attachment, string userId);

public sealed class ResponseGetAttachement
{
    public List<UserAttachmentInfo> list = [];
}

public sealed class ResponseLoginOut
{
    public const int Gone = 2;

    public int state;
}
