using System.Globalization;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>How a player's records on this computer stand to those on the server.</summary>
public enum SaveMeeting
{
    /// <summary>Nobody else has changed them: what is new here can be sent.</summary>
    Ours,

    /// <summary>He went on somewhere else, and not here.</summary>
    Theirs,

    /// <summary>He played here and there: only he knows what he wants to keep.</summary>
    Both,
}

/// <summary>
/// Brings the records of a player here and on the server together after a login. They belong together, so one side is taken
/// as a whole; what gives way to the other is put aside and not deleted.
/// </summary>
public sealed class GameDataVersionMgr
{
    readonly LoginSession session;
    readonly Dictionary<string, DataManagerBase> managers = DataManagerPool.Instance.GetSynced();
    readonly Dictionary<string, string> here = [], there = [];
    readonly Dictionary<string, int> numbers = [];

    /// <summary>Of these only an older copy is left, or none.</summary>
    readonly HashSet<string> damaged = [];

    SaveMeeting meeting;

    /// <param name="from">Whose records count as those of the player as long as this computer has none of his: empty for those of nobody.</param>
    public GameDataVersionMgr(LoginSession session, string? from)
    {
        this.session = session;
        Folder = GamePath.DataPathOf($"{session.Uid}");
        Versions = new(Folder);
        Source = from == null || Directory.Exists(Folder) && Directory.EnumerateFiles(Folder, "*.txt").Any() ? Folder : GamePath.DataPathOf(from);
    }

    internal string Folder { get; }

    /// <summary>Where the records were that count as the player's.</summary>
    public string Source { get; }

    internal GameDataVersions Versions { get; }

    public LoginSession Session => session;

    internal IReadOnlyCollection<string> Keys => managers.Keys;

    /// <summary>Once it is settled: what the server does not have yet.</summary>
    internal Dictionary<string, string> Unsent =>
        here.Where(record => GameDataVersions.DigestOf(record.Value) != Versions[record.Key].digest).ToDictionary();

    /// <returns>Null when the server does not answer, or with something that is no record.</returns>
    public async Task<SaveMeeting?> Compare(CancellationToken giveUp)
    {
        ReportManager.Send(GameFrame.Report.login_startsyndata, new()
        {
            login_uid = $"{session.Uid}", login_isnewplayer = session.IsUploaded ? 0 : 1, login_isfocusupdate = session.IsNewDevice ? 1 : 0,
        });
        if (await Meet(giveUp) is not { } found)
            return null;
        Report(GameFrame.Report.login_syndata_actionsuccess);
        return meeting = found;
    }

    /// <summary>A line for each of two shops, by which their player knows them; empty where the records say nothing.</summary>
    public string Describe(string ours, string theirs)
    {
        return Line(ours, here) + Line(theirs, there);

        static string Line(string key, Dictionary<string, string> records) =>
            Describe(records) is { Length: > 0 } words ? "\n" + string.Format(CultureInfo.InvariantCulture, GameFrameLang.Get(key), words) : "";
    }

    /// <summary>How far a shop has come, by its records.</summary>
    public static string Describe(Dictionary<string, string> records) => string.Join(GameFrameLang.Get("Login_and"),
        DataManagerPool.Instance.GetSynced().Select(manager => manager.Value.Describe(records.GetValueOrDefault(manager.Key, ""))).Where(static word => word != ""));

    /// <summary>Writes what is to be here, after the frame and with all that it changes.</summary>
    /// <param name="theirs">The server's records take the place of those here.</param>
    public void Settle(bool theirs)
    {
        if (theirs)
            Report(GameFrame.Report.login_focusupdate);
        // The player has gone on while they were compared.
        foreach (var key in managers.Keys)
            Read(key);
        if (meeting == SaveMeeting.Both)
            PutAside(theirs ? here : there);
        foreach (var (key, mine) in here)
        {
            var isThere = there.TryGetValue(key, out var text);
            if (isThere)
                Agree(key, text!);
            if (theirs && (isThere || meeting == SaveMeeting.Both))
                Write(key, text ?? "");
            else if (Source != Folder && mine != "")
                Write(key, mine);
        }
        SaveQueue.Add(Versions.FilePath, Versions.ToBytes());
    }

    async Task<SaveMeeting?> Meet(CancellationToken giveUp)
    {
        if (Versions.IsBusy || !ReadHere() || await GetVersions(giveUp) is not { } versions)
            return null;
        foreach (var entry in Versions.All.Where(entry => !versions.ContainsKey(entry.dataKey)))
            (entry.versionNumber, entry.digest) = (-1, "");
        if (!await Fetch([.. versions.Where(IsToBeSeen).Select(static version => version.Key)], giveUp))
            return null;
        if (there.Any(IsSent))
            foreach (var entry in Versions.All.Where(static entry => entry.sent != ""))
                entry.digest = entry.sent;
        foreach (var (key, text) in there.Where(IsKnown).ToList())
        {
            Agree(key, text);
            there.Remove(key);
        }
        foreach (var entry in Versions.All)
            entry.sent = "";
        if (there.Count == 0)
            return SaveMeeting.Ours;
        if (!here.Any(IsChangedHere) || there.All(IsLostHere))
            return SaveMeeting.Theirs;
        return await Fetch([.. versions.Keys], giveUp) ? SaveMeeting.Both : null;
    }

