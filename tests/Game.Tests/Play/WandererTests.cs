using Zoqa.Engine;
using Zoqa.Play;
using Zoqa.Play.People;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Play;

/// <summary>
/// Plays at random to find bugs in the interaction of features. The step "wander SECONDS" in a script of tools/Play does so for
/// longer.
/// </summary>
public sealed class WandererTests : GameRun
{
    [Theory]
    [InlineData("2026-12-23T23:55", 1)]
    [InlineData("2027-09-17T17:58", 9)]
    public void Random_taps_never_block_the_game_or_lose_anything(string date, int city)
    {
        using var player = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = city, Tutorial = city == 1 });
        Assert.Null(player.Command("Date", date));
        Assert.Null(city > 1 ? player.Command("GoToCity", $"{city}") : null);
        Assert.Null(new Wanderer(player).Wander(80));
        Assert.Empty(Errors);
    }
}
