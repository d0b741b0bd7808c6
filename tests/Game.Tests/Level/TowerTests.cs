/*
 * Enters a level model without seats that has its own card supply, and checks that taking cards
 * from it changes neither the main level's count of waiting cards nor the empty list of slots.
 */
namespace Zoqa.Tests.Level;

public sealed class TowerTests : LevelTest
{
    [Fact]
    public void Level_without_trays_has_its_own_card_supply()
    {
        var tower = new Tower();
        tower.Enter();
        var main = LevelControl.I.WaitCardNum;
        var levels = LevelModelChangeCtrl.I;
        // Asks for 100 cards at once. The count must stop at 0, and a countdown of 60 seconds must
        // stand ready, which reads as 1 minute.
        levels.AddWaitCardNumInGame(-100, false);
        Assert.Equal((0, 60, 1), (levels.GetWaitCardNumInGame(), tower.Supply.CurWaitCardTimeCount, levels.GetNoCardTimerMinute()));
        Assert.Equal(main, LevelControl.I.WaitCardNum);
        Assert.Equal(1046, levels.Current.Kind.Videos.Cards);
        Assert.Empty(BoxControl.I.boxInfos);
    }

    sealed class Tower : LevelModel
    {
        readonly CardSupplyData cards = new();
        public override LevelKind Kind { get; } = new("zoqaStackLevelModel") { Videos = new(1046, 0, 0, 0, 0, 0) };
        public override int Seats => 0;
        protected override CardSupplyData SupplyData => cards;
        protected override SupplyAmounts SupplyAmounts => new(100, 50, 300);
        protected override void Open(bool discardSaved) { }
        public override void Save() { }
    }
}
