/*
 * Lets a simulated player browse, confirm and pay in the two shop windows, and compares the texts
 * and item counts afterwards. The constructor starts the game and hands out 700 coins and 30
 * stickers, the amounts on which the sums in the tests are based. Open, Cell and the two Tap
 * helpers run the game for a while after acting, or scroll a product into view, so that the next
 * check meets a settled screen. The player's Tap and Expect return null on success and a text on
 * failure; AssertOk reports that text, while Assert.NotNull is used where the action must fail.
 */
using Zoqa.Achievements;
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Stores;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Stores;

/// <summary>A player with some money looks around in the sweet shop.</summary>
public sealed class SweetShopTests : GameRun
{
    const int Yasmin = 101, Expensive = 102, Sticker = 202, ForTheParty = 111, PriceRises = 501;

    readonly Player player;

    public SweetShopTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        AssertOk(player.Wait("foodTransportBtn", 30));
        ItemhControl.I.AddRewards([new(ItemHConst.ItemId_Gold, 700), new(ItemHConst.Item_Tiezhi, 30)]);
    }

    public override void Dispose()
    {
        // Takes back the online parameters that a test may have set, so that they do not reach the
        // next one.
        SdkBridge.Call("setOnlineConfigParams", "{}");
        player.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    static void AssertOk(string? failure) => Assert.True(failure == null, failure);

    void Open(int page)
    {
        GameFrameEntry.GetModule<UIModule>().Show<TabStore2UI>(page);
        player.RunFor(1);
    }

    static Shop2Item Cell(int good) => GameFrameEntry.GetModule<UIModule>().GetUI<TabStore2UI>()!.GetShopItemByPID(good, scroll: true)!;

    void Tap(int good)
    {
        var cell = Cell(good);
        // Cell may have scrolled the list, so the game runs on before the tap.
        player.RunFor(1);
        AssertOk(player.Tap(cell.gameObject));
        player.RunFor(0.5f);
    }

    void Tap(string name)
    {
        AssertOk(player.Tap(name));
        player.RunFor(1);
    }

    [Fact]
    public void Inviting_a_guest_asks_first_and_costs_coins()
    {
        Open(1);
        Tap(Yasmin);
        AssertOk(player.Expect("txt_sure_desc", "*400 for a welcome party*"));
        player.Press(Key.Escape);
        player.RunFor(1);
        // Escape closes the question without paying.
        Assert.Equal(700, ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold));

        Tap(Yasmin);
        Tap("btn_sure");
        Assert.NotNull(GameFrameEntry.GetModule<UIModule>().GetUI<GetSpecialItemUI>());
        Tap("txt_continue");
        AssertOk(player.Expect("goldTxt", "300"));
        var reports = ((OfflineServices)SdkBridge.Services).Reports.Latest;
        // One purchase is reported in two lines that name the product.
        Assert.Equal(2, reports.Count(static line => line.Name == "activity_reward" && line.Text.Contains($"\"{Yasmin}\"")));
        Tap(Yasmin);
        // A guest who is already invited opens no question, so there is no button to tap.
        Assert.NotNull(player.Tap("btn_sure"));

        Tap(Expensive);
        // The player has 300 of the 1500 coins, so 1200 are missing.
        AssertOk(player.Expect("txt_sure_desc", "*1500 for a welcome party?*1200 to go!"));
        Tap("btn_sure");
        AssertOk(player.Expect("texTip01", "Almost!*"));
        AssertOk(player.Expect("goldTxt", "300"));
        Assert.NotNull(player.Tap("btn_sure"));
    }

    [Fact]
    public void Products_keep_their_places_until_the_reward_is_closed()
    {
        Open(1);
        var place = Cell(Yasmin);
        Tap(Yasmin);
        Tap("btn_sure");
        // While the reward is on screen the list must not be sorted again, or products would jump
        // under the player's finger.
        Assert.Same(place, Cell(Yasmin));
        Tap("txt_continue");
        player.RunFor(1);
        Assert.NotSame(place, Cell(Yasmin));
        // After the sorting, the old cell shows another product, the one for 1500 coins, and a tap
        // on it must ask for that one.
        AssertOk(player.Tap(place.gameObject));
        player.RunFor(1);
        AssertOk(player.Expect("txt_sure_desc", "*1500 for a welcome party*"));
    }

    [Fact]
    public void The_chosen_product_is_bought_even_if_its_cell_has_changed()
    {
        Open(1);
        Tap(Yasmin);
        // The cell is given another product while the question is open. The purchase must follow
        // the product that was tapped: 400 coins are paid and the stickers stay at 30.
        Cell(Yasmin).SetData(ShopControl.I.GetProduct(ForTheParty)!);
        Tap("btn_sure");
        Assert.Equal((300, 30), (ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold), ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi)));
        Tap("txt_continue");

        AssertOk(player.Tap(GameFrameEntry.GetModule<UIModule>().GetUI<TabStore2UI>()!.GetShopItemIndexByPageType(2)!.gameObject));
        player.RunFor(1);
        var cell = Cell(Sticker);
        AssertOk(player.Tap("btnAD"));
        player.RunFor(1);
        // The same check for an ad: the cell changes while the ad runs, and the sticker must still
        // arrive afterwards.
        cell.SetData(ShopControl.I.GetProduct(ForTheParty)!);
        player.RunFor(9);
        Assert.Equal((300, 31), (ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold), ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi)));
    }

    [Fact]
    public void A_changed_price_needs_another_confirmation()
    {
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, 2000);
        var good = ShopControl.I.GetProduct(PriceRises)!;
        Open(5);
        Tap(PriceRises);
        AssertOk(player.Expect("txt_sure_desc", "*500*"));
        // This purchase behind the open question raises the price from 500 to 750.
        ShopControl.I.Buy(good, good.Way!);
        Tap("btn_sure");
        AssertOk(player.Expect("txt_sure_desc", "*750*"));
        // The first confirmation only shows the new price. The player had 2700 coins and paid 500
        // for the direct purchase, so 2200 remain until the second confirmation takes 750.
        AssertOk(player.Expect("goldTxt", "2200"));
        Tap("btn_sure");
        AssertOk(player.Expect("goldTxt", "1450"));
    }

    [Fact]
    public void The_amount_is_limited_to_what_the_player_can_pay()
    {
        var good = ShopControl.I.GetProduct(PriceRises)!;
        ShopControl.I.Buy(good, good.Way!);
        // 700 - 500 + 1300 leaves 1500 coins. The next unit costs 750 and the one after it more,
        // so the player can pay for just one.
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, 1300);
        var window = GameFrameEntry.GetModule<UIModule>().Show<ShopBuyPopUI>(good, good.Way!);
        player.RunFor(1);
        var field = window.Get<InputField>("InputField");
        // A lone minus sign and an empty field are left alone, because they occur while a number
        // is being typed. Other entries are brought into the range from 0 to the affordable
        // amount, and text that is no number becomes 1.
        foreach (var (written, shown) in ((string, string)[])[("tea", "1"), ("999", "1"), ("-", "-"), ("-3", "0"), ("", ""), ("1", "1")])
        {
            field.Value = written;
            // The input is part of both sides so that a failure names it.
            Assert.Equal((written, shown), (written, field.Value));
        }
        AssertOk(player.Expect("consumeNum", "750"));
        player.Command("Days", "1");
        player.RunFor(2);
        AssertOk(player.Expect("consumeNum", "500"));
        field.Value = "999";
        // A day later the price starts at 500 again, so 500 + 750 = 1250 fits into the 1500 coins
        // and two units are allowed.
        Assert.Equal("2", field.Value);
    }

    [Fact]
    public void A_locked_product_names_the_city_that_unlocks_it()
    {
        ShopControl.I.Gates["1"] = new(static () => true, static () => false, static () => "Willowlock");
        Open(1);
        Tap(ForTheParty);
        AssertOk(player.Expect("texTip", "First finish Willowlock"));
        Assert.NotNull(player.Tap("btn_sure"));
        player.RunFor(4);
        // The pattern matches any text, so a failure means that the tip has disappeared.
        Assert.NotNull(player.Expect("texTip", "*"));

        GameFrameEntry.GetModule<UIModule>().Close<TabStore2UI>();
        var market = GameFrameEntry.GetModule<UIModule>().Show<TabStoreUI>();
        player.RunFor(1);
        AssertOk(player.Tap(market.Get("TabGroup").Transform.GetChild(2).GameObject));
        player.RunFor(1);
        Tap("btnItemGet");
        AssertOk(player.Expect("texTip01", "First finish Willowlock"));
    }

    [Fact]
    public void A_product_can_be_bought_as_soon_as_coins_suffice()
    {
        ItemhControl.I.CostItem(ItemHConst.ItemId_Gold, 600);
        GameFrameEntry.GetModule<UIModule>().Show<TabStoreUI>();
        player.RunFor(1);
        // The result is ignored: with 100 coins left, what matters is that no question for 400
        // coins appears.
        player.Tap("btnItemGet");
        player.RunFor(1);
        Assert.NotNull(player.Expect("txt_sure_desc", "*"));
        // The window stays open, so it must notice the new coins by itself.
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, 600);
        Tap("btnItemGet");
        AssertOk(player.Expect("txt_sure_desc", "*400 for a welcome party*"));
    }

    /// <summary>Dancers belong to the party, and shop fronts to the feature "Style".</summary>
    [Fact]
    public void Products_of_closed_features_are_not_sold()
    {
        SdkBridge.Call("setOnlineConfigParams", """{"ZoqaWeekendChallengeControl": "0___", "ZoqaCustomizationControl": "0"}""");
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.CumulativeTopic, 50);
        Assert.True(AchieveControl.I.GetTaskProgress(AchieveTaskEnum.CumulativeTopic) >= 50);
        // Progress is still counted while the feature is closed, but its task is not listed.
        Assert.DoesNotContain(AchieveControl.I.Tasks, static task => task.Kind == AchieveTaskEnum.CumulativeTopic);
        Open(3);
        var shop = GameFrameEntry.GetModule<UIModule>().GetUI<TabStore2UI>()!;
        // Page 3 was asked for but has no tab now. The shop must still open and be usable.
        Assert.Equal([1, 2, 5], Enumerable.Range(1, 5).Where(page => shop.GetShopItemIndexByPageType(page) != null));
        Assert.NotNull(Cell(Yasmin));

        GameFrameEntry.GetModule<UIModule>().Close<TabStore2UI>();
        var market = GameFrameEntry.GetModule<UIModule>().Show<TabStoreUI>();
        player.RunFor(1);
        Assert.Equal(4, market.Get("TabGroup").GetComponentsInChildren<Button>().Count());
    }

    [Fact]
    public void Sweets_are_free_or_cost_a_short_break()
    {
        Open(2);
        AssertOk(player.Tap("btnFreeGet"));
        // A quick second tap must not pay again: 700 + 50 makes 750, not 800.
        player.Tap("btnFreeGet");
        player.RunFor(1);
        Assert.Equal(750, ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold));
        Tap("txt_continue");
        player.RunFor(1);
        AssertOk(player.Tap("btnAD"));
        // Ten seconds are enough for the ad to end and the sticker to arrive.
        player.RunFor(10);
        Assert.Equal(31, ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi));
    }
}
