/*
 * Checks how orders are drawn, which guests bring them, what they pay and how they are stored.
 * Random results are tested by repeating the draw and checking a rule each time, or by counting
 * many draws from a fixed seed and allowing a margin around the expected share.
 */
namespace Zoqa.Tests.Level;

public sealed class OrderTests : LevelTest
{
    [Fact]
    public void The_first_orders_are_drinks_of_the_current_grade()
    {
        // Each round has its own fixed seed, so a failure can be repeated.
        for (var seed = 0; seed < 200; seed++)
        {
            RandomHelper.Seed(seed);
            LevelControl.I.RestartLevel();

            Assert.Equal(3, Orders.Count);
            Assert.All(Orders, static order => Assert.Contains(order.id, (int[])[1001, 1002, 1003]));
            Assert.All(Orders, static order => Assert.True(order.Size > 0 && !order.IsComplete));
        }
    }

    [Fact]
    public void A_replaced_order_accepts_any_ingredients()
    {
        ClearBoard();
        for (var i = 0; i < 50; i++)
        {
            Order(0, new() { id = 1001 });
            LevelControl.I.RandomOrderInfo(0, true);
            Assert.True(Orders[0].IsAny);
            Assert.InRange(Orders[0].needForNum, 2, 3);
        }
    }

    [Fact]
    public void A_guest_with_a_special_wish_always_accepts_any_ingredients()
    {
        const int Pepper = 4002;
        ClearBoard();
        Fill(Seat);
        for (var i = 0; i < 20; i++)
        {
            // Picks the next guest through the developer command, because a random draw might not
            // bring this one.
            Zoqa.Developer.Commands.Find("SetNextGuest")!.Run(Pepper.ToString());
            LevelControl.I.RandomOrderInfo(0, false);
            Assert.True(Orders[0].IsAny);
            Assert.InRange(Orders[0].needForNum, 2, 3);
        }
    }

    [Fact]
    public void A_generous_guest_pays_more_for_the_same_drink()
    {
        const int Angie = 4001, Percent = 50;
        var usual = PayOf(1001);
        // Integer arithmetic rounds the extra down: a usual pay of 5 would become 5 + 2 = 7.
        Assert.Equal(usual + usual * Percent / 100, PayOf(Angie));

        static long PayOf(int guest)
        {
            ClearBoard();
            Order(0, new() { id = 1001, characterID = guest, isAnyMaterial = 1, needForNum = 1 });
            var before = CharacterInfoControl.I.ChaCoin;
            // The order needs a single group, so this one delivery completes it and pays.
            LevelControl.I.Main.ComFormulation(Milk, 0);
            return CharacterInfoControl.I.ChaCoin - before;
        }
    }

    [Fact]
    public void The_table_sets_the_share_of_needed_cards()
    {
        const int Cards = 1000;
        RandomHelper.Seed(1);
        ClearBoard();
        Order(0, new() { id = 1001 });
        var (wanted, weights) = (LevelControl.I.Main.RecipeOf(1001), Tables.dicOrders[1].cardWeight);
        // The first weight belongs to the cards that the order needs. Weights of 3 and 1, for
        // instance, would make 750 of 1000 cards, and 60 either way is allowed for chance.
        var share = Cards * weights[0] / weights.Sum();
        Assert.InRange(LevelControl.I.Main.DrawCards(Cards).Count(wanted.Contains), share - 60, share + 60);
    }

    [Fact]
    public void Orders_for_any_ingredients_get_rarer_the_more_there_are()
    {
        RandomHelper.Seed(1);
        // The index is the number of such orders already present. Weights of 20 and 10 are
        // percentages here: about 200 of 1000 draws with none, about 100 with one.
        ConfigMgr.Instance.dicBoxState[1].randomCunstomWeight = [20, 10, 0];
        var any = new int[2];
        for (var i = 0; i < 1000; i++)
            for (var others = 0; others < 2; others++)
            {
                ClearBoard();
                Order(0, new() { id = 1001 });
                Order(1, new() { id = 1002, isAnyMaterial = others, needForNum = 2 });
                // The third order is random and could also accept any ingredients, which would
                // spoil the count.
                Orders.RemoveAt(2);
                LevelControl.I.RandomOrderInfo(0, false);
                any[others] += Orders[0].isAnyMaterial;
            }
        Assert.InRange(any[0], 160, 240);
        Assert.InRange(any[1], 70, 130);
    }

    [Fact]
    public void No_guest_comes_twice_in_a_row_or_takes_two_seats()
    {
        LevelControl.I.EnterLevel();
        Fill(Seat + 1);
        Fill(Seat + 2);
        for (var i = 0; i < 100; i++)
        {
            var slot = i % 3;
            var last = LevelControl.I.Main.CharacterAt(slot);
            LevelControl.I.RandomOrderInfo(slot, false);
            Assert.NotEqual(last, LevelControl.I.Main.CharacterAt(slot));
            // Values up to 0 mean an empty seat and may repeat.
            Assert.Distinct(LevelControl.I.characterImgIndex.Where(static id => id > 0));
        }
    }

    [Theory]
    [InlineData("1001_0_0_1101/1001_1005", 1001, 0, 2, 1005)]
    [InlineData("1002_1_3_", 1002, 1, 0, 0)]
    public void Orders_are_saved_as_short_texts(string text, int id, int any, int delivered, int customer)
    {
        // The parts are separated by underscores, and the delivered ingredients within their part
        // by slashes: "1101/1001" makes two. A missing last part gives customer 0. The entry "1_2"
        // is too short and is dropped, so saving returns a single text.
        var parser = new MilkTeaProParser([text, "1_2"]);
        parser.ReadDataInfos();

        var order = Assert.Single(parser.dataList);
        Assert.Equal((id, any, delivered, customer), (order.id, order.isAnyMaterial, order.comFormulationIDs.Count, order.characterID));
        parser.SaveDataInfos();
        Assert.Equal([text], parser.dataStr);
    }
}
