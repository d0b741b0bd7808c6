namespace Zoqa.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>Receives all log messages of the program, and passes them on to the listeners of <see cref="Written"/>.</summary>
public static class Log
{
    static int errors;

    /// <summary>Called for each message, on the thread that logs it.</summary>
    public static event Action<LogLevel, string>? Written;

    public static int ErrorCount => Volatile.Read(ref errors);

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warning(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    /// <summary>Logs an exception with its stack trace.</summary>
    /// <param name="culprit">The object, component or callback that has caused it.</param>
    public static void Error(object? culprit, Exception error) => Error($"{Describe(culprit)}: {error}");

    static void Write(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            Interlocked.Increment(ref errors);
        Written?.Invoke(level, message);
    }

    static string Describe(object? culprit) => culprit switch
    {
        null => "(nobody)",
        Component component => $"{component.GetType().Name} on '{component.GameObject.Path}'",
        GameObject gameObject => $"'{gameObject.Path}'",
        Delegate call => $"{call.Method.DeclaringType?.Name}.{call.Method.Name}",
        _ => culprit.ToString() ?? culprit.GetType().Name,
    };
}
