using GameFrame;
using Zoqa.Developer;
using Zoqa.Engine.Assets;
using Zoqa.Play;

namespace Zoqa.Bench;

/// <summary>Checks that unused pictures are unloaded, so that a long journey does not fill the memory.</summary>
static class Journey
{
    const int Cities = 15;
    const int ScreensToOpen = 40;

    /// <summary>Bytes of decoded pictures in use: after the first city, and after all other cities and many screens.</summary>
    public static (long First, long Last) Measure(Player player)
    {
        Visit(player, 1);
        var first = PicturesInUse(player);
        for (var city = 2; city <= Cities; city++)
            Visit(player, city);
        var screens = typeof(BaseUI).Assembly.GetTypes().Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(BaseUI)));
        foreach (var screen in screens.Take(ScreensToOpen))
            Open(player, screen.Name);
        Visit(player, 1);
        return (first, PicturesInUse(player));
    }

    static void Visit(Player player, int city) =>
        Play(player, $"gotocity {city}", "seconds 3", "visit", "frames 1", "tap StartGameBtn", "frames 5");

    static void Open(Player player, string screen)
    {
        var screens = GameFrameEntry.GetModule<UIModule>();
        screens.ShowForName(screen, ScreenSamples.Of(screen));
        Play(player, "frames 1");
        screens.CloseForName(screen);
        Play(player, "frames 1");
    }

    static void Play(Player player, params string[] steps) => new Script(player) { Report = static _ => { } }.Run(steps);

    /// <summary>Number of bytes of the pictures still in use after some minutes, when the game has unloaded the others.</summary>
    static long PicturesInUse(Player player)
    {
        for (var i = 0; i < 3; i++)
            Play(player, "seconds 130", "frames 1");
        var content = BundleStore.Content;
        // Scripts normally keep all pictures, so that they can be repeated exactly. This unloads them as the game does.
        content.IsDeterministic = false;
        content.ReleaseUnused(TimeSpan.Zero);
        content.IsDeterministic = true;
        GC.Collect();
        return content.LoadedAssets().OfType<Texture>().Sum(static picture => picture.Bytes);
    }
}
