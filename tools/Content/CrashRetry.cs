using System.Diagnostics;

namespace Zoqa.Content;

/// <summary>
/// Runs the build in a separate process, and runs it again if that crashes. Rarely, a complete build ends with
/// "munmap_chunk(): invalid pointer". The cause is unknown, and the next try succeeds.
/// </summary>
static class CrashRetry
{
    /// <summary>The first command-line argument of the process that builds.</summary>
    public const string BuildOnly = "--once";

    public static int Run(string[] args)
    {
        var code = Build(args);
        // The exit codes of a process that was aborted (134) or has accessed invalid memory (139). On Windows, both are negative.
        if (code is not (134 or 139 or < 0))
            return code;
        Console.Error.WriteLine("The content build has crashed. Trying again:");
        return Build(args);
    }

    static int Build(string[] args)
    {
        using var process = Process.Start("dotnet", [typeof(CrashRetry).Assembly.Location, BuildOnly, .. args]);
        process.WaitForExit();
        return process.ExitCode;
    }
}
