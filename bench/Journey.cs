using GameFrame;
using Zoqa.Developer;
using Zoqa.Engine.Assets;
using Zoqa.Play;

namespace Zoqa.Bench;

/// <summary>Whether pictures go when nobody shows them any more: a long journey must not fill the memory.</summary>
static class Journey
{
    const int Cities = 15, Screens = 40;

    /// <summary>Bytes of decoded pictures that are in use after the first city, and there again after all cities and many screens.</summary>
    public static (long First, long Last) Measure(Player player)
    {
        Visit(player, 1);
        var first = PicturesInUse(player);
        for (var city = 2; city <= Cities; city++)
            Visit(player, city);
        foreach (var screen in typeof(BaseUI).Assembly.GetTypes().Where(static type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(BaseUI))).Take(Screens))
            Open(player, screen.Name);
        Visit(player, 1);
        return (first, PicturesInUse(player));
    }

    static void Visit(Player player, int city) => Play(player, $"gotocity {city}", "seconds 3", "visit", "frames 1", "tap StartGameBtn", "frames 5");

    static void Open(Player player, string screen)
    {
        var screens = GameFrameEntry.GetModule<UIModule>();
        screens.ShowForName(screen, ScreenSamples.Of(screen));
        Play(player, "frames 1");
        screens.CloseForName(screen);
        Play(player, "frames 1");
    }

    static void Play(Player player, params string[] steps) => new Script(player) { Report = static _ => { } }.Run(steps);

    /// <summary>After some minutes, as the game lets go what nobody has used for so long. Scripts keep it for good, to repeat exactly.</summary>
    static long PicturesInUse(Player player)
    {
        for (var i = 0; i < 3; i++)
            Play(player, "seconds 130", "frames 1");
        var content = BundleStore.Content;
        content.Repeatable = false;
        content.LetGo(TimeSpan.Zero);
        content.Repeatable = true;
        GC.Collect();
        return content.LoadedAssets().OfType<Texture>().Sum(static picture => picture.Bytes);
    }
}
