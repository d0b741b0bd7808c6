using Zoqa.Engine;

namespace Zoqa.Desktop;

/// <summary>Writes the log beside the player's data, and errors to the terminal too. Those of the last runs stay.</summary>
sealed class LogFile : IDisposable
{
    /// <summary>A fault that returns in every frame must not fill the disk.</summary>
    const int MaxBytes = 16 << 20;

    const int OlderRuns = 4;

    readonly Lock gate = new();
    StreamWriter? file;

    public LogFile()
    {
        try
        {
            Directory.CreateDirectory(Platform.UserFolder);
            for (var run = OlderRuns; run > 0; run--)
                if (File.Exists(PathOf(run - 1)))
                    File.Move(PathOf(run - 1), PathOf(run), overwrite: true);
            file = new(PathOf(0)) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Tell($"No log file: {error.Message}");
        }
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        Close();
    }

    static string PathOf(int run) => Path.Combine(Platform.UserFolder, run == 0 ? "log.txt" : $"log.{run}.txt");

    void Write(LogLevel level, string message)
    {
        lock (gate)
        {
            WriteToFile($"{DateTime.Now:HH:mm:ss.fff} {level} {message}");
            if (level == LogLevel.Error)
                Tell($"{level}: {message}");
        }
    }

    /// <summary>The game goes on without a log when the disk is full.</summary>
    void WriteToFile(string line)
    {
        try
        {
            file?.WriteLine(line);
            if (file?.BaseStream.Length > MaxBytes)
                Close();
        }
        catch (IOException error)
        {
            Tell($"The log ends here: {error.Message}");
            Close();
        }
    }

    static void Tell(string line)
    {
        try
        {
            Console.Error.WriteLine(line);
        }
        catch (IOException)
        {
            // The terminal that the game was started from has been closed.
        }
    }

    void Close()
    {
        var last = file;
        file = null;
        try
        {
            last?.Dispose();
        }
        catch (IOException)
        {
            // What was not written yet is lost with the disk's last byte.
        }
    }
}
