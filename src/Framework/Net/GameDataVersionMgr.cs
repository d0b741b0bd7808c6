using System.Globalization;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Result of comparing the player's records on this computer with those on the server.</summary>
public enum SyncState
{
    /// <summary>The server has nothing new, so the records of this computer can be uploaded.</summary>
    Ours,

    /// <summary>Only the server has new records, because the player continued on another computer.</summary>
    Theirs,

    /// <summary>Both sides have new records, so the player must choose one.</summary>
    Both,
}

/// <summary>
/// Compares the player's records on this computer with those on the server after a login, and syncs them. The records depend on
/// each other, so one side replaces the other as a whole. If both sides have new records, those that the player does not choose
/// are put aside instead of deleted.
/// </summary>
public sealed class GameDataVersionMgr
{
    readonly LoginSession session;
    readonly Dictionary<string, DataManagerBase> managers = DataManagerPool.Instance.GetSynced();

    /// <summary>The records of this computer, by key. The text is empty if there is no record.</summary>
    readonly Dictionary<string, string> local = [];

    /// <summary>The records that were downloaded from the server, by key.</summary>
    readonly Dictionary<string, string> remote = [];

    /// <summary>The server's version numbers of the downloaded records, by key.</summary>
    readonly Dictionary<string, int> versionNumbers = [];

    /// <summary>Keys of the records whose newest copy on this computer is damaged.</summary>
    readonly HashSet<string> damaged = [];

    /// <summary>Result of the last successful <see cref="Compare"/>.</summary>
    SyncState comparison;

    /// <param name="from">Id of the user whose records the player takes over if they have none on this computer. Empty for those
    /// from before any login, null to take over none.</param>
    public GameDataVersionMgr(LoginSession session, string? from)
    {
        this.session = session;
        Folder = GamePath.DataPathOf($"{session.Uid}");
        Versions = new(Folder);
        Source = from == null || HasRecords(Folder) ? Folder : GamePath.DataPathOf(from);
    }

    internal string Folder { get; }

    /// <summary>Folder from which the player's records on this computer are read.</summary>
    public string Source { get; }

    internal GameDataVersions Versions { get; }

    public LoginSession Session => session;

    internal IReadOnlyCollection<string> Keys => managers.Keys;

    /// <summary>Records that the server does not have yet, by key. Valid after <see cref="Settle"/>.</summary>
    internal Dictionary<string, string> Unsent =>
        local.Where(record => GameDataVersions.DigestOf(record.Value) != Versions[record.Key].digest).ToDictionary();

    /// <returns>Null if the comparison fails, for example because the server does not answer.</returns>
    public async Task<SyncState?> Compare(CancellationToken cancellation)
    {
        ReportManager.Send(Report.login_startsyndata, new()
        {
            login_uid = $"{session.Uid}", login_isnewplayer = session.IsUploaded ? 0 : 1, login_isfocusupdate = session.IsNewDevice ? 1 : 0,
        });
        if (await CompareRecords(cancellation) is not { } found)
            return null;
        SendReport(Report.login_syndata_actionsuccess);
        return comparison = found;
    }

    /// <summary>
    /// Describes the shop on this computer and the one on the server, in one line each, so that the player can tell them apart.
    /// </summary>
    /// <param name="ours">Key of the text for the shop on this computer.</param>
    /// <param name="theirs">Key of the text for the shop on the server.</param>
    /// <returns>Empty if the records do not say enough.</returns>
    public string Describe(string ours, string theirs)
    {
        return Line(ours, local) + Line(theirs, remote);

        static string Line(string key, Dictionary<string, string> records) =>
            Describe(records) is { Length: > 0 } words ? "\n" + string.Format(CultureInfo.InvariantCulture, GameFrameLang.Get(key), words) : "";
    }

