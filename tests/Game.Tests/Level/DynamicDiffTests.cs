/*
 * Tests the rules that adjust the difficulty to the way somebody plays. The constructor puts three
 * rules into the shared tables, and Dispose loads the real ones again. OnEnterGame starts the
 * evaluation, ChangeParam and OnRestart feed the counters, and ActiveRule shows which rule
 * currently applies.
 */
namespace Zoqa.Tests.Level;

public sealed class DynamicDiffTests : LevelTest
{
    const int OnlineRules = 1006;

    static DynamicDiffControl Help => DynamicDiffControl.I;

    /// <summary>Number of the active rule; 0 if there is none. The rules in this test add their number to this weight.</summary>
    static int ActiveRule => Help.GetPutCardABWeight(LevelControl.I.Main, 0);

    public DynamicDiffTests()
    {
        Tables.dicOnlineValue[OnlineRules] = new() { localValueA = "1;1_2_3", localValueB = "1;1_2_3" };
        // The lowest priority value wins, so rule 2 comes before 1, and 1 before 3. Rule 3 has an
        // end but no start, so it applies from zero deals and no longer at two.
        foreach (var rule in (DynamicDiffRuleConfig[])
            [
                new() { id = 1, priority = 2, triggeType = (int)DynamicDiffParamType.restartNum_InLevel, triggerParam = 2 },
                new() { id = 2, priority = 1, triggeType = (int)DynamicDiffParamType.videoNum_InLevel, triggerParam = 1 },
                new() { id = 3, priority = 3, triggeType = (int)DynamicDiffParamType.putCardNum_afterlogin, triggerEndParam = 2 },
            ])
            (Tables.dicDynamicDiffRule[rule.id], rule.putCardABWeightOff) = (rule, rule.id);
    }

    public override void Dispose()
    {
        ConfigRead.ReloadConfig(Tables.dicOnlineValue);
        ConfigRead.ReloadConfig(Tables.dicDynamicDiffRule);
        // The tutorial is shared static state too, so a test that left it unfinished must not
        // affect later ones.
        ITutorial.Current = new Learning(true);
        base.Dispose();
    }

    [Fact]
    public void The_first_matching_rule_applies_until_the_level_is_passed()
    {
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        Assert.Equal(3, ActiveRule);
        Play(deals: 2);
        Assert.Equal(0, ActiveRule);
        Play(restarts: 1);
        Assert.Equal(0, ActiveRule);
        Play(restarts: 1);
        // One restart was not enough for rule 1; the second reaches its trigger of 2.
        Assert.Equal(1, ActiveRule);
        Help.ChangeParam(DynamicDiffParamType.videoNum_InLevel, 1, true);
        Assert.Equal(2, ActiveRule);

        StopProgram();
        StartProgram();
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        // The video counted before the restart still holds, since it belongs to the level and not
        // to the session.
        Assert.Equal(2, ActiveRule);

        Help.AfterPassLevel();
        Assert.Equal(0, ActiveRule);
    }

    [Fact]
    public void Deals_during_the_tutorial_do_not_count()
    {
        ITutorial.Current = new Learning(false);
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        Play(deals: 5);
        Assert.Equal(0, ActiveRule);

        ITutorial.Current = new Learning(true);
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        // Rule 3 needs fewer than two deals, so its match shows that the five from the tutorial
        // left no trace.
        Assert.Equal(3, ActiveRule);
    }

    [Theory]
    [InlineData(new[] { 60, 40, 0 }, 1, new[] { 0, 40, 0 })]
    [InlineData(new[] { 60, 40, 0 }, 5, new[] { 0, 40, 0 })]
    [InlineData(new[] { 60, 0, 0 }, 5, new[] { 60, 0, 0 })]
    public void A_rule_can_exclude_small_orders_but_not_all(int[] weights, int gone, int[] expected)
    {
        Tables.dicDynamicDiffRule[3].anyNeedChange = gone;
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);

        // Weights are cleared from the front, but the last one above 0 stays. With 60, 40, 0, even
        // a value of 5 clears only the 60.
        Assert.Equal(expected, Help.GetNeedMaterialNum(LevelControl.I.Main, weights));
    }

    [Fact]
    public void A_rule_can_limit_deals_to_ingredients_on_the_board()
    {
        Tables.dicDynamicDiffRule[3].cardKindOff = 2;
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        LevelControl.I.EnterLevel();

        Boxes[10].AddCard([1]);
        // One kind on the board is below the 2 set above, so the list stays whole. With 1 and 4
        // lying there, only these two are left.
        Assert.Equal([1, 2, 3, 4], Dealt());
        Boxes[11].AddCard([4]);
        Assert.Equal([1, 4], Dealt());

        static List<int> Dealt()
        {
            List<int> cards = [1, 2, 3, 4];
            // The list is changed in place, so the same object is returned.
            Help.DealPutCard_C(LevelControl.I.Main, cards, false);
            return cards;
        }
    }

    static void Play(int deals = 0, int restarts = 0)
    {
        for (var i = 0; i < deals; i++)
            Help.ChangeParam(DynamicDiffParamType.putCardNum_afterlogin, 1, true);
        for (var i = 0; i < restarts; i++)
            Help.OnRestart();
    }

    sealed class Learning(bool isOver) : ITutorial
    {
        public bool GuideIsOver => isOver;
    }
}
