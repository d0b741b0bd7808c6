using Zoqa.Engine;

namespace GameFrame;

/// <summary>Progress of a group of downloads.</summary>
/// <param name="TotalSize">Size of all files in bytes.</param>
/// <param name="DownSize">Number of bytes that have arrived.</param>
public readonly record struct DownPatchInfo(int TotalCount, int DownCount, long TotalSize, long DownSize);

/// <summary>
/// Downloads a group of files, several at a time. Skips existing files, resumes interrupted ones, and repeats damaged ones.
/// </summary>
public sealed class Downloads
{
    const int MaxAttempts = 3, MaxFileSize = 64 << 20;
    const string Unfinished = ".download";

    static readonly TimeSpan pollInterval = TimeSpan.FromMilliseconds(10), timeout = TimeSpan.FromMinutes(5);

    readonly TaskPool<Download> pool = new();
    readonly List<Download> files = [];

    /// <summary>Whether no further downloads start. Those that are running continue.</summary>
    public static bool Paused { get; set; }

    /// <summary>Measures the total speed of all downloads.</summary>
    public static DownloadCounter Counter { get; } = new();

    /// <summary>Called when the progress has changed.</summary>
    public Action<DownPatchInfo>? Progress { get; init; }

    /// <summary>Called when the download of a file starts, with its path and its size in bytes.</summary>
    public Action<string, long>? Started { get; init; }

    public DownPatchInfo State => new(
        files.Count, files.Count(static file => file.Done),
        files.Sum(static file => (long)file.Size), files.Sum(static file => (long)file.Received));

    public static bool IsWhole(string path, string digest) => File.Exists(path) && MD5Utils.MD5File(path, out _) == digest;

    /// <summary>Deletes all files of a folder except the wanted ones. Files that are in use are skipped.</summary>
    public static void DeleteOthers(string folder, IEnumerable<string> wanted) =>
        Delete(Directory.Exists(folder) ? Directory.GetFiles(folder).ExceptBy(wanted, Path.GetFileName) : []);

    /// <summary>
    /// Deletes what remains of downloads that the player has interrupted by closing the game. Call it before any download starts.
    /// </summary>
    /// <param name="folder">Folder whose subfolders are searched, too.</param>
    public static void DeleteUnfinished(string folder) => Delete(Directory.Exists(folder)
        ? Directory.GetFiles(folder, "*" + Unfinished, new EnumerationOptions { RecurseSubdirectories = true })
        : []);

    /// <param name="name">Name of the file in reports.</param>
    public void Add(string name, Uri address, string path, string digest, ulong size)
    {
        files.Add(new(name, address, path, digest, (int)Math.Min(size, MaxFileSize)));
        pool.AddTask(files[^1]);
    }

    /// <returns>Whether all files have been downloaded. If not, the complete ones are kept for the next attempt.</returns>
    public async Task<bool> Run()
    {
        while (pool.TotalAgentCount < Math.Min(pool.Capacity, files.Count))
            pool.AddAgent(new Agent(Started));
        for (var last = default(DownPatchInfo); last.DownCount < files.Count;)
        {
            pool.Paused = Paused;
            pool.Update(0, 0);
            if (files.Exists(static file => file is { Done: true, IsComplete: false }))
                break;
            var state = State;
            if (state == last)
                await Task.Delay(pollInterval);
            else
                Progress?.Invoke(state);
            last = state;
        }
        pool.Shutdown();
        return files.TrueForAll(static file => file.IsComplete);
    }

    static void Delete(IEnumerable<string> paths)
    {
        foreach (var file in paths)
            try
            {
                File.Delete(file);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                CLog.Warning($"'{file}' cannot be deleted now: {error.Message}");
            }
    }

    sealed class Download(string name, Uri address, string path, string digest, int size) : TaskBase
    {
        /// <summary>
        /// Path of the incomplete file. It is unique, because the previous game may still be downloading the same file.
        /// </summary>
        readonly string draft = $"{path}.{Guid.NewGuid():N}{Unfinished}";

        int received;

        public int Size => size;

        public int Received => IsComplete ? size : received;

        public bool IsComplete { get; private set; }

        public override string Description => path;

        public async Task Fetch()
        {
            SendReport(Report.res_downloadstart);
            try
            {
                for (var attempt = 0; !(IsComplete = IsWhole(path, digest)) && attempt < MaxAttempts; attempt++)
                    await Load();
                File.Delete(draft);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                CLog.Warning($"'{path}' cannot be written: {error.Message}");
            }
            SendReport(IsComplete ? Report.res_downloadover : Report.res_downloadfail);
            Done = true;
        }

        async Task Load()
        {
            bool isReceived;
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            await using (var file = File.Open(draft, FileMode.OpenOrCreate))
                isReceived = await HttpManager.Load(address, file, size, timeout, length =>
                {
                    received = (int)file.Position;
                    Counter.Add(length);
                });
            if (IsWhole(draft, digest))
                AtomicFile.Retry(() => File.Move(draft, path, overwrite: true));
            else if (isReceived)
                File.Delete(draft);
        }

        void SendReport(Report report) => MainThread.Post(() => ReportManager.Send(report, new() { gameres_name = name }));
    }

    sealed class Agent(Action<string, long>? started) : ITaskAgent<Download>
    {
        public float FreeWaitTimes { get; set; }

        public Download? Task { get; private set; }

        public void Initialize() { }

        public StartTaskStatus Start(Download task)
        {
            Task = task;
            started?.Invoke(task.Description, task.Size);
            _ = System.Threading.Tasks.Task.Run(task.Fetch);
            return StartTaskStatus.CanResume;
        }

        public void Update(float elapsed, float realElapsed) { }

        public void Reset() => Task = null;

        public void Shutdown() { }
    }
}
