using System.Globalization;
using GameFrame;

namespace Zoqa.Play;

/// <summary>The command line: options, then the path of the script.</summary>
public sealed record Options
{
    /// <summary>The player's data folder. If it is null, the player is new, and their data is deleted at the end.</summary>
    public string? Data { get; init; }
    public int Width { get; init; } = 540;
    public int Height { get; init; } = 960;
    public int Seed { get; init; } = 1;

    /// <summary>The language; null for the one that the player has chosen in the data folder, or otherwise English.</summary>
    public string? Language { get; init; }
    public string Scene { get; init; } = Startup.FirstScene;
    public bool Tools { get; init; }

    /// <summary>Whether a new player gets the tutorial, as in the real game.</summary>
    public bool Tutorial { get; init; }

    /// <summary>Path of the WAV file that records all sound; null for none.</summary>
    public string? Sound { get; init; }
    public string Script { get; init; } = "";

    public static Options Parse(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
            options = args[i] switch
            {
                "--data" => options with { Data = Next(args, ref i) },
                "--size" => Size(options, Next(args, ref i)),
                "--seed" => options with { Seed = Number(Next(args, ref i)) },
                "--lang" => options with { Language = LangModule.ReadSystemName(Next(args, ref i)) },
                "--scene" => options with { Scene = Next(args, ref i) },
                "--sound" => options with { Sound = Next(args, ref i) },
                "--tutorial" => options with { Tutorial = true },
                "--tools" => options with { Tools = true },
                _ when args[i].StartsWith("--", StringComparison.Ordinal) => throw new FormatException($"There is no option {args[i]}"),
                _ => options with { Script = args[i] },
            };
        return options.Script.Length > 0 ? options : throw new FormatException("Name the script to play");
    }

    static Options Size(Options options, string text) => text.Split('x') is [var width, var height]
        ? options with { Width = Number(width), Height = Number(height) }
        : throw new FormatException($"'{text}' is no size such as 540x960");

    static string Next(string[] args, ref int i) => ++i < args.Length ? args[i] : throw new FormatException($"{args[i - 1]} needs a value");

    static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number)
        ? number : throw new FormatException($"'{text}' is no whole number");
}
