namespace GameFrame;

// Requests to the server for logins and records, and its answers. The protocol defines the names and the order of the fields.

public sealed class RequestLogin
{
    public string? userId, userCategory, userExt, phone, channel, env, packVersion, deviceID, packId, os;
}

/// <summary>Device and country of the player, because a server can treat some systems and countries differently.</summary>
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

/// <summary>Requests the player's own records by their keys.</summary>
public sealed record RequestList(IReadOnlyCollection<string> keys);

/// <summary>Requests records of another player by their keys.</summary>
public sealed record RequestOtherList(long uid, IReadOnlyCollection<string> keys);

/// <summary>Uploads records, by key.</summary>
public sealed record RequestSendGameData(IReadOnlyDictionary<string, string> Datas);

/// <summary>Moves the records of a guest to an account.</summary>
public sealed record CutoverLoginData(string userId, string guestUserId, long guestUid, bool keepGuestUserId = false, string? attachment = null);

/// <summary>Deletes an account.</summary>
/// <param name="mode">Always 0. Only the server knows other values.</param>
public sealed record LoginOutData(int mode, string userId);

public sealed record UploadUserExtData(string userExt);

public sealed class ResponseServerTime
{
    public long nowTime;
}

public sealed class ResponseLoginInfo
{
    /// <summary>Number of the player, which is also the name of the folder of their records.</summary>
    public long uid;

    public string token = "";

    /// <summary>Whether the server has records of this player.</summary>
    public bool isDataUploaded;

    /// <summary>Only for reports. Whether records are uploaded depends on <see cref="isDataUploaded"/>.</summary>
    public bool isNewPlayer, isNewDevice;

    /// <summary>The text that was stored with <see cref="LoginTransmitter.UploadUserExt"/>.</summary>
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
    /// <summary>The <see cref="state"/> of an account that the server has deleted.</summary>
    public const int Deleted = 2;

    /// <summary>What has become of the account. All values except <see cref="Deleted"/> count as a failure.</summary>
    public int state;
}
