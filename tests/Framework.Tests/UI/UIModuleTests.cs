/*
 * Checks the life of a screen in the UI module: loading, opening, stacking, closing and failing.
 * The constructor registers a template for each screen except Missing, starts the module and then
 * listens for open and close messages. The nested screens and these listeners write into one
 * static list, which shows the order of calls. Many tests depend on loading taking a few frames,
 * so the frame counts between calls matter.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.UI;

public sealed class UIModuleTests : ScreenTest
{
    /// <summary>
    /// Static because the module creates the nested screens, which have no reference to the test.
    /// </summary>
    static readonly List<string> steps = [];

    public UIModuleTests()
    {
        // The test runner makes a new instance for each test, but the static list would keep the
        // steps of the previous one.
        steps.Clear();
        AddTemplate("UI/UI/Shop", """<rect name="Shop"><UIOutlet/></rect>""");
        AddTemplate("UI/UI/Prize", """<rect name="Prize"><UIOutlet/><button name="take" size="400 400"/></rect>""");
        AddTemplate("UI/UI/FirstPrize", """<rect name="FirstPrize"><UIOutlet/><button name="take" size="400 400"/></rect>""");
        AddTemplate("UI/UI/Present", """<rect name="Present"><UIOutlet/><button name="take"/><button name="cross"/></rect>""");
        AddTemplate("UI/UI/Bag", """<rect name="Bag"><UIOutlet/></rect>""");
        AddTemplate("UI/UI/Broken", """<rect name="Broken"><UIOutlet/></rect>""");
        // Has to follow the templates, because the framework starts with those that exist by then.
        StartScreens();
        foreach (var message in (string[])[GlobalEventType.OpenUI, GlobalEventType.CloseUI])
            MsgDispatcher.AddEventListener(message, args => steps.Add($"{message} {args[0].GetType().Name}"));
    }

    public override void Dispose()
    {
        // The listeners belong to a static dispatcher and would otherwise outlive this test.
        MsgDispatcher.ClearEvent();
        base.Dispose();
    }

    [Fact]
    public void Screen_methods_are_called_in_order()
    {
        var shop = Screens.Show<Shop>("a", 5, 7);
        // Shop is still loading here. The second call returns the same screen, adds no steps and
        // leaves the arguments of the first call in place.
        Assert.Same(shop, Screens.Show<Shop>("b"));
        RunFrames(3);
        Assert.Equal(["components", "awake", "refresh", "later", "OpenUI Shop"], steps);
        // An argument beyond the end gives the default value, 0.
        Assert.Equal((5, 7, 0), (shop.GetArg<int>(), shop.GetArg<int>(2), shop.GetArg<int>(3)));
        Assert.Equal("UIWindow", shop.transform.Parent!.Name);

        steps.Clear();
        var view = shop.gameObject;
        shop.CloseSelf();
        // The module forgets the screen at once, while its object is checked one frame later.
        Assert.Null(Screens.GetUI<Shop>());
        RunFrames(1);
        Assert.False(view.Exists());
        Assert.Equal(["before", "dispose", "CloseUI Shop"], steps);
    }

    [Fact]
    public void Reopened_screen_is_ready_in_the_next_frame()
    {
        Screens.Show<Shop>();
        RunFrames(3);
        Screens.Close<Shop>();
        RunSeconds(100);

        var shop = Screens.Show<Shop>();
        // A first opening is given three frames in these tests. Even after 100 seconds of absence,
        // one has to be enough for the second.
        RunFrames(1);
        Assert.True(shop.isInstance);
    }

    [Fact]
    public void Screen_closed_while_loading_never_appears()
    {
        var bag = Screens.Show<Bag>();
        var other = Screens.Show<Shop>();
        Assert.True(Screens.Loading!.ActiveSelf);

        Screens.Close<Bag>();
        // Shop is still loading, but it does not ask for the loading sign, so closing Bag hides
        // it.
        Assert.False(Screens.Loading.ActiveSelf);
        RunFrames(5);
        Assert.False(bag.isInstance);
        Assert.Null(GameObject.Find("Bag"));
        Assert.True(other.isInstance);
        // A screen that never appeared still gets CloseBefore and the close message. Other steps
        // are filtered out, since Shop writes its own.
        Assert.Equal(["before", "CloseUI Bag"], steps.FindAll(static step => step is "before" or "CloseUI Bag"));
    }

    [Theory]
    [InlineData(typeof(Missing))]
    [InlineData(typeof(Broken))]
    public void Screen_with_an_error_is_closed_completely(Type type)
    {
        // Missing has no template at all, while Broken loads but fails in InitializeComponent.
        var screen = type == typeof(Missing) ? (BaseUI)Screens.Show<Missing>() : Screens.Show<Broken>();
        RunFrames(5);

        // Whoever awaits the screen must be released without an exception, even though opening
        // failed.
        Assert.True(screen.Await().IsCompletedSuccessfully);
        Assert.Null(Screens.GetUI(type.Name));
        Assert.Null(GameObject.Find(type.Name));
        Assert.False(Screens.Loading!.ActiveSelf);
        Assert.Contains($"CloseUI {type.Name}", steps);
        Assert.NotEmpty(Errors);
    }

    [Fact]
    public void Screens_are_in_the_order_of_opening_not_of_loading()
    {
        Screens.UIWindowCanvasSortingOrderBy300 = true;
        // Opening and closing Bag once makes it load faster than Shop below, so the order of
        // loading differs from that of opening.
        Screens.Show<Bag>();
        RunFrames(3);
        Screens.Close<Bag>();
        RunFrames(1);

        var shop = Screens.Show<Shop>();
        var bag = Screens.Show<Bag>();
        RunFrames(1);
        Assert.Equal((false, true), (shop.isInstance, bag.isInstance));
        RunFrames(3);
        // The order is fixed by the calls to Show, 200 apart: Shop has 100 although Bag was ready
        // first.
        Assert.Equal((100, 300), (Order(shop), Order(bag)));
        Assert.True(shop.transform.SiblingIndex < bag.transform.SiblingIndex);

        Screens.Close<Shop>();
        RunFrames(2);
        shop = Screens.Show<Shop>();
        RunFrames(3);
        // A reopened screen goes above the highest one, 300 + 200, and does not get its old 100
        // back.
        Assert.Equal(500, Order(shop));

        Screens.CloseAllExclude<Shop>();
        Assert.Equal(["Shop"], Screens.UIList.Keys);
        Screens.CloseAllNow();
        // No frame has run since the call, so the object must be gone immediately.
        Assert.Null(GameObject.Find("Shop"));
    }

    [Fact]
    public void Closing_screen_ignores_taps_and_blocks_those_behind()
    {
        // Lies behind the other prize with a button at the same place, which would catch taps that
        // fall through.
        var first = Screens.Show<FirstPrize>();
        RunFrames(40);
        var prize = Screens.Show<Prize>();
        while (!prize.isInstance)
            RunFrames(1);
        Assert.Equal(Vector3.Zero, prize.transform.LocalScale);
        RunFrames(32);
        Assert.Equal(Vector3.One, prize.transform.LocalScale);

        Tap();
        Tap();
        // Enter would press the selected button again, so the keyboard is tested as well as the
        // second tap.
        Input.KeyDown(Key.Enter);
        RunFrames(10);
        Assert.Equal((1, 0), (prize.Taken, first.Taken));
        // The fade has to be still under way here; otherwise the taps would not have met a closing
        // screen.
        Assert.InRange(prize.gameObject.GetComponent<CanvasGroup>()!.Alpha, 0.1f, 0.9f);
        RunFrames(15);
        Assert.True(prize.m_isDispose);
    }

    [Theory]
    [InlineData("take", 0, 0)]
    [InlineData("take", 300, 1)]
    [InlineData("cross", 0, 1)]
    public void Late_tap_at_the_cross_of_a_closed_popup_is_caught(string button, float crossBeside, int expected)
    {
        // Covers the screen and counts the taps that get past the popup.
        var (map, taps) = (GameObject.Rect("map", Screens._GetUINode(nameof(EUINode.UITip))), 0);
        map.RectTransform.Stretch();
        map.AddComponent<Image>();
        map.AddComponent<Button>().Clicked += () => taps++;
        var present = Screens.Show<Present>();
        RunFrames(5);
        present.Get<RectTransform>("cross").AnchoredPosition = new(crossBeside, 0);
        // A tap at the centre is caught if the popup was closed by another button and its cross
        // was there (0). It gets through if the cross was 300 to the side, or if the cross itself
        // closed the popup (1).
        present.Get<Button>(button).Click();
        RunFrames(5);
        Tap();
        Assert.Equal(expected, taps);

        // The catching ends after a while, so this tap reaches the map in all three cases.
        RunSeconds(2);
        Tap();
        Assert.Equal(expected + 1, taps);
    }

    static int Order(BaseUI screen) => screen.gameObject.GetComponent<Canvas>()!.SortingOrder;

    sealed class Shop : BaseUI
    {
        public override void Refresh() => steps.Add("refresh");

        public override void Dispose()
        {
            steps.Add("dispose");
            base.Dispose();
        }

        protected override void InitializeComponent() => steps.Add("components");

        protected override void Awake() => steps.Add("awake");

        protected override void OpenLater() => steps.Add("later");

        protected override void CloseBefore() => steps.Add("before");
    }

    /// <summary>
    /// Not sealed, so that FirstPrize can reuse it. The module tells screens apart by type name,
    /// and two prizes open together need two types.
    /// </summary>
    class Prize : BaseUI
    {
        public Prize() => (OpenAnim, CloseAnim) = (EUIAnim.ScaleIn, EUIAnim.FadeOut);

        public int Taken { get; private set; }

        protected override void Awake() => Get<Button>("take").Clicked += Take;

        void Take()
        {
            // Counted before closing, so a second tap during the fade would show up as 2.
            Taken++;
            CloseSelf();
        }
    }

    sealed class FirstPrize : Prize;

    sealed class Present : BaseUI
    {
        public Present() => UINode = EUINode.UITip;

        protected override void Awake()
        {
            Get<Button>("take").Clicked += CloseSelf;
            // Registers the cross as the close button, which is also the place where late taps are
            // caught.
            CloseBy("cross");
        }
    }

    class Bag : BaseUI
    {
        public Bag() => EnableLoading = true;

        protected override void CloseBefore() => steps.Add("before");
    }

    sealed class Missing : Bag;

    sealed class Broken : Bag
    {
        /// <summary>
        /// The template has no part called "nothing", so this line fails and triggers the error
        /// that the test needs.
        /// </summary>
        protected override void InitializeComponent() => Get<Button>("nothing").Clicked += CloseSelf;
    }
}