    /// <summary>Describes how far the player has come, by their records.</summary>
    public static string Describe(Dictionary<string, string> records)
    {
        var parts = DataManagerPool.Instance.GetSynced()
            .Select(manager => manager.Value.Describe(records.GetValueOrDefault(manager.Key, "")));
        return string.Join(GameFrameLang.Get("Login_and"), parts.Where(static part => part != ""));
    }

    /// <summary>
    /// Writes the chosen records on this computer. They are written after this frame, together with all its other changes.
    /// </summary>
    /// <param name="theirs">Whether the server's records replace those on this computer.</param>
    public void Settle(bool theirs)
    {
        if (theirs)
            SendReport(Report.login_focusupdate);
        // Reads the records again, because the player has continued to play during the comparison.
        foreach (var key in managers.Keys)
            Read(key);
        if (comparison == SyncState.Both)
            PutAside(theirs ? local : remote);
        foreach (var (key, mine) in local)
        {
            var isRemote = remote.TryGetValue(key, out var text);
            if (isRemote)
                MarkSynced(key, text!);
            if (theirs && (isRemote || comparison == SyncState.Both))
                Write(key, text ?? "");
            else if (Source != Folder && mine != "")
                Write(key, mine);
        }
        SaveQueue.Add(Versions.FilePath, Versions.ToBytes());
    }

    async Task<SyncState?> CompareRecords(CancellationToken cancellation)
    {
        if (Versions.IsBusy || !ReadLocal() || await GetVersions(cancellation) is not { } versions)
            return null;
        ForgetLost(versions);
        if (!await Fetch([.. versions.Where(NeedsDownload).Select(static version => version.Key)], cancellation))
            return null;
        ConfirmLastUpload();
        RemoveKnownRecords();
        if (remote.Count == 0)
            return SyncState.Ours;
        if (!local.Any(IsChangedLocally) || remote.All(IsLostLocally))
            return SyncState.Theirs;
        // Downloads the unchanged records, too, because the player may choose the server's shop as a whole.
        return await Fetch([.. versions.Keys], cancellation) ? SyncState.Both : null;
    }

    /// <summary>
    /// Resets the entries of all records that the server no longer has, or only in an older version because its backup has been
    /// restored. The records on this computer then count as changed, so they are not replaced without a question.
    /// </summary>
    void ForgetLost(Dictionary<string, int> onServer)
    {
        foreach (var entry in Versions.All)
            if (!onServer.TryGetValue(entry.dataKey, out var number) || number < entry.versionNumber)
            {
                entry.versionNumber = -1;
                entry.digest = "";
            }
    }

    /// <summary>
    /// Finds out whether the last upload has arrived, if the server had not confirmed it. An upload arrives as a whole or not at
    /// all, so a single record is enough to know.
    /// </summary>
    void ConfirmLastUpload()
    {
        var hasArrived = remote.Any(IsSent);
        foreach (var entry in Versions.All)
        {
            if (hasArrived && entry.sent != "")
                entry.digest = entry.sent;
            entry.sent = "";
        }
    }

    /// <summary>Removes downloaded records that contain nothing new.</summary>
    void RemoveKnownRecords()
    {
        foreach (var (key, text) in remote.Where(IsKnown).ToList())
        {
            MarkSynced(key, text);
            remote.Remove(key);
        }
    }

    bool ReadLocal()
    {
        foreach (var key in managers.Keys)
        {
            local[key] = "";
            var reading = Read(key);
            if (reading == SaveReading.Busy)
                return false;
            if (reading is SaveReading.OlderCopy or SaveReading.Damaged)
                damaged.Add(key);
        }
        return true;
    }

    /// <summary>Reads a record of this computer. If that fails, the last known text is kept.</summary>
    SaveReading Read(string key) => EncryptedFileStore.Read(PathOf(Source, key), text =>
    {
        if (!managers[key].IsValid(text))
            return false;
        local[key] = text;
        return true;
    });

    async Task<Dictionary<string, int>?> GetVersions(CancellationToken cancellation)
    {
        var answer = await new LoginTransmitter(session.Token, cancellation).RequestGameDataVersions(managers.Keys);
        return answer.IsOk ? answer.Data.version.Where(version => managers.ContainsKey(version.Key)).ToDictionary() : null;
    }

