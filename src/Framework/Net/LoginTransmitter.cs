namespace GameFrame;

/// <summary>What the service of logins and records can be asked, by the numbers of its protocol.</summary>
public enum HttpProtocolType
{
    ServerTime = 2, Login, UpLoadPlayerData, GetAllPlayerData, GetPlayerData, DeletePlayerData, GetOtherPlayerData,
    UploadCommonData, GetCommonData, DeleteCommonData, Version, UserIsExists, CutoverLogin, LoginOut, UploadUserExt,
    LoginForcedBind, DataUploaded, GetUserAttachment,
}

/// <summary>Asks the service of logins and records, in the name of one login.</summary>
/// <param name="token">Of that login; empty while there is none.</param>
public sealed class LoginTransmitter(string token, CancellationToken giveUp = default)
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

    /// <summary>The server's numbers for records, by their keys.</summary>
    public Task<Answer<ResponseDataVersion>> RequestGameDataVersions(IReadOnlyCollection<string> keys) =>
        Send<ResponseDataVersion>(HttpProtocolType.Version, new RequestList(keys));

    public Task<Answer<ResponsePlayerData>> RequestGameData(IReadOnlyCollection<string> keys) =>
        Send<ResponsePlayerData>(HttpProtocolType.GetPlayerData, new RequestList(keys));

    /// <returns>The new numbers of the records.</returns>
    public Task<Answer<ResponseDataVersion>> UploadGameData(IReadOnlyDictionary<string, string> records) =>
        Send<ResponseDataVersion>(HttpProtocolType.UpLoadPlayerData, new RequestSendGameData(records));

    /// <summary>From now on the server has all that this player has.</summary>
    public Task<Answer<object>> RequestDataUploaded() => Send<object>(HttpProtocolType.DataUploaded);

    /// <summary>The login still holds, whatever the server has of the player.</summary>
    public Task<Answer<ResponseUserExists>> UserIsExists() => Send<ResponseUserExists>(HttpProtocolType.UserIsExists);

    /// <summary>Records of somebody else, by his number.</summary>
    public Task<Answer<ResponseOtherPlayerData>> GetOtherPlayerData(long uid, IReadOnlyCollection<string> keys) =>
        Send<ResponseOtherPlayerData>(HttpProtocolType.GetOtherPlayerData, new RequestOtherList(uid, keys));

    /// <summary>Leaves a text beside the player's records; the next login brings it back.</summary>
    public Task<Answer<object>> UploadUserExt(string userExt) => Send<object>(HttpProtocolType.UploadUserExt, new UploadUserExtData(userExt));

    /// <summary>Gives an account that is still empty what a guest has.</summary>
    public Task<Answer<ResponseLoginInfo>> RequestCutoverLoginData(string userId, string guestUserId, long guestUid) =>
        Send<ResponseLoginInfo>(HttpProtocolType.CutoverLogin, new CutoverLoginData(userId, guestUserId, guestUid));

    /// <summary>Gives it to an account that has something already; what that had goes.</summary>
    /// <param name="attachment">Kept with the account, for <see cref="GetUserAttachment"/>.</param>
    public Task<Answer<ResponseLoginInfo>> RequestCutoverLoginData(string userId, string guestUserId, long guestUid, bool keepGuestUserId, string attachment) =>
        Send<ResponseLoginInfo>(HttpProtocolType.LoginForcedBind, new CutoverLoginData(userId, guestUserId, guestUid, keepGuestUserId, attachment));

    public Task<Answer<ResponseGetAttachement>> GetUserAttachment() => Send<ResponseGetAttachement>(HttpProtocolType.GetUserAttachment);

    /// <summary>Deletes the account with all that it has.</summary>
    public Task<Answer<ResponseLoginOut>> RequestLoginOut(string userId) => Send<ResponseLoginOut>(HttpProtocolType.LoginOut, new LoginOutData(0, userId));

    /// <param name="request">Null only asks.</param>
    public Task<Answer<T>> Send<T>(HttpProtocolType type, object? request = null) => HttpManager.Send<T>(token, (int)type, "/mini-data/" + paths[type], request, giveUp);
}
