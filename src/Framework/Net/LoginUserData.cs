using Zoqa.Engine;

namespace GameFrame;

/// <summary>The player to log in: a guest, whom the server knows by this computer, or the owner of an account.</summary>
/// <param name="userId">Secret id, which gives access to the player's records. Never log it or show it to others.</param>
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
            // The id may be new. If it were lost, the player would become another guest and lose all records.
            Prefs.Save();
            return guest;
        }
    }

    /// <summary>The account that the player has entered; null if there is none.</summary>
    public static LoginUserData? Account => AppInfoManager.GetAccount() is not "" and var words ? Of(words) : null;

    /// <summary>The account with this secret id, or the guest of this computer if it is empty.</summary>
    public static LoginUserData Of(string words) => words == "" ? Guest : new(words, AccountType);

    /// <summary>The player who was logged in last; null if unknown.</summary>
    public static LoginUserData? Last
    {
        get
        {
            LoginUserData? last = null;
            SaveFile.Read(FilePath, bytes => (last = Json.ToObject<LoginUserData>(EncryptedFileStore.DecryptFixedKey(bytes))) != null);
            return last;
        }
    }

    /// <summary>
    /// Saves the player as <see cref="Last"/>. The file is written after this frame, together with all its other changes.
    /// </summary>
    public void Save() => SaveQueue.Add(FilePath, EncryptedFileStore.EncryptFixedKey(Json.ToJson(this)));
}

/// <summary>A login that the server has accepted.</summary>
/// <param name="IsUploaded">Whether the server has records of this player.</param>
public sealed record LoginSession(LoginUserData User, long Uid, string Token, bool IsUploaded)
{
    /// <summary>Whether the server does not know this computer yet.</summary>
    public bool IsNewDevice { get; init; }

    /// <summary>The text that the server stores with the player's records.</summary>
    public string UserExt { get; init; } = "";
}