    async Task<bool> Fetch(string[] keys, CancellationToken cancellation)
    {
        if (keys.Length == 0)
            return true;
        SendReport(Report.login_synData_needUpdateData, keys);
        SendReport(Report.login_download_request);
        var answer = await new LoginTransmitter(session.Token, cancellation).RequestGameData(keys);
        SendReport(answer.IsOk ? Report.login_download_success : Report.login_download_fail);
        if (!answer.IsOk)
            return false;
        foreach (var key in keys)
        {
            if (!answer.Data.data.TryGetValue(key, out var text) || !IsValid(key, text))
            {
                CLog.ErrorNoBugly($"The server's record [{key}] is invalid");
                return false;
            }
            remote[key] = text;
            // Without its version number, the next login downloads the record again.
            if (answer.Data.version.TryGetValue(key, out var number))
                versionNumbers[key] = number;
        }
        return true;
    }

    bool IsValid(string key, string text)
    {
        try
        {
            return managers[key].IsValid(text);
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            return false;
        }
    }

    bool NeedsDownload(KeyValuePair<string, int> version)
    {
        var known = Versions[version.Key];
        var isMissingHere = local[version.Key] == "" && known.digest != "";
        return known.versionNumber != version.Value || damaged.Contains(version.Key) || isMissingHere;
    }

    /// <summary>Whether the server's record is the one from the last unconfirmed upload.</summary>
    bool IsSent(KeyValuePair<string, string> record) =>
        Versions[record.Key] is { sent: not "" } entry && entry.sent != entry.digest && entry.sent == GameDataVersions.DigestOf(record.Value);

    /// <summary>Whether the server's record equals the one on this computer, or has not changed since both were synced.</summary>
    bool IsKnown(KeyValuePair<string, string> record)
    {
        var mine = local[record.Key];
        var digest = GameDataVersions.DigestOf(record.Value);
        if (digest == GameDataVersions.DigestOf(mine))
            return true;
        return digest == Versions[record.Key].digest && mine != "" && !damaged.Contains(record.Key);
    }

    bool IsChangedLocally(KeyValuePair<string, string> record) =>
        record.Value != "" && GameDataVersions.DigestOf(record.Value) != Versions[record.Key].digest;

    /// <summary>Whether the file on this computer is missing, and the server still has its last synced content.</summary>
    bool IsLostLocally(KeyValuePair<string, string> record) =>
        local[record.Key] == "" && GameDataVersions.DigestOf(record.Value) == Versions[record.Key].digest;

    void MarkSynced(string key, string text)
    {
        var entry = Versions[key];
        entry.digest = GameDataVersions.DigestOf(text);
        entry.versionNumber = versionNumbers.GetValueOrDefault(key, entry.versionNumber);
    }

    void Write(string key, string text) => SaveQueue.Add(PathOf(Folder, key), text == "" ? [] : EncryptedFileStore.Encrypt(text));

    /// <summary>Writes the records to a separate folder, from which they can be copied back.</summary>
    void PutAside(Dictionary<string, string> records)
    {
        var folder = $"{GamePath.RootPath}Aside/{session.Uid}-{DateTime.UtcNow:yyyyMMddHHmmssfff}/";
        foreach (var (key, text) in records)
            if (text != "")
                AtomicFile.Write(PathOf(folder, key), EncryptedFileStore.Encrypt(text));
    }

    static bool HasRecords(string folder) => Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*.txt").Any();

    static string PathOf(string folder, string key) => $"{folder}{key}.txt";

    /// <param name="keys">Keys of the records that the report is about.</param>
    internal void SendReport(Report report, params IEnumerable<string> keys) =>
        ReportManager.Send(report, new() { login_uid = $"{session.Uid}", login_keys = string.Concat(keys.Select(static key => key + "*")) });
}
