using System.Diagnostics;
using Zoqa.Bench;

// Each side draws in its own process, so that they share neither a graphics context nor a heap.
switch (args.FirstOrDefault())
{
    case "engine":
        EngineSide.MeasureAll();
        break;
    case "monogame":
        MonoGameSide.MeasureAll();
        break;
    case "scenes":
        GameSide.PlayScenes(args[1]);
        break;
    case "tour":
        Tour.Measure();
        break;
    case "stops":
        Tour.Play(args[1]);
        break;
    default:
        Compare();
        GameSide.MeasureAll();
        Machine.Report();
        break;
}

// The sides take turns, and the best result of each counts, so that other programs disturb both equally.
static void Compare()
{
    const int Rounds = 3;
    var engine = new Dictionary<string, Measure>();
    var monogame = new Dictionary<string, Measure>();
    for (var i = 0; i < Rounds; i++)
    {
        Collect("engine", engine);
        Collect("monogame", monogame);
    }
    const string Columns = "     ms  all cores bytes";
    Console.WriteLine($"{"",-34}{"Zoqa",-28}MonoGame");
    Console.WriteLine($"{"",-34}{Columns,-28}{Columns}");
    foreach (var (name, measure) in engine)
        Console.WriteLine($"{name,-34}{measure,-28}{(monogame.TryGetValue(name, out var other) ? other : "")}");
}

static void Collect(string side, Dictionary<string, Measure> best)
{
    var start = new ProcessStartInfo("dotnet", [typeof(Measure).Assembly.Location, side]) { RedirectStandardOutput = true };
    using var process = Process.Start(start)!;
    while (process.StandardOutput.ReadLine() is { } line)
    {
        if (!Measure.TryRead(line, out var name, out var measure))
            continue;
        if (!best.TryGetValue(name, out var before) || measure.CpuMilliseconds < before.CpuMilliseconds)
            best[name] = measure;
    }
    process.WaitForExit();
}
