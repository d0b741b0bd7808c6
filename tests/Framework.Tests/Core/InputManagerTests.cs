/*
 * Feeds simulated touches, pinches, scrolling and keys to Input and checks which InputManager
 * events come out. Input calls only queue a state change; the following World.Step turns it into
 * events. Handlers append to one list, so a missing, extra or misplaced event fails the
 * comparison. The manager is reached through a static Instance, so it is shut down after each
 * test.
 */
using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Core;

public sealed class InputManagerTests : IDisposable
{
    readonly World world = new();
    readonly List<string> calls = [];

    public void Dispose() => InputManager.Shutdown();

    /// <summary>
    /// The limit lies between the two cases: 49 units of movement still give a click, 50 do not. A
    /// click comes after the end event, not instead of it.
    /// </summary>
    [Theory]
    [InlineData(49, "begin move end click")]
    [InlineData(50, "begin move end")]
    public void A_press_with_little_movement_is_a_click(float distance, string expected)
    {
        var input = InputManager.Instance;
        input.TouchBegin += (_, _) => calls.Add("begin");
        input.TouchMove += (_, _) => calls.Add("move");
        input.TouchEnd += (_, _) => calls.Add("end");
        input.Click += (x, _) => calls.Add("click");

        Input.Press(0, new(100, 100));
        world.Step(0.01);
        Input.Move(0, new(100 + distance, 100));
        world.Step(0.01);
        Input.Release(0, new(100 + distance, 100));
        world.Step(0.01);

        Assert.Equal(expected, string.Join(' ', calls));
    }

    [Fact]
    public void Moving_two_fingers_apart_raises_a_positive_scale()
    {
        InputManager.Instance.Scale += change => calls.Add(change.ToString("0.0"));
        InputManager.Instance.MulTouchBegin += () => calls.Add("two");

        // The second pinch must start afresh: again one begin event and 200 / 100 = 2.0, with
        // nothing carried over from the first.
        for (var pinch = 0; pinch < 2; pinch++)
        {
            Input.Press(1, Vector2.Zero);
            Input.Press(2, new(100, 0));
            world.Step(0.01);
            Input.Move(2, new(200, 0));
            world.Step(0.01);
            Input.Release(1, Vector2.Zero);
            Input.Release(2, new(200, 0));
            world.Step(0.01);
        }
        // Scrolling arrives through the same Scale event, but with its signed amount and without a
        // two-finger begin.
        Input.Scroll(new(0, -1));
        world.Step(0.01);

        Assert.Equal(["two", "2.0", "two", "2.0", "-1.0"], calls);
    }

    [Fact]
    public void KeyDown_is_raised_once_for_a_held_key()
    {
        var input = InputManager.Instance;
        input.KeyDown += key => calls.Add("down " + key);
        input.KeyHold += keys => calls.Add("hold " + string.Join(' ', keys));
        input.KeyUp += key => calls.Add("up " + key);

        Input.KeyDown(Key.A);
        world.Step(0.01);
        world.Step(0.01);
        Input.KeyUp(Key.A);
        world.Step(0.01);

        Assert.Equal(["down A", "hold A", "hold A", "up A"], calls);
    }
}
