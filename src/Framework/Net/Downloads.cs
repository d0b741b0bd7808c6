using Zoqa.Engine;

namespace GameFrame;

/// <summary>Fetches files of the server, many at a time: what is there already is left alone, and what comes damaged is asked for again.</summary>
public sealed class Downloads
{
    const int Attempts = 3, LargestFile = 64 << 20;

    static readonly TimeSpan patience = TimeSpan.FromMinutes(5), step = TimeSpan.FromMilliseconds(10);

    readonly TaskPool<Download> pool = new();
    readonly List<Download> files = [];

    /// <summary>Told after each file how many are there, and of how many.</summary>
    public Action<int, int>? Progress { get; set; }

    public static bool IsWhole(string path, string digest) => File.Exists(path) && MD5Utils.MD5File(path, out _) == digest;

    public void Add(Uri address, string path, string digest, ulong size)
    {
        files.Add(new(address, path, digest, (int)Math.Min(size, LargestFile)));
        pool.AddTask(files[^1]);
    }

    /// <returns>Whether all files are there. Those that are stay, for the next time.</returns>
    public async Task<bool> Run()
    {
        while (pool.TotalAgentCount < Math.Min(pool.Capacity, files.Count))
            pool.AddAgent(new Agent());
        for (var told = 0; told < files.Count;)
        {
            pool.Update(0, 0);
            if (files.Exists(static file => file is { Done: true, IsThere: false }))
                break;
            if (files.Count(static file => file.Done) is var done && done == told)
                await Task.Delay(step);
            else
                Progress?.Invoke(done, files.Count);
            told = done;
        }
        pool.Shutdown();
        return files.TrueForAll(static file => file.IsThere);
    }

    sealed class Download(Uri address, string path, string digest, int size) : TaskBase
    {
        public bool IsThere { get; private set; }

        public override string Description => path;

        public async Task Fetch()
        {
            try
            {
                for (var attempt = 0; !(IsThere = IsWhole(path, digest)) && attempt < Attempts; attempt++)
                    if (await HttpManager.Load(address, size, patience) is { } bytes && MD5Utils.MD5ByteFile(bytes) == digest)
                        AtomicFile.Write(path, bytes);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                CLog.Warning($"'{path}' cannot be written: {error.Message}");
            }
            Done = true;
        }
    }

    sealed class Agent : ITaskAgent<Download>
    {
        public float FreeWaitTimes { get; set; }

        public Download? Task { get; private set; }

        public void Initialize() { }

        public StartTaskStatus Start(Download task)
        {
            Task = task;
            _ = System.Threading.Tasks.Task.Run(task.Fetch);
            return StartTaskStatus.CanResume;
        }

        public void Update(float elapsed, float realElapsed) { }

        public void Reset() => Task = null;

        public void Shutdown() { }
    }
}
