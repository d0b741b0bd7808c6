using System.Diagnostics;
using Zoqa.Engine.Assets;

namespace Zoqa.Bench;

/// <summary>What a start of the game costs, from the launch of its process until the player can open the shop.</summary>
readonly record struct GameStart(TimeSpan Duration, TimeSpan CpuTime, long Memory);

/// <summary>Starts the published game in its own window.</summary>
static class BuiltGame
{
    const string Ready = "The shop can be opened";

    static readonly TimeSpan timeout = TimeSpan.FromSeconds(60);

    /// <summary>How long the game keeps running after the start, so that it can save.</summary>
    static readonly TimeSpan timeToSave = TimeSpan.FromSeconds(1);

    /// <summary>Path of the game's runtime settings, such as those of the garbage collector.</summary>
    public static string Settings => Path.ChangeExtension(Program, ".runtimeconfig.json");

    static string Program => Path.Combine(ContentFolder.Find(), "..", "game", "Zoqa.dll");

    /// <param name="folder">The player's data folder.</param>
    public static GameStart Start(string folder)
    {
        var log = Path.Combine(folder, "log.txt");
        File.Delete(log);
        var clock = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo("dotnet", [Program, "--data", folder]) { RedirectStandardError = true })!;
        try
        {
            while (!File.Exists(log) || !Read(log).Contains(Ready))
            {
                if (game.HasExited || clock.Elapsed > timeout)
                    throw new InvalidOperationException($"The game does not start: see {log}");
                Thread.Sleep(5);
            }
            var start = new GameStart(clock.Elapsed, game.TotalProcessorTime, game.WorkingSet64);
            Thread.Sleep(timeToSave);
            return start;
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }

    // Shares the file, because the game is still writing to it.
    static string Read(string log)
    {
        using var reader = new StreamReader(new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        return reader.ReadToEnd();
    }
}
