using System.Numerics;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.UI;

public class KeyboardNavigationTests : CanvasTest
{
    int taken, bought;

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Space)]
    public void Enter_and_Space_press_the_only_default_button(Key key)
    {
        Button("take", new(0, 300), () => taken++);
        Press(key);
        Assert.Equal((1, 0), (taken, bought));

        var buy = Button("buy", new(0, -300), () => bought++);
        buy.GetComponent<DefaultButton>()!.NeedsDecision = true;
        Press(key);
        buy.Interactable = false;
        Press(key);
        Assert.Equal((2, 0), (taken, bought));

        var closed = 0;
        Widget<Button>("anywhere", Screen, default, 1080, 1920).Clicked += () => closed++;
        Press(key);
        Assert.Equal((2, 0, 1), (taken, bought, closed));
    }

    [Fact]
    public void Keys_press_no_button_while_text_is_entered()
    {
        Button("take", new(0, 300), () => taken++);
        var field = Widget<InputField>("field", Screen);
        field.Label = Widget<Text>("words", field.GameObject.RectTransform);
        EventSystem.Selected = field.GameObject;
        Press(Key.Space);
        Press(Key.Enter);
        Assert.Equal(0, taken);
    }

    [Fact]
    public void Keys_scroll_the_frontmost_list()
    {
        var list = Widget<ScrollRect>("list", Screen, default, 400, 400);
        list.Content = Widget<Image>("content", list.GameObject.RectTransform, default, 400, 4000).GameObject.RectTransform;
        RunFrames();
        var start = Read(Key.Home);
        Assert.True(Read(Key.Down) > start);
        Assert.InRange(Read(Key.PageDown), start + 400, start + 560);
        // Also works where the list has no entry.
        list.Content.GameObject.GetComponent<Image>()!.RaycastTarget = false;
        Assert.Equal(start + 3600, Read(Key.End), 1f);
        Widget<Image>("question", Screen, default, 1080, 1920);
        Assert.Equal(start + 3600, Read(Key.PageUp), 1f);

        float Read(Key key)
        {
            Press(key);
            return list.Content.AnchoredPosition.Y;
        }
    }

    Button Button(string name, Vector2 place, Action clicked)
    {
        var button = Widget<Button>(name, Screen, place);
        button.GameObject.AddComponent<DefaultButton>();
        button.Clicked += clicked;
        return button;
    }

    void Press(Key key)
    {
        Input.KeyDown(key);
        Input.KeyUp(key);
        RunFrames(60);
    }
}
