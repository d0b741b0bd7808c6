using Zoqa.Engine;
using Zoqa.Play;
using Zoqa.Play.People;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Play;

/// <summary>Finds what happens where features meet. "wander SECONDS" in a script of tools/Play looks longer.</summary>
public sealed class WandererTests : GameRun
{
    [Theory]
    [InlineData("2026-12-23T23:55", 1)]
    [InlineData("2027-09-17T17:58", 9)]
    public void Nobody_gets_stuck_or_loses_anything_wherever_he_taps(string date, int city)
    {
        using var player = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = city, Tutorial = city == 1 });
        Assert.Null(player.Command("Date", date));
        Assert.Null(city > 1 ? player.Command("GoToCity", $"{city}") : null);
        Assert.Null(new Wanderer(player).Wander(80));
        Assert.Empty(Errors);
    }
}
