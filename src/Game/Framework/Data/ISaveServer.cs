namespace GameFrame;

/// <summary>The login and the server behind it, as far as saved records are concerned.</summary>
public interface ISaveServer
{
    /// <summary>A login or a change of account is under way.</summary>
    bool IsLogining { get; }

    /// <summary>Whether the account may leave its records on this device.</summary>
    bool KeepsLocalFiles { get; }

    /// <summary>Whether the server keeps copies of the records.</summary>
    bool IsUseServer { get; }

    /// <summary>Notes that the record of this key is newer than the server's.</summary>
    void AddGameVer(string key);

    void QueueUpload(string key, string text);

    /// <summary>The records arrive later, through <see cref="DataManagerPool.OnServerData"/>.</summary>
    void RequestData(IReadOnlyList<string> keys);
}
