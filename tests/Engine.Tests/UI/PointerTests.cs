using System.Numerics;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.UI;

public class PointerTests : CanvasTest
{
    sealed class Diary : Component, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler,
        IPointerClickHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IDropHandler
    {
        readonly List<string> lines = [];

        public void OnPointerEnter(PointerEvent e) => lines.Add("enter");
        public void OnPointerExit(PointerEvent e) => lines.Add("exit");
        public void OnPointerDown(PointerEvent e) => lines.Add("down");
        public void OnPointerUp(PointerEvent e) => lines.Add("up");
        public void OnPointerClick(PointerEvent e) => lines.Add("click");
        public void OnBeginDrag(PointerEvent e) => lines.Add("begin");
        public void OnDrag(PointerEvent e) => lines.Add("drag");
        public void OnEndDrag(PointerEvent e) => lines.Add("end");
        public void OnDrop(PointerEvent e) => lines.Add("drop");

        public string Read()
        {
            var text = string.Join(" ", lines);
            lines.Clear();
            return text;
        }
    }

    Button Button(Vector2 place, Action clicked, RectTransform? parent = null)
    {
        var button = Widget<Button>("button", parent ?? Screen, place);
        button.Clicked += clicked;
        return button;
    }

    [Fact]
    public void Quick_taps_all_reach_the_frontmost_button()
    {
        var (back, front) = (0, 0);
        Button(new(0, 0), () => back++);
        Button(new(50, 0), () => front++);
        for (var i = 0; i < 10; i++)
        {
            Input.Press(0, Pixel(30, 0));
            Input.Release(0, Pixel(30, 0));
        }
        RunFrames(30);
        Assert.Equal((0, 10), (back, front));
        Tap(-20, 0);
        Assert.Equal((1, 10), (back, front));
    }

    [Fact]
    public void Drag_sends_all_events_in_order()
    {
        var card = Widget<Diary>("card", Screen);
        var box = Widget<Diary>("box", Screen, new(300, 0));
        Drag(new(0, 0), new(40, 0), 2);
        Release(new(40, 0));
        Assert.Equal("enter down begin drag drag up click drop end", card.Read());

        Drag(new(0, 0), new(300, 0), 1);
        Release(new(300, 0));
        Assert.Equal("exit begin drag up end", card.Read()["down ".Length..]);
        Assert.Equal("enter drop", box.Read());
    }

    [Fact]
    public void Small_movement_still_counts_as_a_tap()
    {
        var taps = 0;
        Engine.Screen.Resize(1620, 2880);
        Button(new(0, 0), () => taps++, Widget<Diary>("board", Screen, default, 400, 400).GameObject.RectTransform);
        RunFrames();
        Drag(new(0, 0), new(14, 0), 2);
        Release(new(14, 0));
        Assert.Equal(1, taps);
        Drag(new(0, 0), new(30, 0), 2);
        Release(new(30, 0));
        Assert.Equal(1, taps);
        Engine.Screen.Resize(540, 960);
    }

    [Fact]
    public void Hidden_button_cannot_be_tapped()
    {
        var (below, above) = (0, 0);
        Button(new(0, 0), () => below++);
        var panel = Make<RectMask>("panel", Screen, new(-150, 0), 200, 200);
        var group = panel.GameObject.AddComponent<CanvasGroup>();
        Button(new(150, 0), () => above++, panel.GameObject.RectTransform);
        TapLater();
        Assert.Equal((1, 0), (below, above));
        panel.Enabled = false;
        TapLater();
        Assert.Equal((1, 1), (below, above));
        group.BlocksRaycasts = false;
        TapLater();
        Assert.Equal((2, 1), (below, above));
        (group.BlocksRaycasts, group.Interactable) = (true, false);
        TapLater();
        Assert.Equal((2, 1), (below, above));

        void TapLater()
        {
            RunFrames(20);
            Tap(0, 0);
        }
    }

    [Fact]
    public void Double_click_never_presses_two_different_buttons()
    {
        var (shop, question) = (0, 0);
        Button(new(0, 0), () => shop++);
        var answer = Button(new(0, 0), () => question++);
        answer.Clicked += () => answer.GameObject.SetActive(false);
        Tap(0, 0);
        Tap(5, 0);
        Assert.Equal((0, 1), (shop, question));

        RunFrames(20);
        Tap(0, 0);
        Tap(0, 0);
        answer.GameObject.SetActive(true);
        Tap(0, 0);
        Assert.Equal((2, 1), (shop, question));
    }

