namespace Zoqa.Engine.Tests;

public sealed class LetterboxTests
{
    [Theory]
    [InlineData(540, 960, 0)]
    [InlineData(1920, 1080, 2)]
    [InlineData(540, 1200, 2)]
    public void Only_what_the_game_leaves_free_is_a_bar(int width, int height, int bars) => Assert.Equal(bars, new Letterbox(width, height).Bars.Length);
}
