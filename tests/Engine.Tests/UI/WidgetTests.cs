/*
 * Checks toggles, sliders and buttons by what a finger does to them and by the events they raise.
 * Each test places its widgets at known canvas coordinates around a central origin, collects
 * events in a list or counter, then simulates input and compares. Expected values follow from the
 * position of the finger within the widget's size.
 */
using System.Numerics;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.UI;

public class WidgetTests : CanvasTest
{
    [Fact]
    public void Exactly_one_toggle_of_a_group_is_on()
    {
        var group = Screen.GameObject.AddComponent<ToggleGroup>();
        var heard = new List<(int, bool)>();
        // ToList matters: Select is lazy, and without it each later enumeration would create three
        // new toggles.
        var tabs = Enumerable.Range(0, 3).Select(i =>
        {
            var tab = Widget<Toggle>("tab", Screen, new(i * 200, 0));
            (tab.Group, tab.Mark) = (group, GameObject.Rect("mark", tab.Transform));
            tab.ValueChanged += on => heard.Add((i, on));
            return tab;
        }).ToList();
        tabs[0].IsOn = true;
        // Drops the events of the setup, so that only those of the taps are compared.
        heard.Clear();
        Tap(200, 0);
        // The second tap hits the toggle that is already on. While AllowNone is false it changes
        // nothing and raises no event.
        Tap(200, 0);
        Assert.Equal([(0, false), (1, true)], heard);
        Assert.Equal([false, true, false], tabs.Select(tab => tab.Mark!.ActiveSelf));
        group.AllowNone = true;
        Tap(200, 0);
        Assert.DoesNotContain(tabs, tab => tab.IsOn);
    }

    [Theory]
    [InlineData(Direction.LeftToRight, 0.75f)]
    [InlineData(Direction.RightToLeft, 0.25f)]
    public void Slider_follows_the_finger(Direction direction, float expected)
    {
        var slider = Widget<Slider>("slider", Screen, default, 400, 40);
        slider.Direction = direction;
        slider.Handle = Make<Image>("handle", slider.GameObject.RectTransform, default, 60, 60).RectTransform;
        slider.Fill = Make<Image>("fill", slider.GameObject.RectTransform, default, 0, 0).RectTransform;
        RunFrames();
        // The slider spans x -200 to 200, so 100 is 300 / 400 = 0.75 from the left, or 0.25 from
        // the right.
        Tap(100, 0);
        Assert.Equal(expected, slider.Value, 0.001f);
        Assert.Equal(100, slider.Handle.LocalPosition.X, 0.1f);
        // The handle is centred on 100 and gripped at 120. It keeps that distance of 20 from the
        // finger, so it ends at 0 and not at 20, half-way in either direction.
        Drag(new(120, 0), new(20, 0));
        Assert.Equal(0, slider.Handle.LocalPosition.X, 0.1f);
        Assert.Equal(200, slider.Fill.Size.X, 0.1f);
        Release(default);
        // Far beyond the end of the slider, the value stops at the limit on that side.
        Drag(default, new(900, 0));
        Assert.Equal(direction == Direction.LeftToRight ? 1 : 0, slider.Value);
    }

    [Fact]
    public void Slider_reports_each_whole_number_once()
    {
        var slider = Widget<Slider>("slider", Screen, default, 400, 40);
        slider.Handle = Make<Image>("handle", slider.GameObject.RectTransform, default, 60, 60).RectTransform;
        (slider.MinValue, slider.MaxValue, slider.WholeNumbers, slider.Value) = (1, 5, true, 1);
        // Subscribed after the initial value of 1 is set, so that 1 is not among the reports.
        var heard = new List<float>();
        slider.ValueChanged += heard.Add;
        // Forty steps over 400 units are finer than the whole numbers, which lie 100 apart, so
        // many moves leave the value as it is and must not be reported.
        Drag(new(-200, 0), new(200, 0), 40);
        Assert.Equal([2, 3, 4, 5], heard);
        slider.Interactable = false;
        Tap(-200, 0);
        Assert.Equal(5, slider.Value);
    }

    [Fact]
    public void Pressing_a_button_does_not_change_its_transform()
    {
        var button = Widget<Button>("button", Screen, default, 200, 100);
        var taps = 0;
        button.Clicked += () => taps++;
        RunFrames();
        // One unit inside the corner of the 200 by 100 button. If pressing shrank it, the corner
        // would leave the finger and the release would miss.
        Input.Press(0, Pixel(99, 49));
        RunFrames(20);
        Assert.Equal(Vector3.One, button.Transform.LocalScale);
        Input.Release(0, Pixel(99, 49));
        RunFrames(20);
        Assert.Equal(1, taps);
        Input.Press(0, Pixel(0, 0));
        RunFrames();
        // Hiding the button under the finger drops that press. Once shown again it must take a
        // fresh tap, which makes two clicks in all.
        button.GameObject.SetActive(false);
        Input.Release(0, Pixel(0, 0));
        RunFrames();
        button.GameObject.SetActive(true);
        RunFrames();
        Tap(0, 0);
        Assert.Equal(2, taps);
    }
}
