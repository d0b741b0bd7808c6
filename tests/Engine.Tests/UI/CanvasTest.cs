using System.Numerics;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.UI;

/// <summary>
/// Creates a canvas of 1080 x 1920 layout units, and simulates taps and drags on it. Positions are relative to its centre.
/// </summary>
public abstract class CanvasTest
{
    protected readonly World World = new();
    protected readonly RectTransform Screen;

    protected CanvasTest()
    {
        new GameObject("Camera").AddComponent<Camera>();
        Screen = GameObject.Rect("Canvas").RectTransform;
        Screen.GameObject.AddComponent<CanvasScaler>();
        Screen.GameObject.AddComponent<Canvas>();
    }

    protected static T Make<T>(string name, RectTransform parent, Vector2 place = default, float width = 100, float height = 100)
        where T : Component, new()
    {
        var made = GameObject.Rect(name, parent);
        (made.RectTransform.AnchoredPosition, made.RectTransform.SizeDelta) = (place, new(width, height));
        return made.AddComponent<T>();
    }

    /// <summary>Creates a widget with an image, so that it can be clicked.</summary>
    protected static T Widget<T>(string name, RectTransform parent, Vector2 place = default, float width = 100, float height = 100)
        where T : Component, new()
    {
        var widget = Make<Image>(name, parent, place, width, height);
        return widget.GameObject.AddComponent<T>();
    }

    protected void RunFrames(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            World.Step(1 / 60.0);
            World.EndFrame();
        }
    }

    protected static Vector2 Pixel(float x, float y) => (new Vector2(x, y) / new Vector2(1080, 1920) + new Vector2(0.5f)) * Engine.Screen.Size;

    protected void Tap(float x, float y)
    {
        Input.Press(0, Pixel(x, y));
        Input.Release(0, Pixel(x, y));
        RunFrames(3);
    }

    /// <summary>Presses a finger and moves it a step per frame. It stays down until <see cref="Release"/> is called.</summary>
    protected void Drag(Vector2 from, Vector2 to, int frames = 10, int finger = 0)
    {
        Input.Press(finger, Pixel(from.X, from.Y));
        RunFrames();
        for (var i = 1; i <= frames; i++)
        {
            var at = Vector2.Lerp(from, to, (float)i / frames);
            Input.Move(finger, Pixel(at.X, at.Y));
            RunFrames();
        }
    }

    protected void Release(Vector2 at, int finger = 0)
    {
        Input.Release(finger, Pixel(at.X, at.Y));
        RunFrames();
    }
}
