using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Writes the player's files in the background, so that the game never waits for the disk. The changes of a frame are saved
/// together or not at all: they are written to a single journal first, and then to their own files. If the game is killed in
/// between, <see cref="Recover"/> completes the write at the next start.
/// </summary>
public static class SaveQueue
{
    static readonly Lock gate = new();

    /// <summary>Files that the current frame has changed so far, by path.</summary>
    static readonly Dictionary<string, byte[]> changed = [];

    /// <summary>Files of completed frames that are not on the disk yet, by path.</summary>
    static readonly Dictionary<string, byte[]> unsaved = [];

    static Task worker = Task.CompletedTask;
    static bool isWorking;

    /// <summary>Whether files were added since the writing thread last took all of them.</summary>
    static bool hasMore;

    /// <summary>Whether the current thread is the writing thread.</summary>
    [ThreadStatic] static bool isWorker;

    /// <summary>
    /// Raised on the writing thread when files of completed frames are on the disk, with their content by path.
    /// </summary>
    public static event Action<IReadOnlyDictionary<string, byte[]>>? Written;

    /// <summary>
    /// Journal with the content of all files that are being written. It only remains if a write was interrupted or has failed.
    /// </summary>
    internal static string Journal => GamePath.RootPath + "together.json";

    /// <summary>Writes the file after this frame, or deletes it if the content is empty.</summary>
    public static void Add(string path, byte[] content)
    {
        lock (gate)
            changed[path] = content;
    }

    /// <summary>Starts to write the changes of the frame. Called at the end of each frame.</summary>
    public static void EndFrame()
    {
        lock (gate)
            if (changed.Count > 0)
                StartWriting();
    }

    /// <summary>Writes all changes now, and waits until they are on the disk or have failed.</summary>
    public static void Flush()
    {
        if (isWorker)
            return;
        lock (gate)
            if (changed.Count + unsaved.Count > 0)
                StartWriting();
        while (isWorking)
            worker.Wait();
    }

    /// <summary>Discards all changes that are not on the disk yet.</summary>
    public static void Discard()
    {
        lock (gate)
        {
            changed.Clear();
            unsaved.Clear();
        }
        Flush();
    }

    /// <summary>Content that still waits to be written to the file; null if there is none.</summary>
    public static byte[]? PendingContent(string path) => AllPendingContent().GetValueOrDefault(path);

    /// <summary>Content of all files that still wait to be written, by path.</summary>
    public static Dictionary<string, byte[]> AllPendingContent()
    {
        lock (gate)
        {
            var files = new Dictionary<string, byte[]>(unsaved);
            foreach (var (path, content) in changed)
                files[path] = content;
            return files;
        }
    }

    /// <summary>Completes the write that the previous run could not finish. Call it before reading any file.</summary>
    /// <returns>False if another program locks the journal.</returns>
    public static bool Recover()
    {
        if (SaveFile.Read(Journal, AddFiles) == SaveReading.Busy)
            return false;
        Flush();
        return true;

        static bool AddFiles(byte[] bytes)
        {
            foreach (var (path, content) in SavedFiles.Unpack(bytes))
                Add(path, content);
            return true;
        }
    }

    /// <summary>Runs a call on the main thread. The writing thread uses it for messages to the player.</summary>
    internal static void RunOnMainThread(Action call)
    {
        if (isWorker)
            MainThread.Post(call);
        else
            call();
    }

    static void StartWriting()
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
            if (TryWrite(files))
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

    /// <returns>False if something is left to write, now or at the next start.</returns>
    static bool TryWrite(Dictionary<string, byte[]> files)
    {
        if (files.Count == 1 && !FileManager.IsFileExists(Journal) && files.All(TryWrite))
            return true;
        try
        {
            AtomicFile.Write(Journal, SavedFiles.Pack(files));
        }
        catch (Exception error)
        {
            RunOnMainThread(() => FileManager.ReportUnsaved(Journal, error));
            return false;
        }
        var complete = true;
        foreach (var file in files)
            complete &= TryWrite(file);
        return complete && TryDeleteJournal();
    }

    static bool TryWrite(KeyValuePair<string, byte[]> file)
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

    /// <summary>Deletes the journal, because the next start would restore its content.</summary>
    static bool TryDeleteJournal()
    {
        try
        {
            FileManager.DelFile(Journal);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"'{Journal}' stays for now: {error.Message}");
            return false;
        }
    }

    /// <summary>Removes files that have been written, except those that have changed again since.</summary>
    static void Remove(Dictionary<string, byte[]> files)
    {
        lock (gate)
            foreach (var (path, content) in files)
                if (unsaved.GetValueOrDefault(path) == content)
                    unsaved.Remove(path);
    }
}
