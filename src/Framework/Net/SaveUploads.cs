using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Sends the player's records to the server beside the game, soon after they are on the disk: always all that whole frames
/// have changed. After a failure it sends no more, since nobody knows what has arrived; the next login finds out.
/// </summary>
public sealed class SaveUploads
{
    readonly Lock gate = new();
    readonly GameDataVersionMgr saves;
    readonly Action lost;
    readonly Dictionary<string, string> changed = [];
    TaskCompletionSource hurry = new();
    Task? worker;
    bool isStarted, isUploaded;

    /// <param name="lost">Called in a frame when the server does not take a record.</param>
    public SaveUploads(GameDataVersionMgr saves, Action lost)
    {
        (this.saves, this.lost) = (saves, lost);
        isUploaded = saves.Session.IsUploaded;
        SaveQueue.Written += OnWritten;
    }

    /// <summary>Records of several changes go together.</summary>
    public static TimeSpan Interval { get; set; } = TimeSpan.FromSeconds(2);

    /// <summary>Nothing is sent any more.</summary>
    public bool IsOver { get; private set; }

    /// <summary>The records were compared: from now on they are sent, first those that the server lacks.</summary>
    public void Start()
    {
        var unsent = saves.Unsent;
        if (unsent.Count > 0)
            saves.Report(isUploaded ? GameFrame.Report.login_syndata_needuploaddata : GameFrame.Report.login_focusupload, unsent.Keys);
        lock (gate)
        {
            foreach (var (key, text) in unsent)
                changed.TryAdd(key, text);
            isStarted = true;
            Wake();
        }
    }

    /// <summary>Sends at once what is left, and waits for it.</summary>
    /// <returns>Whether the server has everything.</returns>
    public bool Flush(TimeSpan patience)
    {
        Task? work;
        lock (gate)
        {
            hurry.TrySetResult();
            work = worker;
        }
        return (work == null || work.Wait(patience)) && !IsOver;
    }

    /// <summary>Another login takes over.</summary>
    public void End()
    {
        SaveQueue.Written -= OnWritten;
        lock (gate)
            IsOver = true;
    }

    void OnWritten(IReadOnlyDictionary<string, byte[]> files)
    {
        lock (gate)
        {
            foreach (var key in saves.Keys)
                if (files.TryGetValue($"{saves.Folder}{key}.txt", out var content))
                    changed[key] = EncryptedFileStore.Decipher(content);
            Wake();
        }
    }

    void Wake()
    {
        if (!isStarted || IsOver || worker != null || changed.Count == 0)
            return;
        hurry = new();
        worker = Task.Run(Work);
    }

    async Task Work()
    {
        while (true)
        {
            await Task.WhenAny(hurry.Task, Task.Delay(Interval));
            if (Next() is not { } records)
                return;
            if (!await IsTaken(records))
            {
                End();
                MainThread.Post(lost);
                return;
            }
        }
    }

    /// <summary>From here until the answer, both states may be the server's.</summary>
    Dictionary<string, string>? Next()
    {
        lock (gate)
        {
            var records = changed.Where(record => GameDataVersions.DigestOf(record.Value) != saves.Versions[record.Key].digest).ToDictionary();
            changed.Clear();
            if (IsOver || records.Count == 0)
            {
                worker = null;
                return null;
            }
            foreach (var (key, text) in records)
                saves.Versions[key].sent = GameDataVersions.DigestOf(text);
            saves.Versions.Save();
            return records;
        }
    }

    async Task<bool> IsTaken(Dictionary<string, string> records)
    {
        LoginTransmitter server = new(saves.Session.Token);
        Report(GameFrame.Report.login_upload_request);
        var answer = await server.UploadGameData(records);
        if (!answer.IsOk || !records.Keys.All(answer.Data.version.ContainsKey))
        {
            Report(GameFrame.Report.login_upload_fail);
            return false;
        }
        Report(GameFrame.Report.login_upload_success);
        lock (gate)
        {
            if (IsOver)
                return true;
            foreach (var key in records.Keys)
            {
                var entry = saves.Versions[key];
                (entry.versionNumber, entry.digest, entry.sent) = (answer.Data.version[key], entry.sent, "");
            }
            saves.Versions.Save();
        }
        if (!isUploaded)
            isUploaded = (await server.RequestDataUploaded()).IsOk;
        return true;
    }

    static void Report(Report report) => MainThread.Post(() => ReportManager.Send(report, new()));
}
