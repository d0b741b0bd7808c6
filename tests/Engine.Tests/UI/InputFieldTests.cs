using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.UI;

public class InputFieldTests : CanvasTest
{
    readonly InputField name;

    public InputFieldTests() => name = Field("name", 300);

    InputField Field(string called, float y)
    {
        var field = Widget<InputField>(called, Screen, new(0, y), 600, 80);
        field.Label = Make<Text>("Text", field.GameObject.RectTransform, default, 560, 60);
        return field;
    }

    void Keys(params Key[] keys)
    {
        foreach (var key in keys)
            Input.KeyDown(key);
        RunFrames();
        foreach (var key in keys)
            Input.KeyUp(key);
        RunFrames();
    }

    void Write(string text)
    {
        Input.Type(text);
        RunFrames();
    }

    [Fact]
    public void Typing_only_changes_the_selected_field()
    {
        var heard = new List<string>();
        name.ValueChanged += heard.Add;
        Write("lost");
        Tap(0, 300);
        Write("Mo");
        Write("mo");
        Assert.InRange(Input.CaretPosition!.Value.Y, Pixel(0, 260).Y, Pixel(0, 340).Y);
        Tap(0, -500);
        Write("lost");
        Assert.Null(Input.CaretPosition);
        Assert.Equal(["Mo", "Momo"], heard);
        Assert.Equal("Momo", name.Label!.Value);
    }

    [Fact]
    public void First_tap_selects_the_whole_text()
    {
        name.Label!.Align = HorizontalAlign.Center;
        name.Value = "Pearl 640216";
        Tap(0, 300);
        Write("momo");
        Assert.Equal("momo", name.Value);
        Tap(0, 300);
        Write("-");
        Assert.Equal("mo-mo", name.Value);
        Tap(0, -500);
        name.Value = "lulu";
        Drag(new(0, 300), new(250, 300));
        Release(new(250, 300));
        Write("na");
        Assert.Equal("luna", name.Value);
    }

    [Fact]
    public void Letters_of_several_characters_are_never_split()
    {
        name.MaxLength = 6;
        Tap(0, 300);
        Write("a👩‍🍳\n👩‍🍳");
        Assert.Equal("a👩‍🍳", name.Value);
        Keys(Key.Left);
        Write("b");
        Assert.Equal("a👩‍🍳", name.Value);
        Keys(Key.Delete);
        Write("bc");
        Keys(Key.Home);
        Keys(Key.Right);
        Keys(Key.Backspace);
        Assert.Equal("bc", name.Value);
    }

    [Fact]
    public void Long_line_scrolls_to_the_caret()
    {
        name.Label!.Align = HorizontalAlign.Left;
        var text = name.Label.RectTransform;
        var beginning = text.AnchoredPosition.X;
        Tap(0, 300);
        Write(new('m', 200));
        Assert.True(text.AnchoredPosition.X < beginning);
        Tap(0, -500);
        Assert.Equal(beginning, text.AnchoredPosition.X, 0.01f);
        name.Value = new('w', 200);
        Assert.Equal(beginning, text.AnchoredPosition.X, 0.01f);
    }

    [Fact]
    public void Selected_text_can_be_moved_to_another_field()
    {
        var city = Field("city", 100);
        name.Value = "green tea";
        Tap(0, 300);
        Keys(Key.End);
        for (var i = 0; i < 3; i++)
            Keys(Key.Shift, Key.Left);
        Keys(Key.Control, Key.X);
        Keys(Key.Tab);
        Assert.True(city.IsFocused);
        Keys(Key.Control, Key.V);
        Assert.Equal(("green ", "tea"), (name.Value, city.Value));
    }

    [Fact]
    public void Enter_submits_the_text_and_Escape_restores_it()
    {
        var handedIn = "";
        name.Value = "Momo";
        name.Submitted += text => handedIn = text;
        Tap(0, 300);
        Keys(Key.Control, Key.A);
        Write("Lulu");
        Keys(Key.Enter);
        Assert.Equal("Lulu", handedIn);
        Keys(Key.Escape);
        Assert.Equal("Momo", name.Value);
        Assert.False(name.IsFocused);
    }
}
