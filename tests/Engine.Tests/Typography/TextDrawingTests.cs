using SkiaSharp;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Tests.Drawing;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.Typography;

public sealed class TextDrawingTests : IDisposable
{
    static readonly SKColor letter = SKColors.White, rim = SKColors.Red, nothing = default;

    readonly Picture picture = new();
    readonly TextRenderer text;

    /// <summary>Shows one letter with a font size of ten world units: a box from (-2, -3.5) to (2, 3.5).</summary>
    public TextDrawingTests()
    {
        BoxFonts.Define();
        text = new GameObject("Text").AddComponent<TextRenderer>();
        (text.Font, text.FontSize, text.Value, text.RimColor) = (BoxFonts.Name, 1000, "a", new(1, 0, 0));
    }

    public void Dispose() => picture.Dispose();

    [Fact]
    public void Rim_extends_farther_below_letters_than_above()
    {
        Assert.Equal([letter, rim, nothing], [picture[0, 0], picture[0, 4], picture[0, 4.8f]]);
        Assert.Equal([rim, rim, nothing], [picture[0, -4], picture[0, -5], picture[0, -5.5f]]);
        Assert.Equal([rim, nothing], [picture[2.8f, 0], picture[3.3f, 0]]);
        text.RimColor = Color.Clear;
        Assert.Equal([letter, nothing], [picture[0, 0], picture[0, 4]]);
    }

    [Fact]
    public void Gradient_repeats_in_each_line()
    {
        (text.FontSize, text.Value, text.RimColor) = (300, "a\na", Color.Clear);
        text.Look = new GradientLook(new(1, 0, 0), new(0, 1, 0), new(0, 0, 1), new(1, 1, 0));
        const float Line = 3 * TextLayout.LineHeight / 2;
        foreach (var middle in (float[])[Line, -Line])
            AssertGradient(middle, 0.3f);
    }

    [Fact]
    public void Lines_without_a_gap_have_a_gradient()
    {
        text.Value = "";
        var canvas = GameObject.Rect("Canvas");
        canvas.AddComponent<Canvas>();
        var tight = GameObject.Rect("Text", canvas.Transform).AddComponent<Text>();
        (tight.Font, tight.FontSize, tight.Value) = (BoxFonts.Name, 100, "a");
        tight.LineSpacing = TextLayout.CapHeight / TextLayout.LineHeight;
        tight.Look = new GradientLook(new(1, 0, 0), new(0, 1, 0), new(0, 0, 1), new(1, 1, 0));
        AssertGradient(0, 1);
    }

    [Fact]
    public void Text_is_redrawn_when_scaling_ends()
    {
        Assert.Equal(letter, picture[0, 0]);
        Assert.False(picture.World.NeedsDrawing);
        text.Transform.LocalScale = new(0.5f);
        Assert.Equal([letter, rim, nothing], [picture[0, 0], picture[0, 2], picture[0, 2.6f]]);
        Assert.False(picture.World.NeedsDrawing);
    }

    [Fact]
    public void Rim_is_hidden_behind_transparent_letters()
    {
        text.Color = Color.White.WithAlpha(0.5f);
        var seen = picture[0, 0];
        Assert.Equal((seen.Red, seen.Red), (seen.Green, seen.Blue));
        Assert.InRange(seen.Alpha, 126, 129);
    }

    [Fact]
    public void Changing_numbers_allocate_no_memory()
    {
        using var surface = SKSurface.Create(new SKImageInfo(108, 192));
        var (canvas, numbers) = (surface.Canvas, Enumerable.Range(1000, 50).Select(number => $"<b>{number}</b>").ToArray());
        Count();
        Assert.Equal(0, Allocated.By(Count));

        void Count()
        {
            foreach (var number in numbers)
            {
                text.Value = number;
                picture.World.Draw(canvas, 108, 192);
            }
        }
    }

    /// <summary>Checks that a letter is red, green and blue from top to bottom.</summary>
    /// <param name="scale">Size of the letter, relative to the one in the constructor.</param>
    void AssertGradient(float middle, float scale)
    {
        SKColor[] seen = [picture[0, middle + 2.45f * scale], picture[0, middle], picture[0, middle - 1.4f * scale]];
        Assert.Equal([SKColors.Red, new(0, 255, 0), SKColors.Blue], seen.Select(static color => new SKColor(
            Round(color.Red), Round(color.Green), Round(color.Blue))));

        static byte Round(byte value) => (byte)(value > 200 ? 255 : 0);
    }
}
