/*
 * Checks which area lies under a point and how a button made from a sprite reacts to a press.
 * Areas are tested directly with world coordinates. The button gets its press through Input at a
 * screen position and needs frames to pass before its size changes, which the test reads from
 * pixels.
 */
using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.Drawing;

public sealed class PickAreaTests : IDisposable
{
    readonly Picture picture = new();

    public void Dispose() => picture.Dispose();

    [Fact]
    public void Finds_the_frontmost_area()
    {
        // The cards cover x from -0.5 to 0.5 and from 0 to 1, so 0.2 lies in both, -0.2 in the
        // first and 0.8 in the second. The sorting order decides first, and at equal order the
        // card created later wins.
        var back = Card(0, order: 5);
        var front = Card(0.5f, order: 2);
        Assert.Same(back, PickArea.At(new(0.2f, 0, 0)));
        front.GetComponent<SpriteRenderer>()!.SortingOrder = 5;
        Assert.Same(front, PickArea.At(new(0.2f, 0, 0)));
        Assert.Same(back, PickArea.At(new(-0.2f, 0, 0)));
        front.Enabled = false;
        Assert.Same(back, PickArea.At(new(0.2f, 0, 0)));
        Assert.Null(PickArea.At(new(0.8f, 0, 0)));

        static BoxArea Card(float x, int order) => Picture.Add(Picture.Plain(SKColors.Red), x, order: order).GameObject.AddComponent<BoxArea>();
    }

    [Fact]
    public void Polygon_rotates_with_its_object()
    {
        var area = new GameObject("L").AddComponent<PolygonArea>();
        area.Points = "0,0 3,0 3,1 1,1 1,3 0,3";
        // The point (2, 2) lies in the notch of the L, inside its bounds but outside the shape.
        Assert.Equal([true, true, false], new Vector3[] { new(2.5f, 0.5f, 0), new(0.5f, 2.5f, 0), new(2, 2, 0) }.Select(area.Contains));
        area.Transform.LocalEulerAngles = new(0, 0, 180);
        // Half a turn about the object's origin takes (2.5, 0.5) to (-2.5, -0.5).
        Assert.Equal([false, true], new Vector3[] { new(2.5f, 0.5f, 0), new(-2.5f, -0.5f, 0) }.Select(area.Contains));
    }

    [Fact]
    public void Pressed_button_in_the_world_shrinks_with_its_children()
    {
        var face = Picture.Add(Picture.Plain(SKColors.Red, 1000, 1000));
        face.GameObject.AddComponent<BoxArea>().Size = new(10);
        face.GameObject.AddComponent<Button>();
        Picture.Add(Picture.Plain(SKColors.Blue), x: 4.5f, order: 1).Transform.SetParent(face.Transform);
        // The face reaches 5 units from the middle and its child covers x from 4 to 5. Both points
        // lie close to the edge, so a slight shrinking uncovers them.
        Assert.Equal((SKColors.Red, SKColors.Blue), (picture[0, 4.9f], picture[4.9f, 0]));
        // The middle of the screen is the origin of the world, where the button is.
        Input.Press(0, Screen.Size / 2);
        RunFrames();
        Assert.Equal((SKColors.Empty, SKColors.Empty), (picture[0, 4.9f], picture[4.9f, 0]));
        Input.Release(0, Screen.Size / 2);
        RunFrames();
        Assert.Equal((SKColors.Red, SKColors.Blue), (picture[0, 4.9f], picture[4.9f, 0]));

        void RunFrames()
        {
            // A third of a second, long enough for the size to change visibly.
            for (var i = 0; i < 20; i++)
            {
                picture.World.Step(1 / 60.0);
                picture.World.EndFrame();
            }
        }
    }
}
