namespace GameFrame;

/// <summary>Requests to the server for logins and records, with their numbers in the protocol.</summary>
public enum HttpProtocolType
{
    ServerTime = 2, Login, UpLoadPlayerData, GetAllPlayerData, GetPlayerData, DeletePlayerData, GetOtherPlayerData,
    UploadCommonData, GetCommonData, DeleteCommonData, Version, UserIsExists, CutoverLogin, LoginOut, UploadUserExt,
    LoginForcedBind, DataUploaded, GetUserAttachment,
}

/// <summary>Sends requests to the server for logins and records, for one login.</summary>
/// <param name="token">Token of the login; empty while there is none.</param>
public sealed class LoginTransmitter(string token, CancellationToken cancellation = default)
{
    static readonly Dictionary<HttpProtocolType, string> paths = new()
    {
        [HttpProtocolType.ServerTime] = "sys/nowTime",
        [HttpProtocolType.Login] = "auth/login",
        [HttpProtocolType.UpLoadPlayerData] = "data/private/update",
        [HttpProtocolType.GetAllPlayerData] = "data/private/getall",
        [HttpProtocolType.GetPlayerData] = "data/private/get",
        [HttpProtocolType.DeletePlayerData] = "data/private/delete",
        [HttpProtocolType.GetOtherPlayerData] = "data/visit/get",
        [HttpProtocolType.UploadCommonData] = "data/public/update",
        [HttpProtocolType.GetCommonData] = "data/public/get",
        [HttpProtocolType.DeleteCommonData] = "data/public/delete",
        [HttpProtocolType.Version] = "data/private/version",
        [HttpProtocolType.UserIsExists] = "data/private/exists",
        [HttpProtocolType.CutoverLogin] = "data/bind",
        [HttpProtocolType.LoginOut] = "data/unreg",
        [HttpProtocolType.UploadUserExt] = "data/user/ext",
        [HttpProtocolType.LoginForcedBind] = "auth/unsafe/bind",
        [HttpProtocolType.DataUploaded] = "data/user/uploaded",
        [HttpProtocolType.GetUserAttachment] = "data/attachment/get",
    };

    public Task<Answer<ResponseServerTime>> RequestServerTime() => Send<ResponseServerTime>(HttpProtocolType.ServerTime);

    public Task<Answer<ResponseLoginInfo>> Login(RequestLogin user) => Send<ResponseLoginInfo>(HttpProtocolType.Login, user);

    /// <summary>Requests the server's version numbers of records, by key.</summary>
    public Task<Answer<ResponseDataVersion>> RequestGameDataVersions(IReadOnlyCollection<string> keys) =>
        Send<ResponseDataVersion>(HttpProtocolType.Version, new RequestList(keys));

    public Task<Answer<ResponsePlayerData>> RequestGameData(IReadOnlyCollection<string> keys) =>
        Send<ResponsePlayerData>(HttpProtocolType.GetPlayerData, new RequestList(keys));

    /// <returns>The new version numbers of the records, by key.</returns>
    public Task<Answer<ResponseDataVersion>> UploadGameData(IReadOnlyDictionary<string, string> records) =>
        Send<ResponseDataVersion>(HttpProtocolType.UpLoadPlayerData, new RequestSendGameData(records));

    /// <summary>Tells the server that it has all records of this player now.</summary>
    public Task<Answer<object>> RequestDataUploaded() => Send<object>(HttpProtocolType.DataUploaded);

    /// <summary>
    /// Asks whether the server has records of the player. Any answer without an error means that the login is still valid.
    /// </summary>
    public Task<Answer<ResponseUserExists>> UserIsExists() => Send<ResponseUserExists>(HttpProtocolType.UserIsExists);

    /// <summary>Requests records of another player.</summary>
    public Task<Answer<ResponseOtherPlayerData>> GetOtherPlayerData(long uid, IReadOnlyCollection<string> keys) =>
        Send<ResponseOtherPlayerData>(HttpProtocolType.GetOtherPlayerData, new RequestOtherList(uid, keys));

    /// <summary>Stores a text with the player's records. The next login returns it.</summary>
    public Task<Answer<object>> UploadUserExt(string userExt) => Send<object>(HttpProtocolType.UploadUserExt, new UploadUserExtData(userExt));

    /// <summary>Moves the records of a guest to an account that has none yet.</summary>
    public Task<Answer<ResponseLoginInfo>> RequestCutoverLoginData(string userId, string guestUserId, long guestUid) =>
        Send<ResponseLoginInfo>(HttpProtocolType.CutoverLogin, new CutoverLoginData(userId, guestUserId, guestUid));

    /// <summary>Moves the records of a guest to an account, and deletes the records that the account had.</summary>
    /// <param name="attachment">Text that is stored with the account. <see cref="GetUserAttachment"/> returns it.</param>
    public Task<Answer<ResponseLoginInfo>> RequestCutoverLoginData(
        string userId, string guestUserId, long guestUid, bool keepGuestUserId, string attachment) =>
        Send<ResponseLoginInfo>(HttpProtocolType.LoginForcedBind, new CutoverLoginData(userId, guestUserId, guestUid, keepGuestUserId, attachment));

    public Task<Answer<ResponseGetAttachement>> GetUserAttachment() => Send<ResponseGetAttachement>(HttpProtocolType.GetUserAttachment);

    /// <summary>Deletes the account and all its records.</summary>
    public Task<Answer<ResponseLoginOut>> RequestLoginOut(string userId) =>
        Send<ResponseLoginOut>(HttpProtocolType.LoginOut, new LoginOutData(0, userId));

    /// <param name="request">Content of the request; null for a request without content.</param>
    public Task<Answer<T>> Send<T>(HttpProtocolType type, object? request = null) =>
        HttpManager.Send<T>(token, (int)type, "/mini-data/" + paths[type], request, cancellation);
}
