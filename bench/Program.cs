using System.Diagnostics;
using Zoqa.Bench;

// Each side draws in a process of its own, so that neither shares a graphics context or a heap with the other.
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

// The sides take turns and the best time counts: what else the machine does then disturbs neither more than the other.
static void Compare()
{
    const int Rounds = 3;
    var (engine, monogame) = (new Dictionary<string, Measure>(), new Dictionary<string, Measure>());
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
    using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Measure).Assembly.Location, side]) { RedirectStandardOutput = true })!;
    while (process.StandardOutput.ReadLine() is { } line)
        if (Measure.TryRead(line, out var name, out var measure) && (!best.TryGetValue(name, out var before) || measure.Processor < before.Processor))
            best[name] = measure;
    process.WaitForExit();
}
