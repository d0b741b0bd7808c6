/*
 * Checks which slots of a city are open, how they are bought or opened by grade, and what a
 * restart keeps. Many tests change a shared table first and restart the program, because the rules
 * are read again on starting and on entering the level. They put the changed table rows back in a
 * finally block, or later tests would play by the wrong rules. Progress that must survive is saved
 * with SaveData before StopProgram.
 */
using Zoqa.Tests.Level;

namespace Zoqa.Tests.Board;

public sealed class BoxControlTests : LevelTest
{
    /// <summary>
    /// Of the 19 slots, 5 and 18 are not used. Slots 10 to 14 are the open trays, and slot 15 is
    /// the first seat.
    /// </summary>
    [Fact]
    public void City_starts_with_five_open_trays_and_one_open_seat()
    {
        LevelControl.I.EnterLevel();

        Assert.Equal(19, Boxes.Length);
        Assert.Equal([5, 18], Enumerable.Range(0, 19).Where(static i => Boxes[i].isNoUseBox));
        Assert.Equal([10, 11, 12, 13, 14, 15], Enumerable.Range(0, 19).Where(static i => Boxes[i].IsUnlock));
    }

    [Fact]
    public void Bought_slots_stay_open_until_the_city_is_restarted()
    {
        LevelControl.I.EnterLevel();
        Assert.False(BoxControl.I.UnlockCoinBox(0));

        // The price and 50 coins more, so the rest shows that the slot was paid for exactly once.
        CharacterInfoControl.I.AddCoin(Boxes[0].unlockParam + 50);
        Assert.True(BoxControl.I.UnlockCoinBox(0));
        // An open slot cannot be bought again, and the two unused slots cannot be bought at all.
        Assert.False(BoxControl.I.UnlockCoinBox(0) || BoxControl.I.UnlockCoinBox(5) || BoxControl.I.UnlockCoinBox(18));
        Assert.Equal(50, CharacterInfoControl.I.ChaCoin);
        Fill(0, Milk, Tea);
        DataManagerPool.Instance.SaveData();

        StopProgram();
        StartProgram();
        LevelControl.I.EnterLevel();
        Assert.True(Boxes[0].IsUnlock);
        Assert.Equal([Milk, Tea], Boxes[0].CardIDs);

        LevelControl.I.RestartLevel();
        Assert.False(Boxes[0].IsUnlock);
        Assert.All(Boxes, static box => Assert.Empty(box.CardIDs));
    }

    /// <summary>
    /// Each unknown kind is replaced as a whole: both 1008 cards turn into the same ingredient.
    /// Milk is known here and keeps its place, so the pile stays in order.
    /// </summary>
    [Fact]
    public void Cards_unknown_to_the_city_are_replaced()
    {
        LevelControl.I.EnterLevel();
        Fill(10, 1008, 1008, Milk, 1009);
        DataManagerPool.Instance.SaveData();

        StopProgram();
        StartProgram();
        LevelControl.I.EnterLevel();

        var cards = Boxes[10].CardIDs;
        Assert.Equal((Milk, cards[0]), (cards[2], cards[1]));
        Assert.All(cards, static card => Assert.Contains(card, (int[])[Milk, Tea, Strawberry, Tapioca]));
    }

    [Fact]
    public void Players_keep_their_props_when_new_rules_lock_them()
    {
        var before = Tables.dicOnlineValue[1011];
        try
        {
            // The program starts once under each rule. After the second start the grade of 5 comes
            // from the new rule, but the prop that was open before is still open.
            foreach (var rule in (string[])["0", "1;0_0;1_5_5"])
            {
                Tables.dicOnlineValue[1011] = new() { localValueA = rule };
                StopProgram();
                StartProgram();
            }
            Assert.Equal((true, 5), (CharacterInfoControl.I.IsUnlockMagentProp, CharacterInfoControl.I.unlockMagentGrade));
        }
        finally
        {
            Tables.dicOnlineValue[1011] = before;
        }
    }

    [Fact]
    public void Fourth_seat_needs_the_third_one_and_the_parameter()
    {
        var seats = Tables.dicOnlineValue[1029];
        try
        {
            LevelControl.I.EnterLevel();
            // The coins cover the second and third seats. Nothing is added for the fourth.
            CharacterInfoControl.I.AddCoin(Boxes[Seat + 1].Price + Boxes[Seat + 2].Price);
            Restart(seats: 4);
            // The order of these calls matters: the fourth seat is tried while the third is still
            // closed, and must be refused. It opens only after the third has been bought.
            Assert.True(BoxControl.I.UnlockCoinBox(Seat + 1) && LevelControl.I.Main.Seats == 3 && !BoxControl.I.UnlockCoinBox(Seat + 3));
            Assert.True(BoxControl.I.UnlockCoinBox(Seat + 2) && BoxControl.I.UnlockCoinBox(Seat + 3));
            // Going down to three seats closes the fourth with its order, and going back to four
            // opens it again without a purchase. Each seat must then have an order with a real
            // guest.
            foreach (var count in (int[])[4, 3, 4])
            {
                Restart(count);
                Assert.Equal((count, count, count), (LevelControl.I.Main.Seats, Orders.Count, Boxes[Seat..].Count(static box => box.IsUnlock)));
                Assert.All(Orders, static order => Assert.True(order.characterID > 0));
            }
        }
        finally
        {
            Tables.dicOnlineValue[1029] = seats;
        }

        // Saves first so that the bought seats are kept, and changes the parameter before the
        // program starts, since it must be in place by then.
        static void Restart(int seats)
        {
            Tables.dicOnlineValue[1029] = new() { defaultValueA = $"{seats}" };
            DataManagerPool.Instance.SaveData();
            StopProgram();
            StartProgram();
            LevelControl.I.EnterLevel();
        }
    }

