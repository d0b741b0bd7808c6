using System.Diagnostics;

namespace Zoqa.Content;

/// <summary>
/// Builds in a process of its own, and once more when that crashes. Seldom, a build from nothing ended with
/// "munmap_chunk(): invalid pointer". Nobody knows why; the next went well.
/// </summary>
static class SecondTry
{
    /// <summary>The first argument of the process that builds.</summary>
    public const string Once = "--once";

    public static int Run(string[] args)
    {
        var code = Build(args);
        // Aborted, or caught in memory that is not its own; on Windows both are negative.
        if (code is not (134 or 139 or < 0))
            return code;
        Console.Error.WriteLine("The content's build has crashed. Once more:");
        return Build(args);
    }

    static int Build(string[] args)
    {
        using var process = Process.Start("dotnet", [typeof(SecondTry).Assembly.Location, Once, .. args]);
        process.WaitForExit();
        return process.ExitCode;
    }
}
