using System.Numerics;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.UI;

public class PointerTests
{
    readonly World world = new();
    readonly Canvas canvas = GameObject.Rect("Canvas").AddComponent<Canvas>();

    public PointerTests() => canvas.GameObject.AddComponent<CanvasScaler>();

    Button Button(string name, Vector2 place)
    {
        var button = GameObject.Rect(name, canvas.Transform);
        button.RectTransform.AnchoredPosition = place;
        button.AddComponent<Image>();
        return button.AddComponent<Button>();
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            world.Step(1 / 60.0);
            world.EndFrame();
        }
    }

    /// <summary>Layout units from the middle of the screen to pixels.</summary>
    static Vector2 Pixel(float x, float y) => new(Screen.Width / 2f + x / 2, Screen.Height / 2f + y / 2);

    [Fact]
    public void Quick_taps_all_count_and_only_the_front_most_gets_them()
    {
        var (back, front) = (0, 0);
        Button("back", new(0, 0)).Clicked += () => back++;
        Button("front", new(50, 0)).Clicked += () => front++;
        for (var i = 0; i < 10; i++)
        {
            Input.Press(0, Pixel(30, 0));
            Input.Release(0, Pixel(30, 0));
        }
        Frames(30);
        Assert.Equal((0, 10), (back, front));
        Input.Press(0, Pixel(-20, 0));
        Input.Release(0, Pixel(-20, 0));
        Frames(3);
        Assert.Equal((1, 10), (back, front));
    }
}
