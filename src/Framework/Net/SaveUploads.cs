using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Uploads the player's records in the background, soon after they are on the disk. The changes of a frame are always uploaded
/// together. After a failure it stops, because it is unknown what has arrived; the next login finds out.
/// </summary>
public sealed class SaveUploads
{
    readonly Lock gate = new();
    readonly GameDataVersionMgr saves;
    readonly Action onFailure;

    /// <summary>Records that wait for the next upload, by key.</summary>
    readonly Dictionary<string, string> changed = [];

    /// <summary>Completed by <see cref="Flush"/>, to upload without waiting any longer.</summary>
    TaskCompletionSource flushRequested = new();

    /// <summary>The running upload; null if there is nothing to upload.</summary>
    Task? worker;

    bool isStarted;

    /// <summary>Whether the server has confirmed that it has all records of the player.</summary>
    bool isUploaded;

    /// <param name="onFailure">Called on the main thread when an upload has failed.</param>
    public SaveUploads(GameDataVersionMgr saves, Action onFailure)
    {
        this.saves = saves;
        this.onFailure = onFailure;
        isUploaded = saves.Session.IsUploaded;
        SaveQueue.Written += OnWritten;
    }

    /// <summary>Time to wait before an upload, so that several changes are uploaded together.</summary>
    public static TimeSpan Interval { get; set; } = TimeSpan.FromSeconds(2);

    /// <summary>Whether uploading has stopped permanently.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Starts to upload, first the records that the server lacks. Call it when the records have been compared.</summary>
    public void Start()
    {
        var unsent = saves.Unsent;
        if (unsent.Count > 0)
            saves.SendReport(isUploaded ? Report.login_syndata_needuploaddata : Report.login_focusupload, unsent.Keys);
        lock (gate)
        {
            foreach (var (key, text) in unsent)
                changed.TryAdd(key, text);
            isStarted = true;
            StartWorkerIfNeeded();
        }
    }

    /// <summary>Uploads the remaining changes now and waits for the server.</summary>
    /// <returns>Whether the server has all records.</returns>
    public bool Flush(TimeSpan timeout)
    {
        Task? work;
        lock (gate)
        {
            flushRequested.TrySetResult();
            work = worker;
        }
        return (work == null || work.Wait(timeout)) && !IsOver;
    }

    /// <summary>Stops uploading permanently.</summary>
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
                    changed[key] = EncryptedFileStore.Decrypt(content);
            StartWorkerIfNeeded();
        }
    }

    void StartWorkerIfNeeded()
    {
        if (!isStarted || IsOver || worker != null || changed.Count == 0)
            return;
        flushRequested = new();
        worker = Task.Run(Work);
    }

    async Task Work()
    {
        while (true)
        {
            await Task.WhenAny(flushRequested.Task, Task.Delay(Interval));
            if (TakeChanges() is not { } records)
                return;
            if (!await Upload(records))
            {
                End();
                MainThread.Post(onFailure);
                return;
            }
        }
    }

    /// <summary>
    /// Takes the changed records for an upload. Returns null if there are none. Notes their digests, because until the server
    /// answers it is unknown whether it has the old or the new records.
    /// </summary>
    Dictionary<string, string>? TakeChanges()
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

    /// <returns>Whether the server has confirmed the upload.</returns>
    async Task<bool> Upload(Dictionary<string, string> records)
    {
        LoginTransmitter server = new(saves.Session.Token);
        SendReport(Report.login_upload_request);
        var answer = await server.UploadGameData(records);
        if (!answer.IsOk || !records.Keys.All(answer.Data.version.ContainsKey))
        {
            SendReport(Report.login_upload_fail);
            return false;
        }
        SendReport(Report.login_upload_success);
        lock (gate)
        {
            if (IsOver)
                return true;
            foreach (var key in records.Keys)
            {
                var entry = saves.Versions[key];
                entry.versionNumber = answer.Data.version[key];
                entry.digest = entry.sent;
                entry.sent = "";
            }
            saves.Versions.Save();
        }
        if (!isUploaded)
            isUploaded = (await server.RequestDataUploaded()).IsOk;
        return true;
    }

    static void SendReport(Report report) => MainThread.Post(() => ReportManager.Send(report, new()));
}