    bool ReadHere()
    {
        foreach (var key in managers.Keys)
        {
            here[key] = "";
            var reading = Read(key);
            if (reading == SaveReading.Busy)
                return false;
            if (reading is SaveReading.OlderCopy or SaveReading.Damaged)
                damaged.Add(key);
        }
        return true;
    }

    /// <summary>Where nothing can be read, what is known stays.</summary>
    SaveReading Read(string key) => EncryptedFileStore.Read(PathOf(Source, key), text =>
    {
        if (!managers[key].Understands(text))
            return false;
        here[key] = text;
        return true;
    });

    async Task<Dictionary<string, int>?> GetVersions(CancellationToken giveUp)
    {
        var answer = await new LoginTransmitter(session.Token, giveUp).RequestGameDataVersions(managers.Keys);
        return answer.IsOk ? answer.Data.version.Where(version => managers.ContainsKey(version.Key)).ToDictionary() : null;
    }

    async Task<bool> Fetch(string[] keys, CancellationToken giveUp)
    {
        if (keys.Length == 0)
            return true;
        Report(GameFrame.Report.login_synData_needUpdateData, keys);
        Report(GameFrame.Report.login_download_request);
        var answer = await new LoginTransmitter(session.Token, giveUp).RequestGameData(keys);
        Report(answer.IsOk ? GameFrame.Report.login_download_success : GameFrame.Report.login_download_fail);
        if (!answer.IsOk)
            return false;
        foreach (var key in keys)
        {
            if (!answer.Data.data.TryGetValue(key, out var text) || !Understands(key, text))
            {
                CLog.ErrorNoBugly($"The server's record [{key}] makes no sense");
                return false;
            }
            there[key] = text;
            // Without its number the next login fetches it once more.
            if (answer.Data.version.TryGetValue(key, out var number))
                numbers[key] = number;
        }
        return true;
    }

    bool Understands(string key, string text)
    {
        try
        {
            return managers[key].Understands(text);
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            return false;
        }
    }

    bool IsToBeSeen(KeyValuePair<string, int> version) =>
        Versions[version.Key].versionNumber != version.Value || damaged.Contains(version.Key) || here[version.Key] == "" && Versions[version.Key].digest != "";

    /// <summary>What was sent last has arrived as a whole or not at all: one record tells.</summary>
    bool IsSent(KeyValuePair<string, string> record) =>
        Versions[record.Key] is { sent: not "" } entry && entry.sent != entry.digest && entry.sent == GameDataVersions.DigestOf(record.Value);

    /// <summary>The server has nothing new of this one.</summary>
    bool IsKnown(KeyValuePair<string, string> record)
    {
        var digest = GameDataVersions.DigestOf(record.Value);
        return digest == GameDataVersions.DigestOf(here[record.Key])
            || digest == Versions[record.Key].digest && here[record.Key] != "" && !damaged.Contains(record.Key);
    }

    bool IsChangedHere(KeyValuePair<string, string> record) =>
        record.Value != "" && GameDataVersions.DigestOf(record.Value) != Versions[record.Key].digest;

    /// <summary>The file is gone, and the server has it as it was.</summary>
    bool IsLostHere(KeyValuePair<string, string> record) =>
        here[record.Key] == "" && GameDataVersions.DigestOf(record.Value) == Versions[record.Key].digest;

    void Agree(string key, string text)
    {
        var entry = Versions[key];
        entry.digest = GameDataVersions.DigestOf(text);
        entry.versionNumber = numbers.GetValueOrDefault(key, entry.versionNumber);
    }

    void Write(string key, string text) => SaveQueue.Add(PathOf(Folder, key), text == "" ? [] : EncryptedFileStore.Encipher(text));

    /// <summary>As files that can be copied back.</summary>
    void PutAside(Dictionary<string, string> records)
    {
        var folder = $"{GamePath.RootPath}Aside/{session.Uid}-{DateTime.UtcNow:yyyyMMddHHmmssfff}/";
        foreach (var (key, text) in records)
            if (text != "")
                AtomicFile.Write(PathOf(folder, key), EncryptedFileStore.Encipher(text));
    }

    static string PathOf(string folder, string key) => $"{folder}{key}.txt";

    /// <param name="keys">Of records.</param>
    internal void Report(Report report, params IEnumerable<string> keys) =>
        ReportManager.Send(report, new() { login_uid = $"{session.Uid}", login_keys = string.Concat(keys.Select(static key => key + "*")) });
}
