namespace Zoqa.Tests.Level;

/// <summary>A level of an event on the board of the shop.</summary>
public sealed class EventLevelTests : LevelTest
{
    readonly Event level = new();

    public EventLevelTests()
    {
        LevelControl.I.EnterLevel();
        LevelModelChangeCtrl.I.Models.Add(level);
        level.EnterLevel();
    }

    public override void Dispose()
    {
        LevelModelChangeCtrl.I.Models.Remove(level);
        base.Dispose();
    }

    [Fact]
    public void It_plays_with_its_own_boxes_cards_and_orders_and_leaves_the_main_level_alone()
    {
        var (coins, cards, grade) = (CharacterInfoControl.I.ChaCoin, LevelControl.I.WaitCardNum, CharacterInfoControl.I.ChaEx);
        Assert.NotEmpty(CardDealer.Deal());
        Assert.Equal(95, LevelModelChangeCtrl.I.GetWaitCardNumInGame());

        Boxes[10].RemoveTopCard(0);
        Boxes[10].AddCard(Equal(Milk, BoardRules.GroupSize));
        Assert.True(BoardRules.Move(10, Seat)!.CompletesOrder);
        Assert.Equal((3, 1), (level.Gained, level.Drawn));

        level.IsInLevel = false;
        LevelControl.I.EnterLevel();
        Assert.Equal((coins, cards, grade), (CharacterInfoControl.I.ChaCoin, LevelControl.I.WaitCardNum, CharacterInfoControl.I.ChaEx));
        Assert.All(Boxes, static box => Assert.Empty(box.CardIDs));
        Assert.Equal(LevelControl.OrderCanMaxNum, Orders.Count);
    }

    [Fact]
    public void Nobody_sits_at_two_of_its_seats()
    {
        for (var slot = 0; slot < 3; slot++)
            level.Guests[slot] = LevelModelChangeCtrl.I.GetOneNewCharacterID(-1, slot);
        Assert.Distinct(level.Guests);
    }

    sealed class Event : ILevelModel
    {
        readonly CardSupplyData data = new() { waitCardNum = 100 };

        public Event() => Supply = new(() => data, static () => { });

        public bool IsInLevel { get; set; }
        public BoxInfo[] BoxInfos { get; } = [.. Enumerable.Range(0, 19).Select(static i => new BoxInfo(new() { isUnlock = i is 10 or Seat }, BoxUnlockState.None, 0, false))];
        public CardSupply Supply { get; }
        public int ExpForEvery => 3;
        public int[] Guests { get; } = [-1, -2, -3];
        public int Gained { get; private set; }
        public int Drawn { get; private set; }

        public void EnterLevel()
        {
            IsInLevel = true;
            LevelControl.I.milkTeaProParser = new([]);
            Orders.Add(new() { id = 1001, isAnyMaterial = 1, needForNum = 1 });
        }

        public void RestartLevel() => EnterLevel();

        public void SaveBoxes()
        {
        }

        public void RandomOrderInfo(int slot, bool manual) => Drawn++;

        public void UpGrade(int exp) => Gained += exp;

        public int CharacterAt(int slot) => Guests.ElementAtOrDefault(slot);
    }
}
