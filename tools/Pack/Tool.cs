using System.Diagnostics;

namespace Zoqa.Pack;

static class Tool
{
    /// <summary>Runs "dotnet" in a folder, and shows its output. Throws if it fails.</summary>
    public static void Run(string folder, params string[] arguments)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { WorkingDirectory = folder })!;
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new InvalidOperationException($"'dotnet {arguments[0]}' has failed.");
    }
}
