using Zoqa.Engine;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Level;

/// <summary>A level of an event on the board of the shop, with everything on the screen.</summary>
public sealed class EventLevelTests : GameRun
{
    readonly Player player;

    public EventLevelTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.Live(3);
    }

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    static string Main
    {
        get
        {
            var level = DataManagerPool.Instance.GetModel<LevelManager>()!;
            DataManagerPool.Instance.SaveData();
            level.data.exitTime = 0;
            return string.Join("\n", Json.ToJson(level.data), Json.ToJson(DataManagerPool.Instance.GetModel<BoxManager>()!.data),
                Json.ToJson(DataManagerPool.Instance.GetModel<CharacterInfoManager>()!.data), Json.ToJson(DataManagerPool.Instance.GetModel<DynamicDiffManager>()!.data));
        }
    }

    [Fact]
    public void It_plays_with_all_of_its_own_and_leaves_no_trace_in_the_main_level()
    {
        var process = ConfigMgr.Instance.Process!;
        var wasOn = process.isOpenCoinBoxAutoRefresh;
        process.isOpenCoinBoxAutoRefresh = 1;
        LevelControl.I.EnterLevel();
        LevelControl.I.EnterLevel();
        player.Live(3);
        var (before, coins, fair) = (Main, CharacterInfoControl.I.ChaCoin, new Fair());
        fair.Enter();
        player.Live(3);
        Assert.IsType<FairUI>(MainLevelPlayUICtrl.I.mainPlayUI);
        Assert.Equal((500 - 8 * 5, 3), (fair.Supply.WaitCardNum, GameControl.I!.customers.characters.GameObject.GetComponentsInChildren<CharacterMono>().Count));

        Assert.True(BoxControl.I.UnlockCoinBox(0));
        var (left, again, orders) = (0, 0, 0);
        for (var second = 0; second < 900 && orders < 12; second++)
        {
            var guests = Enumerable.Range(0, 3).Select(fair.CharacterAt).ToArray();
            Assert.Distinct(guests);
            if (MoveAdvice.Best() is var (from, to))
            {
                GameControl.I.ClickBox(from);
                GameControl.I.ClickBox(to);
            }
            else if (Enumerable.Range(0, 15).FirstOrDefault(box => fair.CanMove(box, LevelModel.Bin), -1) is >= 0 and var useless)
            {
                GameControl.I.ClickBox(useless);
                GameControl.I.ClickGarbage();
            }
            else
                GameControl.I.PutCards();
            for (var seat = 0; seat < 3; seat++)
                if (fair.CharacterAt(seat) != guests[seat])
                    left++;
            orders = fair.Served;
            player.Live(1);
            if (fair.IsLost())
                fair.EmptyBoxes(3);
        }
        Assert.Equal((12, 12, 0), (orders, left, again));
        player.Expect("gradeText", fair.Bar.Grade.ToString());

        Assert.Null(player.Tap("FreeFreshBtn"));
        player.Live(3);
        LevelModelChangeCtrl.I.RestartLevel();
        process.isOpenCoinBoxAutoRefresh = wasOn;
        player.Live(3);
        fair.Supply.WaitCardNum = 0;
        player.Live(118);
        Assert.Equal(0, fair.Supply.WaitCardNum);
        player.Live(5);
        Assert.Equal(300, fair.Supply.WaitCardNum);
        fair.Leave();
        player.Live(3);
        Assert.IsType<NewMainLevelPlayUI>(MainLevelPlayUICtrl.I.mainPlayUI, exactMatch: true);
        Assert.Equal((before, coins), (Main, CharacterInfoControl.I.ChaCoin));
    }

    sealed class Fair : LevelModel
    {
        readonly CardSupplyData cards = new();
        readonly List<BoxStateData> slots = [];

        public int Served { get; private set; }
        public override LevelKind Kind { get; } = new("zoqaFairLevelModel") { Display = typeof(FairUI), Videos = new(1026, 1027, 1028, 1031, 1032, 1033) };
        public override string Background => "city-teahills";
        public override GradeBar Bar => new(1 + Served / 5, Served % 5 / 5f);
        public override List<int> Drinks => [1001, 1002, 1003];
        public override OrderOdds OrderOdds => new([20, 10], [30, 10], [0, 6, 4]);
        public override int[] CardWeights => [70, 30];
        protected override CardSupplyData SupplyData => cards;
        protected override SupplyAmounts SupplyAmounts => new(500, 300, 120);
        protected override IEnumerable<GuestGroup> Guests(MilkTeaProData order) => [new([1001, 1002, 1003, 1004, 1005], 1)];
        protected override void Open(bool anew) => LayOut([-1, 3, 4, 5, 6, 0, 0, 0, 0, 2, 0, 0, 0, 0, 0, 0, 0, 0], slots);
        public override void Save() { }

        protected override Pay Reward(MilkTeaProData order)
        {
            ExpSteps.Add(new(++Served % 5 / 5f));
            return default;
        }
    }
}

public sealed class FairUI : NewMainLevelPlayUI
{
    public override string UIPath => "MainMenu/NewMainLevelPlayUI";
}
