using System.Diagnostics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Play;
using Zoqa.Surroundings;

namespace Zoqa.Bench;

/// <summary>Measures the memory of the whole program in its window during a tour through the game, and after a rest.</summary>
static class Tour
{
    /// <summary>Parts of the tour: the script steps, and the number of megabytes that the program may use after them.</summary>
    static readonly (string Name, int Goal, string[] Steps)[] parts =
    [
        ("at the start", 230, ["date 2027-03-10T12:00", "skiptutorial", "visit", "seconds 5"]),
        ("at the end of the tour", 450,
        [
            .. Enumerable.Range(1, 13).SelectMany(City),
            .. Map(13), "seconds 3", "show NewMilkTeaIllustrateUI", "seconds 5", "tap btnExit", "seconds 1", "drag 540 1500 540 500 3", "key Escape",
            "fair 1 25", "fair 2 25", "stack 0 25", "count 0 25",
            "date 2027-09-15T12:00", "moon 30",
            "date 2027-12-15T12:00", "winter 30",
        ]),
        ("after 5 minutes on the map", 350, ["date 2028-03-10T12:00", .. Map(9), "seconds 300"]),
    ];

    static string[] City(int city) => [.. Map(city), "seconds 3", "tap StartGameBtn", "bot 12"];

    static string[] Map(int city) => [$"gotocity {city}", "seconds 3", "visit"];

    /// <summary>Runs the tour in another process, with the game's own memory settings.</summary>
    public static void Measure()
    {
        Console.WriteLine($"\n{"The game in its window holds",-34}{"now",10}{"goal",10}");
        var folder = Directory.CreateTempSubdirectory("zoqa-bench-").FullName;
        string[] arguments = ["exec", "--runtimeconfig", BuiltGame.Settings, typeof(Tour).Assembly.Location, "stops", folder];
        using var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardError = true })!;
        var errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        Directory.Delete(folder, true);
        if (process.ExitCode != 0)
            throw new InvalidOperationException(errors);
    }

    /// <summary>Plays the tour by script, but at the speed of a human player.</summary>
    public static void Play(string folder)
    {
        NativeHeap.ReturnPictures();
        using var player = new Player(new() { Data = folder });
        BundleStore.Content.IsDeterministic = false;
        using var window = new Window("Zoqa", 540, 960, RenderBackend.Cpu) { Backdrop = new Street() };
        player.Window = window;
        foreach (var (name, goal, steps) in parts)
        {
            if (!new Script(player).Run(steps))
                throw new InvalidOperationException($"The tour was not measured {name}");
            Console.WriteLine($"{name,-34}{Environment.WorkingSet / 1e6,7:0} MB{goal,7} MB");
        }
    }
}
