/*
 * Checks the achievement wall against the configuration tables. Progress reaches it directly
 * through AddTaskProgress or indirectly through stock changes, messages and play, and claims pay
 * into Stock, where the tests count the result. StartAgain in the middle of a test checks that
 * progress and claims outlast a restart.
 */
using Zoqa.Achievements;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Achievements;

public sealed class BadgeTests : FeatureTest
{
    static AchieveControl Wall => AchieveControl.I;

    static long ProgressOf(AchieveTaskEnum kind) => Wall.Tasks.Single(task => task.Kind == kind).Progress;

    [Fact]
    public void Every_badge_level_and_chest_stage_pays_once()
    {
        // Has to be computed before the first claim, because it starts from the present stock. An
        // item held 10 times and paid as 3 and 5 is expected 18 times.
        var expected = Tables.dicAchieveTask.Values.SelectMany(static level => level.taskRewards)
            .Concat(Tables.dicAchieveReward.Values.SelectMany(static stage => stage.Rewards))
            .Select(static text => AchieveControl.RewardOf(text)!).GroupBy(static reward => reward.itemId)
            .ToDictionary(static equal => equal.Key, static equal => Stock.GetItemCount(equal.Key) + equal.Sum(static reward => reward.itemCount));
        foreach (var kind in Enum.GetValues<AchieveTaskEnum>())
            Wall.AddTaskProgress(kind, 100_000_000);

        var claims = 0;
        // Relies on claimable tasks coming first, so the loop ends when the first task has nothing
        // to claim. Each pass claims one level, hence the comparison with the number of table
        // rows.
        for (; Wall.Tasks.First() is { CanClaimReward: true } next; claims++)
        {
            Wall.ClaimTaskReward(next);
            Wall.ClaimAchieveReward();
            // Restarts after claims 0, 10, 20 and so on, so that a level paid before a restart
            // would show up if it were paid again.
            if (claims % 10 == 0)
                StartAgain();
        }
        while (Wall.CanClaimAchieveReward)
            Wall.ClaimAchieveReward();
        // Nothing is left to claim here, and the stock compared below must not grow.
        Wall.ClaimTaskReward(Wall.Tasks.First());
        Wall.ClaimAchieveReward();

        Assert.Equal(Tables.dicAchieveTask.Count, claims);
        Assert.All(Wall.Tasks, static task => Assert.True(task.IsAllComplete));
        Assert.Equal(expected, expected.Keys.ToDictionary(static item => item, static item => Stock.GetItemCount(item)));
    }

    [Fact]
    public void Chest_with_invalid_saved_data_is_empty()
    {
        DataManagerPool.Instance.GetModel<AchieveDataManager>()!.data.ProgressReward = -1;
        Assert.True(Wall.IsChestEmpty);
    }

    [Fact]
    public void Claiming_all_includes_badges_completed_by_the_rewards()
    {
        Wall.AddTaskProgress(AchieveTaskEnum.FinishMilk, 1_000_000);
        Wall.ClaimAll();
        var levels = Tables.dicAchieveTask.Values.Where(static level => (AchieveTaskEnum)level.Type == AchieveTaskEnum.FinishMilk);
        // The sum is all that the FinishMilk levels can give. A larger total means that ClaimAll
        // went on to a badge which its own payments had completed.
        Assert.True(Wall.Points > levels.Sum(static level => level.AchievePoint), "The coins earn another badge");
        Assert.Equal((0, false), (Wall.ClaimableRewards, Wall.CanClaimAchieveReward));
    }

    [Fact]
    public void Purchases_and_package_contents_earn_no_badge()
    {
        const int freeCoins = 201, partyBox = 5006;
        var coins = Shop.GetProduct(freeCoins)!;
        Assert.NotNull(Shop.Buy(coins, coins.Way!));
        Stock.AddItem(partyBox, 3);
        // Of the bought coins only the surplus counts as progress, and the contents of the three
        // boxes do not count at all.
        Assert.Equal((coins.Surplus.itemCount, 0), (ProgressOf(AchieveTaskEnum.CumulativeGold), ProgressOf(AchieveTaskEnum.CumulativeSticket)));
    }

    [Fact]
    public void Progress_follows_events_and_counts_but_never_falls()
    {
        const int dancer = 4001;
        Stock.AddItem(Coins, 30);
        Stock.CostItem(Coins, 30);
        Stock.AddItem(dancer, 1);
        // Sent while the dancer is still held. Losing her and restarting must not lower the count
        // of 1, just as spending the 30 coins must not lower their 30.
        MsgDispatcher.SendMessage(GlobalEventType.OpenUI);
        Stock.CostItem(dancer, 1);
        StartAgain();
        Assert.Equal(
            (30, 1, 1),
            (ProgressOf(AchieveTaskEnum.CumulativeGold), ProgressOf(AchieveTaskEnum.CumulativeDanceRole), ProgressOf(AchieveTaskEnum.UnlockCity)));

        LevelControl.I.EnterLevel();
        // The order needs two cards and takes any material, so Milk and Tea complete it: two foods
        // added, one drink finished.
        Order(0, new() { id = 1001, isAnyMaterial = 1, needForNum = 2 });
        foreach (var card in (int[])[Milk, Tea])
            LevelControl.I.Main.ComFormulation(card, 0);
        Assert.Equal((2, 1), (ProgressOf(AchieveTaskEnum.FoodAddToMilk), ProgressOf(AchieveTaskEnum.FinishMilk)));
    }
}
