using Zoqa.Engine;

namespace Zoqa.Desktop;

/// <summary>Writes the log to the data folder, and errors to the terminal too. The logs of the last few runs are kept.</summary>
sealed class LogFile : IDisposable
{
    /// <summary>Maximum size of the log, so that an error in every frame does not fill the disk.</summary>
    const int MaxBytes = 16 << 20;

    const int OlderLogs = 4;

    readonly Lock gate = new();
    StreamWriter? file;

    public LogFile()
    {
        try
        {
            Directory.CreateDirectory(Platform.UserFolder);
            for (var run = OlderLogs; run > 0; run--)
                if (File.Exists(PathOf(run - 1)))
                    File.Move(PathOf(run - 1), PathOf(run), overwrite: true);
            file = new(PathOf(0)) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            WriteToTerminal($"No log file: {error.Message}");
        }
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        Close();
    }

    /// <param name="run">0 for the current run of the program, 1 for the one before, and so on.</param>
    static string PathOf(int run) => Path.Combine(Platform.UserFolder, run == 0 ? "log.txt" : $"log.{run}.txt");

    void Write(LogLevel level, string message)
    {
        lock (gate)
        {
            WriteToFile($"{DateTime.Now:HH:mm:ss.fff} {level} {message}");
            if (level == LogLevel.Error)
                WriteToTerminal($"{level}: {message}");
        }
    }

    /// <summary>Writes a line. If the disk is full, the game continues without a log.</summary>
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
            WriteToTerminal($"The log ends here: {error.Message}");
            Close();
        }
    }

    static void WriteToTerminal(string line)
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
            // The disk is full, so the last lines are lost.
        }
    }
}
