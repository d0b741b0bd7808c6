using System.Diagnostics;
using Zoqa.Engine.Assets;

namespace Zoqa.Bench;

/// <summary>From the start of the process to the first tap that opens the shop.</summary>
readonly record struct GameStart(TimeSpan Clock, TimeSpan Processor, long Memory);

/// <summary>The published game in its window.</summary>
static class BuiltGame
{
    const string Ready = "The shop can be opened";

    static readonly TimeSpan patience = TimeSpan.FromSeconds(60), timeToSave = TimeSpan.FromSeconds(1);

    /// <summary>How the runtime is to work for it.</summary>
    public static string Settings => Path.ChangeExtension(Program, ".runtimeconfig.json");

    static string Program => Path.Combine(ContentFolder.Find(), "..", "game", "Zoqa.dll");

    /// <param name="folder">Where the player's data lies.</param>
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
                if (game.HasExited || clock.Elapsed > patience)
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

    /// <summary>The game still writes it.</summary>
    static string Read(string log)
    {
        using var reader = new StreamReader(new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        return reader.ReadToEnd();
    }
}
