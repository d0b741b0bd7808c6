/*
 * Tests how touches and keys reported between two frames appear to game code. Each test feeds
 * events into the static Input, then steps a World, which turns the waiting events into the
 * touches and key states of that frame. As Input is shared, tests that leave a finger down cancel
 * it at the end.
 */
using System.Numerics;

namespace Zoqa.Engine.Tests;

public class InputTests
{
    readonly World world = new();

    [Fact]
    public void All_taps_count_even_within_one_long_frame()
    {
        // All ten taps wait before the first step. The 30 frames below leave three for each tap,
        // so it can begin and end in different frames.
        for (var i = 0; i < 10; i++)
        {
            Input.Press(0, new(i, 0));
            Input.Release(0, new(i, 0));
        }
        var began = 0;
        var ended = 0;
        for (var frame = 0; frame < 30; frame++)
        {
            world.Step(1 / 60.0);
            foreach (var touch in Input.Touches)
            {
                began += touch.Phase == TouchPhase.Began ? 1 : 0;
                ended += touch.Phase == TouchPhase.Ended ? 1 : 0;
            }
        }
        Assert.Equal((10, 10), (began, ended));
        Assert.Empty(Input.Touches);
    }

    [Fact]
    public void Movements_within_a_frame_add_up_for_each_finger()
    {
        Input.Press(0, new(10, 10));
        Input.Press(1, new(50, 50));
        world.Step(1 / 60.0);
        Input.Move(0, new(12, 10));
        Input.Move(0, new(15, 14));
        Input.Release(1, new(50, 50));
        world.Step(1 / 60.0);
        // Finger 0 went from (10, 10) over (12, 10) to (15, 14), so its steps (2, 0) and (3, 4)
        // add up to (5, 4).
        Assert.Equal(new Touch(0, TouchPhase.Moved, new(15, 14), new(5, 4)), Input.Touches[0]);
        Assert.Equal(TouchPhase.Ended, Input.Touches[1].Phase);
        Input.CancelTouches();
        world.Step(1 / 60.0);
        Assert.Equal(TouchPhase.Canceled, Assert.Single(Input.Touches).Phase);
    }

    [Fact]
    public void Without_multi_touch_only_the_first_finger_counts()
    {
        Input.MultiTouchEnabled = false;
        Input.Press(0, new(10, 10));
        Input.Press(1, new(50, 50));
        Input.Move(1, new(51, 50));
        world.Step(1 / 60.0);
        Assert.Equal(0, Assert.Single(Input.Touches).Id);
        Assert.False(Input.IsPointing);
        // Once both fingers are up, finger 1 can become the first finger, so the rule does not
        // depend on the number 0.
        Input.Release(1, new(50, 50));
        Input.Release(0, new(10, 10));
        world.Step(1 / 60.0);
        Input.Press(1, new(50, 50));
        world.Step(1 / 60.0);
        Input.MultiTouchEnabled = true;
        Assert.Equal(1, Assert.Single(Input.Touches).Id);
        Input.CancelTouches();
        world.Step(1 / 60.0);
    }

    [Fact]
    public void Resizing_the_window_cancels_all_touches()
    {
        Input.Press(0, new(10, 10));
        world.Step(1 / 60.0);
        // This finger has not been seen by any frame yet, but it must still end as canceled, like
        // the one already known.
        Input.Press(1, new(50, 50));
        Screen.Resize(270, 480);
        var ends = new List<TouchPhase>();
        for (var frame = 0; frame < 3; frame++)
        {
            world.Step(1 / 60.0);
            ends.AddRange(Input.Touches.Where(touch => touch.IsOver).Select(touch => touch.Phase));
        }
        Screen.Resize(540, 960);
        Assert.Equal([TouchPhase.Canceled, TouchPhase.Canceled], ends);
        Assert.Empty(Input.Touches);
    }

    [Fact]
    public void Key_pressed_and_released_within_one_frame_is_noticed()
    {
        Input.KeyDown(Key.Escape);
        Input.KeyUp(Key.Escape);
        // The press shows in this step and the release only in the next, although both came before
        // it.
        world.Step(1 / 60.0);
        Assert.True(Input.WasPressed(Key.Escape));
        world.Step(1 / 60.0);
        Assert.True(Input.WasReleased(Key.Escape));
        Assert.False(Input.IsDown(Key.Escape));
    }
}
