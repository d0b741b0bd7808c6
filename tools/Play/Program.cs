using GameFrame;
using Zoqa.Engine;
using Zoqa.Play;

// Plays the real game by script, without a window:
// Zoqa.Play [--data DIR] [--size 540x960] [--seed N] [--lang en] [--tools] [--tutorial] [--scene NAME] [--sound WAV] SCRIPT
try
{
    var options = Options.Parse(args);
    RandomHelper.Seed(options.Seed);
    Log.Written += (level, message) =>
    {
        if (level == LogLevel.Error)
            Console.Error.WriteLine($"{level}: {message}");
    };
    using var player = new Player(options);
    return new Script(player).Run(File.ReadLines(options.Script)) ? 0 : 1;
}
catch (Exception error) when (error is IOException or FormatException)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
