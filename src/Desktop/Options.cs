using GameFrame;
using Zoqa.Engine;

namespace Zoqa.Desktop;

/// <summary>The options of the command line, which tools/play.txt describes.</summary>
sealed record Options
{
    /// <summary>The player's data folder; null for the usual one.</summary>
    public string? Data { get; init; }

    /// <summary>The language for this run; null for the player's choice.</summary>
    public string? Language { get; init; }

    /// <summary>The place in the game that opens after the start; null for none.</summary>
    public string? Place { get; init; }

    public string Scene { get; init; } = Startup.FirstScene;
    public RenderBackend Backend { get; init; }
    public bool Tools { get; init; }

    /// <summary>Reads options such as "--lang en" or "--lang=en". Throws a <see cref="FormatException"/> if there is any other.</summary>
    public static Options Parse(string[] args)
    {
        var words = new Queue<string>(args.SelectMany(static word => word.StartsWith("--", StringComparison.Ordinal) ? word.Split('=', 2) : [word]));
        var options = new Options();
        while (words.TryDequeue(out var name))
            options = name switch
            {
                // Some versions of macOS add this to a program that is opened with a double click.
                _ when name.StartsWith("-psn_", StringComparison.Ordinal) => options,
                "--data" => options with { Data = Value(name) },
                "--lang" => options with { Language = LangModule.ReadSystemName(Value(name)) },
                "--open" => options with { Place = Value(name) },
                "--scene" => options with { Scene = Value(name) },
                "--draw" => options with { Backend = BackendOf(Value(name)) },
                "--tools" => options with { Tools = true },
                _ => throw new FormatException($"There is no option {name}"),
            };
        return options;

        string Value(string name) => words.TryDequeue(out var value) && value != "" ? value : throw new FormatException($"{name} needs a value");
    }

    static RenderBackend BackendOf(string painter) => painter switch
    {
        "processor" => RenderBackend.Cpu,
        "driver" => RenderBackend.Driver,
        _ => throw new FormatException($"--draw takes processor or driver, not {painter}"),
    };
}
