using Zoqa.Engine;

namespace Zoqa.Desktop;

/// <summary>Writes the log beside the player's data, and warnings and errors to the terminal too.</summary>
sealed class LogFile : IDisposable
{
    readonly Lock gate = new();
    readonly StreamWriter? file;

    public LogFile()
    {
        try
        {
            Directory.CreateDirectory(Platform.UserFolder);
            file = new(Path.Combine(Platform.UserFolder, "log.txt")) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"No log file: {error.Message}");
        }
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        file?.Dispose();
    }

    void Write(LogLevel level, string message)
    {
        lock (gate)
        {
            file?.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level} {message}");
            if (level != LogLevel.Info)
                Console.Error.WriteLine($"{level}: {message}");
        }
    }
}
