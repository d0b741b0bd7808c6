/*
 * Builds one screen, Things, from an XML template in the constructor and drives its widgets with
 * simulated frames, fingers and language data. xUnit creates a new instance for each test case, so
 * changes to view do not leak from one case to the next. Results show up only after frames have
 * run, which is why most steps that touch input or canvases are followed by RunFrames before
 * anything is asserted.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.UI;

public sealed class WidgetTests : ScreenTest
{
    readonly GameObject view;

    public WidgetTests()
    {
        // The centres are 100 units apart, so nothing overlaps: left covers x from -150 to -50,
        // pad -25 to 25 and right 50 to 150. The input tests below rely on these places.
        AddTemplate("UI/UI/Things", """
            <rect name="Things">
              <image name="lock"/><image name="gift" active="false"/>
              <text name="label"><UILangText/></text>
              <button name="left" size="100 100" at="-100 0"/>
              <button name="right" size="100 100" at="100 0"><ButtonScale isRepeating="true"/><RepeatWhileHeld/></button>
              <image name="pad" size="50 50"><LongPressOrClickEventTrigger/></image>
              <rect><Canvas/><rect name="above"><RelativeUICanvas offset="5"/></rect></rect>
              <Canvas overrideSorting="true"/>
              <StateComponent states="locked: lock -gift;
                                      open: gift -lock"/>
            </rect>
            """);
        StartScreens();
        TestLanguage.Use(ELangType.EN);
        // The value holds a backslash and an n as two characters. The text must turn them into a
        // real line break, which is what the language test compares with.
        GameFrameEntry.GetModule<LangModule>().SetLangData(new() { ["hello"] = new() { en = "Hi\\nyou" } });
        Screens.LoadUI("UI/Things", "UIMain", things => things!.SetActive(true));
        RunFrames(4);
        view = GameObject.Find("Things")!;
    }

    [Fact]
    public void State_activates_its_objects()
    {
        var states = view.GetComponent<StateComponent>()!;
        states.SetState("open");
        // This state is not declared in the template, so it must change neither the current state
        // nor the objects.
        states.SetState("sold out");
        Assert.Equal(("open", false, true), (states.GetState(), Part("lock").ActiveSelf, Part("gift").ActiveSelf));
        states.SetState("locked");
        Assert.Equal((true, false), (Part("lock").ActiveSelf, Part("gift").ActiveSelf));
    }

    [Fact]
    public void Changing_the_language_also_updates_hidden_texts()
    {
        var text = Part("label").GetComponent<Text>()!;
        Part("label").GetComponent<UILangText>()!.Key = "hello";
        Assert.Equal("Hi\nyou", text.Value);

        // An inactive label gets no updates of its own, so RefreshLang has to reach it while it is
        // hidden.
        Part("label").SetActive(false);
        GameFrameEntry.GetModule<LangModule>().SetLangData(new() { ["hello"] = new() { en = "Bye" } });
        Screens.RefreshLang();
        Assert.Equal("Bye", text.Value);
    }

    [Fact]
    public void Two_fingers_cannot_press_two_buttons()
    {
        var taps = new List<string>();
        // Clicks are counted on the copy only, so the test also shows that cloned buttons work.
        var copy = view.Clone(view.Transform.Parent);
        foreach (var name in (string[])["left", "right"])
            copy.FindChild(name)!.GetComponent<Button>().AddClick(() => taps.Add(name));
        RunFrames(1);

        // Finger 0 goes to left and finger 1 to right in the same frame, and only left may count.
        // The single press afterwards shows that right is usable again once both fingers are up.
        // If both had counted, the list would have three entries.
        Press(-100, 100);
        Press(100);
        Assert.Equal(["left", "right"], taps);

        void Press(params int[] places)
        {
            for (var finger = 0; finger < places.Length; finger++)
                Input.Press(finger, At(places[finger]));
            RunFrames(1);
            for (var finger = 0; finger < places.Length; finger++)
                Input.Release(finger, At(places[finger]));
            RunFrames(1);
        }

        static Vector2 At(int x) => Screen.Size / 2 + new Vector2(x, 0);
    }

    /// <summary>
    /// At 60 frames a second the cases hold the pad for 30 and about 54 frames, so the limit for a
    /// long press lies between them. The 60 frames after the release would reveal a second, late
    /// event.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "tap")]
    [InlineData(0.9f, "long")]
    public void Press_is_either_a_tap_or_a_long_press(float seconds, string expected)
    {
        var heard = new List<string>();
        var pad = Part("pad").GetComponent<LongPressOrClickEventTrigger>()!;
        pad.onClick.AddRemoveListener(() => heard.Add("tap"));
        pad.onLongPress.AddRemoveListener(() => heard.Add("long"));

        Input.Press(0, Screen.Size / 2);
        RunFrames((int)(seconds * 60));
        Input.Release(0, Screen.Size / 2);
        RunFrames(60);
        Assert.Equal([expected], heard);
    }

    /// <summary>
    /// Half a second gives exactly one click. Holding for 1.7 seconds, or 102 frames, must repeat
    /// it, and the range leaves room for the exact rhythm.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 1, 1)]
    [InlineData(1.7f, 8, 12)]
    public void Held_button_acts_until_released(float seconds, int fewest, int most)
    {
        var taps = 0;
        Part("right").GetComponent<Button>()!.AddClick(() => taps++);
        var place = Screen.Size / 2 + new Vector2(100, 0);

        Input.Press(0, place);
        RunFrames((int)(seconds * 60));
        Input.Release(0, place);
        RunFrames(30);
        Assert.InRange(taps, fewest, most);
    }

    [Fact]
    public void Relative_canvas_follows_the_sorting_of_its_screen()
    {
        // The offset of 5 is added to the order of the outer canvas, 300 + 5 = 305, past the plain
        // Canvas that lies between them.
        view.GetComponent<Canvas>()!.SortingOrder = 300;
        RunFrames(1);
        Assert.Equal(305, Part("above").GetComponent<Canvas>()!.SortingOrder);
    }

    [Fact]
    public void Original_looks_are_restored()
    {
        // The variable gift holds the image of the part named lock.
        var (gift, label) = (Part("lock").GetComponent<Image>()!, Part("label").GetComponent<Text>()!);
        var own = gift.Look = new GradientLook(Color.White, Color.Black);

        // Removing grey that was never set must not touch the image's own look.
        gift.SetGray(false);
        Assert.Same(own, gift.Look);
        // Grey is laid over light here. Removing it must bring back the look from before both, not
        // the light one.
        gift.SetLight();
        view.SetGray();
        Assert.Equal((Look.Grey, Look.Grey, false), (gift.Look, label.Look, label.ShowRim));
        view.SetGray(false);
        Assert.Equal((own, null, true), (gift.Look, label.Look, label.ShowRim));
    }

    /// <summary>
    /// Also finds inactive parts, as gift is at the start.
    /// </summary>
    GameObject Part(string name) => view.FindDeep(name)!;
}
