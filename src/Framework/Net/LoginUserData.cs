using Zoqa.Engine;

namespace GameFrame;

/// <summary>Who plays: a guest, whom the server knows by this computer, or the owner of an account.</summary>
/// <param name="userId">Whoever knows it gets the player's records: it is never logged, and shown only where he writes it.</param>
public sealed record LoginUserData(string userId, string type)
{
    const string GuestType = "0", AccountType = "8";

    public bool IsGuest => type == GuestType;

    static string FilePath => GamePath.UserDataPath + "LoginUserInfo.txt";

    public static LoginUserData Guest
    {
        get
        {
            var guest = new LoginUserData(AppInfoManager.GetDeviceId(), GuestType);
            // A new id would be another guest, without anything.
            Prefs.Save();
            return guest;
        }
    }

    /// <summary>The account that the player has named; null when he has none.</summary>
    public static LoginUserData? Account => AppInfoManager.GetAccount() is not "" and var words ? Of(words) : null;

    /// <summary>Without words he is the guest of this computer.</summary>
    public static LoginUserData Of(string words) => words == "" ? Guest : new(words, AccountType);

    /// <summary>Who played last; null when nobody knows.</summary>
    public static LoginUserData? Last
    {
        get
        {
            LoginUserData? last = null;
            SaveFile.Read(FilePath, bytes => (last = Json.ToObject<LoginUserData>(EncryptedFileStore.DecipherFixedKey(bytes))) != null);
            return last;
        }
    }

    /// <summary>Written after the frame, with all that it changes.</summary>
    public void Save() => SaveQueue.Add(FilePath, EncryptedFileStore.EncipherFixedKey(Json.ToJson(this)));
}

/// <summary>A login that the server has accepted.</summary>
/// <param name="IsUploaded">The server has records of this player.</param>
public sealed record LoginSession(LoginUserData User, long Uid, string Token, bool IsUploaded)
{
    /// <summary>It has not met this computer before.</summary>
    public bool IsNewDevice { get; init; }

    /// <summary>A text that lies there beside them.</summary>
    public string UserExt { get; init; } = "";
}