    /// <summary>
    /// A missing row must leave every slot unused and deal nothing, instead of failing.
    /// </summary>
    [Fact]
    public void City_without_a_table_row_has_no_slots()
    {
        Tables.dicBoxState.Remove(1, out var row);
        try
        {
            LevelControl.I.EnterLevel();
            Assert.All(Boxes, static box => Assert.True(box.isNoUseBox));
            Assert.Empty(LevelControl.I.Main.Deal());
        }
        finally
        {
            Tables.dicBoxState.Add(1, row!);
        }
    }

    [Fact]
    public void Event_slots_open_at_their_grade()
    {
        LevelControl.I.EnterLevel();
        // These slots open at the grades 2, 3 and 4.
        for (var grade = 0; grade < 3; grade++)
            Boxes[grade] = new(new(), BoxUnlockState.CityEvenChalUnlock, grade + 2, false);
        var opened = new List<int>();
        BoxControl.I.Opened += opened.Add;

        LevelModelChangeCtrl.I.Current.OpenSlots(BoxUnlockState.CityEvenChalUnlock, 3);
        // A second call with the same grade must not announce the slots again; otherwise the list
        // would be 0, 1, 0, 1.
        LevelModelChangeCtrl.I.Current.OpenSlots(BoxUnlockState.CityEvenChalUnlock, 3);
        BoxControl.I.Opened -= opened.Add;

        Assert.Equal([0, 1], opened);
        // The slot for grade 4 is still closed and cannot be bought with coins instead.
        Assert.False(BoxControl.I.UnlockCoinBox(2));
    }

    /// <summary>
    /// On the first visit the slot is closed and not for sale. It is open when the city is
    /// restarted as a replay.
    /// </summary>
    [Fact]
    public void Slots_can_be_reserved_for_a_later_visit()
    {
        var city = Tables.dicBoxState[1];
        var slots = city.initBoxState;
        try
        {
            city.initBoxState = [-2, .. slots[1..]];
            LevelControl.I.EnterLevel();
            Assert.False(BoxControl.I.UnlockCoinBox(0) || Boxes[0].IsUnlock);

            (LevelControl.I.isReplayLevel, LevelControl.I.LastReplayLevel) = (true, 1);
            LevelControl.I.RestartLevel();
            Assert.True(Boxes[0].IsUnlock);
        }
        finally
        {
            city.initBoxState = slots;
        }
    }

    /// <summary>
    /// With the first parameter the three video slots cost coins: slot 16 has its own price of 100,
    /// and slots 0 and 1 take the first two prices of the list, 100 and 200. With the second they
    /// stay video slots with a price of 0.
    /// </summary>
    [Theory]
    [InlineData("1;1_5_2;0", "100 100 200", 3)]
    [InlineData("0;1_5_2;0", "0 0 0", 0)]
    public void Video_slots_can_cost_coins_at_first(string parameter, string prices, int forCoins)
    {
        var city = Tables.dicBoxState[1];
        var (slots, values) = (city.initBoxState, Tables.dicOnlineValue[1011]);
        try
        {
            Tables.dicOnlineValue[1011] = new() { localValueA = parameter };
            city.initBoxState = [-1, -1, .. slots[2..16], -4, .. slots[17..]];
            (Tables.settingConfig.topVideoBoxCoinV, Tables.settingConfig.normalVideoBoxV) = (100, [100, 200, 400]);
            StopProgram();
            StartProgram();
            LevelControl.I.EnterLevel();

            BoxInfo[] video = [Boxes[16], Boxes[0], Boxes[1]];
            Assert.Equal(prices, string.Join(' ', video.Select(static box => box.unlockParam)));
            Assert.Equal(forCoins, video.Count(static box => box.boxUnlockState == BoxUnlockState.CoinUnlock));
            // The player has no coins, so a slot with a price stays closed, while one that costs 0
            // opens at once.
            Assert.Equal(forCoins == 0, BoxControl.I.UnlockCoinBox(0));
        }
        finally
        {
            (city.initBoxState, Tables.dicOnlineValue[1011]) = (slots, values);
        }
    }
}
