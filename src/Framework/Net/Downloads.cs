using Zoqa.Engine;

namespace GameFrame;

/// <summary>How far a download has come.</summary>
/// <param name="TotalSize">In bytes, as the next.</param>
public readonly record struct DownPatchInfo(int TotalCount, int DownCount, long TotalSize, long DownSize);

/// <summary>Fetches files of the server, many at a time: what is there already is left alone, what breaks off goes on, and what comes damaged is asked for again.</summary>
public sealed class Downloads
{
    const int Attempts = 3, LargestFile = 64 << 20;

    static readonly TimeSpan step = TimeSpan.FromMilliseconds(10), patience = TimeSpan.FromMinutes(5);

    readonly TaskPool<Download> pool = new();
    readonly List<Download> files = [];

    /// <summary>Nothing more begins; what has begun comes to its end.</summary>
    public static bool Paused { get; set; }

    /// <summary>How fast all downloads come together.</summary>
    public static DownloadCounter Counter { get; } = new();

    /// <summary>Told whenever something has come.</summary>
    public Action<DownPatchInfo>? Progress { get; init; }

    /// <summary>Told the path and the size of each file that begins.</summary>
    public Action<string, long>? Started { get; init; }

    public DownPatchInfo State => new(files.Count, files.Count(static file => file.Done), files.Sum(static file => (long)file.Size), files.Sum(static file => (long)file.Received));

    public static bool IsWhole(string path, string digest) => File.Exists(path) && MD5Utils.MD5File(path, out _) == digest;

    /// <summary>Deletes what else lies in a folder. A file that somebody still reads goes another time.</summary>
    public static void DeleteOthers(string folder, IEnumerable<string> wanted)
    {
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder).ExceptBy(wanted, Path.GetFileName) : [])
            try
            {
                File.Delete(file);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                CLog.Warning($"'{file}' cannot be deleted now: {error.Message}");
            }
    }

    /// <param name="name">In reports.</param>
    public void Add(string name, Uri address, string path, string digest, ulong size)
    {
        files.Add(new(name, address, path, digest, (int)Math.Min(size, LargestFile)));
        pool.AddTask(files[^1]);
    }

    /// <returns>Whether all files are there. Those that are stay, for the next time.</returns>
    public async Task<bool> Run()
    {
        while (pool.TotalAgentCount < Math.Min(pool.Capacity, files.Count))
            pool.AddAgent(new Agent(Started));
        for (var told = default(DownPatchInfo); told.DownCount < files.Count;)
        {
            pool.Paused = Paused;
            pool.Update(0, 0);
            if (files.Exists(static file => file is { Done: true, IsThere: false }))
                break;
            if (State is var state && state == told)
                await Task.Delay(step);
            else
                Progress?.Invoke(state);
            told = state;
        }
        pool.Shutdown();
        return files.TrueForAll(static file => file.IsThere);
    }

    sealed class Download(string name, Uri address, string path, string digest, int size) : TaskBase
    {
        /// <summary>What has not come whole never lies at its place. A game that has ended may still fetch the same.</summary>
        readonly string draft = $"{path}.{Guid.NewGuid():N}.download";

        int received;

        public int Size => size;

        public int Received => IsThere ? size : received;

        public bool IsThere { get; private set; }

        public override string Description => path;

        public async Task Fetch()
        {
            Report(GameFrame.Report.res_downloadstart);
            try
            {
                for (var attempt = 0; !(IsThere = IsWhole(path, digest)) && attempt < Attempts; attempt++)
                    await Load();
                File.Delete(draft);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                CLog.Warning($"'{path}' cannot be written: {error.Message}");
            }
            Report(IsThere ? GameFrame.Report.res_downloadover : GameFrame.Report.res_downloadfail);
            Done = true;
        }

        async Task Load()
        {
            bool isOver;
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            await using (var file = File.Open(draft, FileMode.OpenOrCreate))
                isOver = await HttpManager.Load(address, file, size, patience, length =>
                {
                    received = (int)file.Position;
                    Counter.Add(length);
                });
            if (IsWhole(draft, digest))
                AtomicFile.Retry(() => File.Move(draft, path, overwrite: true));
            else if (isOver)
                File.Delete(draft);
        }

        void Report(Report report) => MainThread.Post(() => ReportManager.Send(report, new() { gameres_name = name }));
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
