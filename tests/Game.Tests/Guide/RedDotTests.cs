/*
 * Checks the red dots that point to news, at three levels. The first test uses a tree of values on
 * its own, the second runs the game with triggers that are polled, and the third notifies a dot by
 * the numbers of its types. Kind and Dot12 serve the third test, as a switchable trigger and a dot
 * that records what it was told to show.
 */
using Zoqa.Engine;
using Zoqa.Guide;
using Zoqa.MainMenu;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Guide;

public sealed class RedDotTests : GameRun
{
    [Fact]
    public void Node_adds_up_the_values_below_it()
    {
        var dots = new RedDotSystem();
        dots.ChangeValue("Shop/Shelf/Tea", 1);
        dots.ChangeValue("Shop/Shelf/Milk", 1);
        dots.ChangeValue("Shop/Door", 1);
        dots.ChangeValue("Shop/Shelf/Tea", 0);
        // Milk and the door are left, so the shop has 2. A path that was never set has 0.
        Assert.Equal((2, 1, 0), (dots.GetValue("Shop"), dots.GetValue("Shop/Shelf"), dots.GetValue("Street")));

        var heard = new List<int>();
        dots.AddListener("Shop", heard.Add);
        // The door already has 1, so nobody is told. Removing the shelf then lowers the sum from 2
        // to 1, which is the one value heard.
        dots.ChangeValue("Shop/Door", 1);
        Assert.True(dots.RemoveTreeNode("Shop/Shelf"));
        Assert.Equal([1], heard);
        dots.ChangeValue("Shop/Shelf/Milk", 1);
        // The count covers all levels: the door, the shelf and the milk on it.
        Assert.Equal((2, 3), (dots.GetValue("Shop"), dots.GetTreeNode("Shop").ChildrenCount));
        Assert.Equal("Shop/Shelf/Milk", dots.GetTreeNode("Shop/Shelf/Milk").FullPath);

        // A node with children gets its value from them and cannot be set.
        Assert.Throws<InvalidOperationException>(() => dots.ChangeValue("Shop/Shelf", 1));
        foreach (var path in (string[])["", "/Shop", "Shop/", "Shop//Shelf"])
            Assert.Throws<ArgumentException>(() => { dots.GetValue(path); });
    }

    [Fact]
    public void Failing_trigger_does_not_affect_other_dots()
    {
        var (hasFriends, isRankOpen) = (false, true);
        Open();
        RunUntil(static () => WXStartUI.instance != null);
        // Registered before the others, so that its exception could keep them from being asked.
        RedDotSystem.I.RegisterTrigger("Broken", static () => throw new InvalidOperationException("no shelf"));
        StartUICtrl.I.AddFuncEntry(new(DynamicBtn.WxRank, static () => { }) { HasNews = () => hasFriends, IsOpen = () => isRankOpen });
        // This entry has no news of its own. Its dot follows the trigger registered below.
        StartUICtrl.I.AddFuncEntry(new(DynamicBtn.IllustratedItem, static () => { }));
        RedDotSystem.I.RegisterTrigger(RedDotPath.DaceRoleBtn, () => hasFriends);
        Enter();
        StartUICtrl.I.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Dot("FuncEntryWxRankItem") != null);
        Assert.False(Dot("FuncEntryWxRankItem")!.ActiveSelf);

        hasFriends = true;
        RunUntil(static () => Dot("FuncEntryWxRankItem") is { ActiveSelf: true } && Dot("FuncEntryIllustratedItem")!.ActiveSelf);
        isRankOpen = false;
        // A closed entry must lose its dot even though HasNews is still true.
        RunUntil(static () => RedDotSystem.I.GetValue(RedDotPath.Of(DynamicBtn.WxRank)) == 0);
        // The trigger is asked again and again, but its error may be reported only once.
        Assert.Single(Errors, static error => error.Contains("no shelf"));
    }

    [Fact]
    public void Dot_is_refreshed_when_one_of_its_types_changes()
    {
        Open();
        var module = GameFrameEntry.GetModule<RedDotModule>();
        var (tea, milk) = (new Kind(), new Kind());
        module.AddTrigger(1, tea);
        module.AddTrigger(2, milk);
        var dot = new GameObject("dot").AddComponent<Dot12>();
        // The dot registers and shows its first state in this frame.
        RunFrame();
        milk.HasNews = true;
        Assert.Equal([false], dot.Shown);
        module.NotifyAll(2);
        tea.HasNews = true;
        module.NotifyAll(1);
        // One type with news is enough, and a result that stays the same is not shown again.
        Assert.Equal([false, true], dot.Shown);
        dot.GameObject.Destroy();
        // The object is gone only after this frame. Later notifications must not reach it.
        RunFrame();
        (tea.HasNews, milk.HasNews) = (false, false);
        module.NotifyAll(1);
        Assert.Equal([false, true], dot.Shown);
    }

    static GameObject? Dot(string item) => GameFrameEntry.GetModule<UIModule>().UIRoot.GameObject.FindDeep(item)?.FindDeep("ReddotParent");

    sealed class Kind : RedDotTriggerBase
    {
        public bool HasNews { get; set; }

        public override bool ShowRedDot(RedDotArgsBase? args) => HasNews;
    }

    sealed class Dot12 : RedDotItemBase
    {
        public List<bool> Shown { get; } = [];

        protected override int[] RedDotTypes => [1, 2];

        protected override void RefreshRedDot(bool show) => Shown.Add(show);
    }
}
