/*
 * Checks that a 540 by 960 window gets no bars, while wider or taller ones get two.
 */
namespace Zoqa.Engine.Tests;

public sealed class LetterboxTests
{
    [Theory]
    [InlineData(540, 960, 0)]
    [InlineData(1920, 1080, 2)]
    [InlineData(540, 1200, 2)]
    public void Bars_appear_only_in_a_window_of_another_shape(int width, int height, int bars) =>
        Assert.Equal(bars, new Letterbox(width, height).Bars.Length);
}