    [Fact]
    public void PointedAt_is_the_button_under_the_mouse()
    {
        var button = Button(new(0, 0), static () => { });
        Tap(0, 0);
        Assert.Null(EventSystem.PointedAt);

        Input.Move(0, Pixel(10, 0));
        RunFrames();
        Assert.Same(button, EventSystem.PointedAt);
        button.Interactable = false;
        RunFrames();
        Assert.Null(EventSystem.PointedAt);
        button.Interactable = true;

        var cover = Widget<Image>("cover", Screen);
        RunFrames();
        Assert.Null(EventSystem.PointedAt);
        cover.GameObject.SetActive(false);
        RunFrames();
        Assert.Same(button, EventSystem.PointedAt);

        Input.Leave();
        RunFrames();
        Assert.Null(EventSystem.PointedAt);
    }

    [Fact]
    public void Canvases_are_hit_in_drawing_order()
    {
        var hits = new List<GameObject>();
        var low = Widget<Canvas>("low", Screen);
        var high = Widget<Canvas>("high", Screen);
        var over = Widget<Canvas>("over", GameObject.Rect("root").RectTransform);
        over.Overlay = true;
        low.OverrideSorting = high.OverrideSorting = true;
        (low.SortingOrder, high.SortingOrder) = (5, 2);
        RunFrames();
        EventSystem.Raycast(Pixel(0, 0), hits);
        Assert.Equal(["over", "low", "high"], hits.Select(hit => hit.Name));
        high.ReceivesPointers = false;
        Assert.Equal((true, false), (EventSystem.IsOverUI(Pixel(0, 0), low), EventSystem.IsOverUI(Pixel(0, 0), high)));
    }

    [Fact]
    public void Only_the_first_of_two_fingers_presses_buttons()
    {
        var (left, right) = (0, 0);
        Button(new(-200, 0), () => left++);
        Button(new(200, 0), () => right++);
        Input.Press(0, Pixel(-200, 0));
        Input.Press(1, Pixel(200, 0));
        RunFrames();
        Input.Release(1, Pixel(200, 0));
        Input.Release(0, Pixel(-200, 0));
        RunFrames(2);
        Input.Press(1, Pixel(200, 0));
        RunFrames();
        Input.CancelTouches();
        RunFrames(2);
        Assert.Equal((1, 0), (left, right));
    }

    [Fact]
    public void Click_can_be_passed_on_to_another_object()
    {
        var taps = 0;
        var button = Button(new(0, 0), () => taps++);
        var veil = Widget<Veil>("veil", Screen, default, 1080, 1920);
        veil.Below = button.GameObject;
        Tap(0, 0);
        Assert.Equal(1, taps);
        Input.Press(0, Pixel(0, 0));
        RunFrames();
        EventSystem.Enabled = false;
        Input.Release(0, Pixel(0, 0));
        RunFrames();
        Tap(0, 0);
        Assert.Equal(1, taps);
        EventSystem.Enabled = true;
        Tap(0, 0);
        Assert.Equal(2, taps);
    }

    sealed class Veil : Component, IPointerClickHandler
    {
        [Runtime] public GameObject? Below { get; set; }

        public void OnPointerClick(PointerEvent e) =>
            EventSystem.Send(Below, e, static (IPointerClickHandler h, PointerEvent e) => h.OnPointerClick(e));
    }

    [Fact]
    public void World_objects_are_hit_where_no_UI_covers_them()
    {
        var box = new GameObject("box");
        box.AddComponent<BoxArea>().Size = new(4, 4);
        var diary = box.AddComponent<Diary>();
        Button(new(100, 0), () => { });
        RunFrames();
        Tap(-100, 0);
        Assert.Equal("enter down up click", diary.Read());
        Tap(100, 0);
        Assert.Equal("exit", diary.Read());
    }

    [Fact]
    public void Error_in_a_listener_does_not_stop_the_others()
    {
        var taps = 0;
        var button = Button(new(0, 0), () => throw new InvalidOperationException("broken"));
        button.Clicked += () => taps++;
        Tap(0, 0);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void Moving_the_mouse_allocates_nothing()
    {
        for (var i = 0; i < 50; i++)
            Widget<Diary>("card", Widget<Button>("button", Screen).GameObject.RectTransform).Enabled = false;
        var x = 0f;
        void Wander()
        {
            for (var i = 0; i < 20; i++)
            {
                Input.Move(0, Pixel(x += 1, 0));
                RunFrames();
            }
        }
        Wander();
        Assert.Equal(0, Allocated.By(Wander));
    }
}
