using System.Diagnostics;
using Zoqa.Engine.Assets;
using Zoqa.Play;

namespace Zoqa.Bench;

/// <summary>Measures the finished game, and prints each result beside its goal.</summary>
static class GameSide
{
    const double StartGoalInSeconds = 1.5;

    /// <summary>
    /// The measured scenes: script steps that lead to each, then the step that is measured, with its goal in milliseconds per
    /// frame. The date is a day without any event.
    /// </summary>
    static readonly (string Name, double Goal, string[] Steps, string MeasuredStep)[] scenes =
    [
        ("level at rest", 1,
        [
            "date 2027-03-10T12:00", "skiptutorial", "gotocity 8", "seconds 3", "visit",
            "tap StartGameBtn", "seconds 15", "bot 3", "seconds 1", "frames 5",
        ], "frames 5"),
        ("level, a bot plays", 4, [], "frames bot 20"),
        ("pop-up with turning rays", 4, ["show NewTitleUI", "frames 1"], "frames 5"),
        ("map at rest", 6, ["gotocity 9", "seconds 3", "visit", "seconds 20"], "frames 5"),
        ("map at its far end", 6, ["gotocity 16", "seconds 3", "visit", "seconds 20"], "frames 5"),
        ("map is dragged", 6, [], "frames drag 540 1100 540 700 3"),
        ("full album scrolls", 3, ["show NewMilkTeaIllustrateUI", "seconds 3", "tap btnExit", "seconds 2"], "frames drag 540 1500 540 500 3"),
    ];

    public static void MeasureAll()
    {
        Console.WriteLine($"\n{"The game, 540 x 960",-34}{"clock",10}{"processor",12}{"goal",9}");
        var folder = Directory.CreateTempSubdirectory("zoqa-bench-").FullName;
        try
        {
            Show("very first start", BuiltGame.Start(folder));
            Show("second start", BuiltGame.Start(folder));
            Play(folder);
            Show("start with all cities open", BuiltGame.Start(folder));
        }
        finally
        {
            Directory.Delete(folder, true);
        }
        var content = new DirectoryInfo(BundleStore.Content.Folder).EnumerateFiles("*", SearchOption.AllDirectories);
        Show("size of out/content", Megabytes(content.Sum(static file => file.Length)), "", "");
    }

    /// <summary>
    /// Plays the scenes in a process without tiered compilation. They are too short for the runtime to finish optimising, and
    /// its attempts would be measured too.
    /// </summary>
    static void Play(string folder)
    {
        var scenes = new ProcessStartInfo("dotnet", [typeof(Measure).Assembly.Location, "scenes", folder]);
        scenes.Environment["DOTNET_TieredCompilation"] = "0";
        using var process = Process.Start(scenes)!;
        process.WaitForExit();
    }

    /// <summary>Plays the scenes without a window, with the same steps as any script.</summary>
    public static void PlayScenes(string folder)
    {
        using var player = new Player(new() { Data = folder });
        foreach (var (name, goal, steps, step) in scenes)
        {
            new Script(player) { Report = static _ => { } }.Run(steps);
            new Script(player) { Report = cost => Show(name, "", $"{cost.Milliseconds:0.0} ms", $"{goal:0} ms") }.Run([step]);
        }
        Show("street beside it, 1920 x 1080", "", $"{StreetSide.Measure(player):0.0} ms", "2 ms");
        var (first, last) = Journey.Measure(player);
        Show("pictures after the first city", Megabytes(first), "", "");
        Show("  after 15, and 40 screens", Megabytes(last), "", Megabytes(2 * first));
    }

    static void Show(string name, GameStart start)
    {
        Show(name, $"{start.Duration.TotalSeconds:0.00} s", $"{start.CpuTime.TotalSeconds:0.00} s", $"{StartGoalInSeconds:0.0} s");
        Show("  memory then", Megabytes(start.Memory), "", "");
    }

    static void Show(string name, string clock, string processor, string goal) => Console.WriteLine($"{name,-34}{clock,10}{processor,12}{goal,9}");

    static string Megabytes(long bytes) => $"{bytes / 1e6:0} MB";
}
