using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Writes the player's files beside the frames, so that no tap waits for the disk. What one frame changed is there
/// afterwards as a whole or not at all: it goes into one file together first, and from there each into its own. A start
/// finishes what the run before could not. Of a file that changes faster than it can be written only the newest state counts.
/// </summary>
public static class SaveQueue
{
    static readonly Lock gate = new();

    /// <summary>What the running frame has changed so far.</summary>
    static readonly Dictionary<string, byte[]> changed = [];

    /// <summary>What whole frames have changed, until all of it is on the disk.</summary>
    static readonly Dictionary<string, byte[]> unsaved = [];
    static Task worker = Task.CompletedTask;
    static bool isWorking, hasMore;

    [ThreadStatic] static bool isWorker;

    /// <summary>These files lie on the disk now, with all that their frames have changed. Told beside the frames.</summary>
    public static event Action<IReadOnlyDictionary<string, byte[]>>? Written;

    /// <summary>Packed files that belong in their places.</summary>
    internal static string Together => GamePath.RootPath + "together.json";

    /// <summary>Writes the file after this frame; without any content it is deleted.</summary>
    public static void Add(string path, byte[] content)
    {
        lock (gate)
            changed[path] = content;
    }

    /// <summary>The frame is over: what it changed is one whole, and may be written.</summary>
    public static void Release()
    {
        lock (gate)
            if (changed.Count > 0)
                Begin();
    }

    /// <summary>Returns when everything is on the disk, or has failed once more.</summary>
    public static void Flush()
    {
        if (isWorker)
            return;
        lock (gate)
            if (changed.Count + unsaved.Count > 0)
                Begin();
        while (isWorking)
            worker.Wait();
    }

    /// <summary>What waits for the disk is given up.</summary>
    public static void Forget()
    {
        lock (gate)
        {
            changed.Clear();
            unsaved.Clear();
        }
        Flush();
    }

    /// <summary>The content that a file is to have once the disk takes it.</summary>
    public static byte[]? Waiting(string path) => AllWaiting().GetValueOrDefault(path);

    /// <inheritdoc cref="Waiting"/>
    public static Dictionary<string, byte[]> AllWaiting()
    {
        lock (gate)
        {
            var files = new Dictionary<string, byte[]>(unsaved);
            foreach (var (path, content) in changed)
                files[path] = content;
            return files;
        }
    }

    /// <summary>Finishes what the run before could not. Nothing may be read earlier.</summary>
    /// <returns>False while another program holds the file.</returns>
    public static bool Recover()
    {
        if (SaveFile.Read(Together, Take) == SaveReading.Busy)
            return false;
        Flush();
        return true;

        static bool Take(byte[] bytes)
        {
            foreach (var (path, content) in SavedFiles.Unpack(bytes))
                Add(path, content);
            return true;
        }
    }

    /// <summary>What the player or the interface is told belongs to the main thread.</summary>
    internal static void Tell(Action call)
    {
        if (isWorker)
            MainThread.Post(call);
        else
            call();
    }

    static void Begin()
    {
        foreach (var (path, content) in changed)
            unsaved[path] = content;
        changed.Clear();
        hasMore = true;
        if (isWorking)
            return;
        isWorking = true;
        worker = Task.Run(Work);
    }

    static void Work()
    {
        isWorker = true;
        while (Next() is { } files)
            if (IsWritten(files))
            {
                Remove(files);
                Safely.Each(Written, files, static (handler, files) => handler(files));
            }
        isWorker = false;
    }

    static Dictionary<string, byte[]>? Next()
    {
        lock (gate)
        {
            isWorking = hasMore && unsaved.Count > 0;
            hasMore = false;
            return isWorking ? new(unsaved) : null;
        }
    }

    /// <returns>False when something is left to write, now or at the next start.</returns>
    static bool IsWritten(Dictionary<string, byte[]> files)
    {
        if (files.Count == 1 && !FileManager.IsFileExists(Together) && files.All(IsWritten))
            return true;
        try
        {
            AtomicFile.Write(Together, SavedFiles.Pack(files));
        }
        catch (Exception error)
        {
            Tell(() => FileManager.ReportUnsaved(Together, error));
            return false;
        }
        var complete = true;
        foreach (var file in files)
            complete &= IsWritten(file);
        return complete && IsTogetherOver();
    }

    static bool IsWritten(KeyValuePair<string, byte[]> file)
    {
        try
        {
            if (file.Value.Length > 0)
                SaveFile.Write(file.Key, file.Value);
            else
                SaveFile.Delete(file.Key);
            return true;
        }
        catch (Exception error)
        {
            Log.Warning($"'{file.Key}' cannot be written yet: {error.Message}");
            return false;
        }
    }

    /// <summary>While it cannot be deleted, the next start would take it for the newest.</summary>
    static bool IsTogetherOver()
    {
        try
        {
            FileManager.DelFile(Together);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"'{Together}' stays for now: {error.Message}");
            return false;
        }
    }

    /// <summary>What has changed once more since stays.</summary>
    static void Remove(Dictionary<string, byte[]> files)
    {
        lock (gate)
            foreach (var (path, content) in files)
                if (unsaved.GetValueOrDefault(path) == content)
                    unsaved.Remove(path);
    }
}
