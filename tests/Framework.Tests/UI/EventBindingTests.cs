/*
 * Checks how handlers are bound to UI objects and in which order they run. The constructor starts
 * the screens and puts a 400 by 400 pad under the UI root, where the centre tap of the base class
 * hits it. Handlers write into heard, so a replaced handler shows up as a missing entry and a
 * wrong order as a failed comparison.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.UI;

public sealed class EventBindingTests : ScreenTest
{
    readonly List<string> heard = [];
    readonly GameObject pad;

    public EventBindingTests()
    {
        StartScreens();
        pad = GameObject.Rect("pad", Screens.UIRoot);
        pad.RectTransform.SetSize(new(400, 400));
        pad.AddComponent<Image>();
    }

    [Fact]
    public void New_handler_replaces_the_previous_one()
    {
        var number = 5;
        pad.AddClick(() => heard.Add("old"));
        pad.AddClick(value => heard.Add($"click {value}"), number);
        pad.AddDown(() => heard.Add("down"));
        // The value is taken when the handler is bound, so this later change must not turn "click
        // 5" into "click 6".
        number = 6;

        Tap();
        Assert.Equal(["down", "click 5"], heard);
        // Press and click share one listener component, however many handlers were bound.
        Assert.Single(pad.Components.OfType<EventListener>());
    }

    [Fact]
    public void Arrow_keys_go_to_the_last_tapped_object()
    {
        EventListener.Get(pad).onMove = step => heard.Add($"{step.X} {step.Y}");
        // Without this tap the pad is not selected and the arrow key has no receiver.
        Tap();
        Input.KeyDown(Key.Left);
        Input.KeyUp(Key.Left);
        RunFrames(2);
        Assert.Equal(["-1 0"], heard);
    }

    [Fact]
    public void Button_calls_all_handlers_and_sends_a_message_each_time()
    {
        var button = pad.AddComponent<Button>();
        // The message follows each handler, not each tap, so two handlers give two "told" entries.
        MsgDispatcher.AddEventListener(GlobalEventType.GF_UIButtonClick, args => heard.Add(args[0] == button ? "told" : "wrong"));
        button.AddClick(() => heard.Add("first"));
        button.AddClick(() => heard.Add("second"));

        Tap();
        // The dispatcher is static. Clearing it before the assertion keeps the listener out of
        // later tests even if the comparison fails.
        MsgDispatcher.ClearEvent();
        Assert.Equal(["first", "told", "second", "told"], heard);
    }

    [Fact]
    public void Releasing_after_a_drag_is_no_click()
    {
        DragEventListener.Get(pad, "cup").onClick = _ => heard.Add("click");
        pad.AddDragEnd(() => heard.Add("end"));
        // Asking again without an argument resets arg from "cup" to null but keeps the click
        // handler bound.
        Assert.Null(DragEventListener.Get(pad).arg);

        Tap(slide: 60);
        Tap();
        Assert.Equal(["end", "click"], heard);
    }

    [Fact]
    public void Question_closes_before_its_answer_opens_another()
    {
        AddTemplate("UI/ConfirmUI", $"""
            <rect name="ConfirmUI"><UIOutlet/>
              <text name="content"/>{Button("btnTrue")}{Button("btnFalse")}{Button("btnReconnect")}
            </rect>
            """);
        // Closing must also work when no question is open.
        ConfirmTips.CloseConfirm();
        ConfirmTips.ShowConfirm("Never answered", () => heard.Add("forgotten"));
        // This replaces the unanswered question, whose handler is dropped. Its answer opens a
        // third one, which survives only because the question closes before its handler runs.
        ConfirmTips.ShowConfirm("Leave?", () => ConfirmTips.ShowConfirm("Really?", "again", () => heard.Add("again")), "yes", "no");
        Assert.Equal("yes", Label("btnTrue"));

        Click("btnTrue");
        Assert.Equal(("Really?", "again"), (Label("content"), Label("btnReconnect")));
        // A question with one answer uses btnReconnect, and the yes button cannot be found.
        Assert.Null(GameObject.Find("btnTrue"));
        Click("btnReconnect");
        Assert.Equal(["again"], heard);
        Assert.Null(GameObject.Find("ConfirmUI"));

        static string Button(string name) => $"""<button name="{name}"><text/></button>""";
        static string Label(string name) => GameObject.Find(name)!.GetComponentInChildren<Text>()!.Value;
        static void Click(string name) => GameObject.Find(name)!.GetComponent<Button>()!.Click();
    }
}
