/*
 * Checks what the album lists, when an entry counts as known and what claiming it pays. Mode
 * stands in for the game modes in ConfigMgr.Modes, so a test decides which drinks and places are
 * known without playing for them. The tests compare the album's groups with the tables, or claim
 * rewards and compare Coins and the saved Record. Some open the album screens and run frames until
 * their lists are filled.
 */
using Zoqa.Album;
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.Fairs;
using Zoqa.Guide;
using Zoqa.MainMenu;
using Zoqa.Party;
using Zoqa.Profile;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Album;

public sealed class AlbumTests : GameRun
{
    /// <summary>
    /// A mode in which the player knows these drinks but no places. If no drinks are given, the player knows everything.
    /// </summary>
    sealed class Mode(params int[] known) : IContentMode
    {
        public bool IsOpen { get; init; } = true;

        public bool IsCityUnlocked(int id) => known.Length == 0;

        public bool IsMilkUnlocked(int id) => known.Length == 0 || known.Contains(id);
    }

    public AlbumTests() => OpenLevel();

    static IllustrateControl Book => IllustrateControl.I;

    static ConfigMgr Tables => ConfigMgr.Instance;

    static IllustrateData Record => DataManagerPool.Instance.GetModel<IllustrateManager>()!.data;

    static long Coins => ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold);

    public override void Dispose()
    {
        base.Dispose();
        // The tables outlive the game run, so modes left here would reach the next test.
        Tables.Modes.Clear();
    }

    [Fact]
    public void Album_contains_all_drinks_guests_dancers_and_places()
    {
        foreach (var mode in Enum.GetValues<MilkType>())
            Tables.Modes[mode] = new Mode();
        // Makes every character a guest of an event. Together with the modes and one of each
        // dancer item, this leaves nothing unknown.
        LevelControl.I.EventCharacters.Add(static () => Tables.dicCharacterImg.Keys);
        ItemhControl.I.AddRewards(Tables.dicGameItem.Keys
            .Where(static item => ItemhControl.I.GetItemType(item) is ItemhType.Brand or ItemhType.Role)
            .Select(static item => new RewardData(item, 1)));

        var drinks = DrinkGroup.OfCities().Concat(DrinkGroup.OfEvents()).ToList();
        Assert.All(drinks, static group => Assert.Equal(group.Drinks.Count, group.Known));
        // The same number can occur in several modes, so ids are joined with their mode before
        // they are compared.
        var allDrinks = Enum.GetValues<MilkType>().SelectMany(static mode => Tables.MilksOf(mode).Select(id => ConfigMgr.GetIDWithType(mode, id)));
        // Both sides are sorted, so the order in the album does not matter, but a drink that is
        // listed twice still fails.
        Assert.Equal(
            allDrinks.Except(DrinksOfOtherTests()).Order(),
            drinks.SelectMany(static group => group.Drinks).Select(static drink => drink.id).Order());

        var guests = AlbumGuest.All();
        Assert.All(guests, static guest => Assert.True(guest.IsKnown));
        // Rows with unlock level 0 have no place in the album.
        Assert.Equal(
            Tables.dicCharacterImg.Values.Where(static row => row.unlockLevel != 0).Select(static row => row.id).Order(),
            guests.Select(static guest => guest.Row.id).Order());
        Assert.All(Tables.dicBrands.Keys, static dancer =>
            Assert.True(IllustrateControl.IsUnlockRole(dancer) && IllustrateControl.IsCanShowStage(dancer)));

        Assert.Equal(Tables.bgDic_MainLevel.Count, Places.Cities().Count);
        // OfType leaves out places that are no CityConfig. Their ids carry a mode, which GetRealID
        // takes off to match the plain keys of the table.
        var placesOfFairs = AlbumFair.All().SelectMany(static fair => fair.Places).OfType<CityConfig>();
        Assert.Equal(Tables.dicCityEventLevel.Keys.Order(), placesOfFairs.Select(static place => ConfigMgr.GetRealID(place.id)).Order());
    }

    [Fact]
    public void Missing_entries_say_where_to_find_them()
    {
        var drinks = DrinkGroup.OfCities().Concat(DrinkGroup.OfEvents()).SelectMany(static group => group.Drinks).Select(AlbumHint.WhereToFind);
        var hints = drinks.Concat(AlbumGuest.All().Select(static guest => GuestBook.WhereToMeet(guest.Row.id))).ToList();
        // A 0 standing alone would be a number that was not filled in. Splitting at spaces lets a
        // hint with 10 pass.
        Assert.DoesNotContain(hints, static hint => hint == "" || hint.Split(' ').Contains("0"));
    }

    [Fact]
    public void Guests_are_known_when_their_city_is_reached()
    {
        while (CharacterInfoControl.I.ChaLevel < 2)
            CharacterInfoControl.I.UpGrade(100);
        // At level 2, guests of levels 1 and 2 are known and those of level 3 are not. Rows with
        // other unlock levels do not depend on the player's level and are left out.
        Assert.All(
            Tables.dicCharacterImg.Values.Where(static row => row.unlockLevel > 0),
            static row => Assert.Equal(row.unlockLevel <= 2, GuestBook.IsKnown(row.id)));

        var moon = Tables.dicMidAutumnMilkTea.Keys.First();
        Tables.Modes.Clear();
        Assert.Empty(DrinkGroup.OfEvents());
        // A mode that is closed still gets its group as long as one of its drinks is known.
        Tables.Modes[MilkType.MidAutumn] = new Mode(moon) { IsOpen = false };
        Assert.Equal(1, Assert.Single(DrinkGroup.OfEvents()).Known);
    }

    /// <summary>Drinks that players have created in earlier tests, because all tests share the tables.</summary>
    static IEnumerable<int> DrinksOfOtherTests() => Tables.dicMilkTea.Values
        .Where(static drink => drink.rankIndex == GuideControl.OwnDrink)
        .Select(static drink => ConfigMgr.GetIDWithType(MilkType.MainGame, drink.id));

    [Fact]
    public void New_drinks_and_dancers_pay_coins_once()
    {
        Tables.Modes[MilkType.MainGame] = new Mode();
        var drinks = DrinkGroup.OfCities().First().Drinks;
        var (pay, before) = (drinks.Sum(static drink => drink.illustrateReward), Coins);
        Assert.All(drinks, static drink => Assert.True(Book.ClaimMilkTeaRewardById(drink.id)));
        // When the whole first group is claimed, the record keeps it as index 1 and the list of
        // single ids is empty. The second round of claims must therefore be refused because of the
        // index.
        Assert.Equal((before + pay, 1, 0), (Coins, Record.receiveRewardLevelIndex, Record.receiveRewardMilkTeaIdList.Count));
        Assert.All(drinks, static drink => Assert.False(Book.ClaimMilkTeaRewardById(drink.id)));
        Assert.Equal(before + pay, Coins);

        var item = Tables.dicGameItem.Keys.First(static item => ItemhControl.I.GetItemType(item) == ItemhType.Brand);
        // The item in stock and the dancer it contains have different ids: the item is added, the
        // dancer is claimed.
        var dancer = ItemhControl.I.GetContentId(item);
        // Claiming must fail as long as the dancer is not owned.
        Assert.False(Book.ClaimRoleRewardById(dancer));
        ItemhControl.I.AddItem(item, 1);
        Assert.True(Book.CheckHaveRoleWaitClaim());
        Assert.True(Book.ClaimRoleRewardById(dancer));
        Assert.False(Book.ClaimRoleRewardById(dancer) || Book.CheckHaveRoleWaitClaim());

        // Opens the game again, so the claims have to come from saved data.
        Close();
        OpenLevel();
        Assert.True(Book.IsClaimRoleRewardById(dancer));
        Assert.All(drinks, static drink => Assert.True(Book.IsClaimMilkTeaRewardById(drink.id)));
    }

    [Fact]
    public void Closed_pages_have_no_red_dot()
    {
        Tables.Modes[MilkType.MainGame] = new Mode(0);
        Book.VisitedCityById(ConfigMgr.GetIDWithType(MilkType.MainGame, Tables.cityDic[1]));
        CityEventControl.I.Unlock_GM();
        ItemhControl.I.AddItem(Tables.dicGameItem.Keys.First(static item => ItemhControl.I.GetItemType(item) == ItemhType.Brand), 1);
        Assert.Equal((1, 1), (Dot(RedDotPath.DaceRoleBtn), Dot(RedDotPath.Of(DynamicBtn.CityIllustrateItem))));

        // Nothing is claimed between the two checks, so the dots must go out just because the
        // pages are closed.
        WeekLimitChallControl.I.controlData.isOpen = false;
        Tables.Modes[MilkType.CityEvent] = new Mode { IsOpen = false };
        Assert.Equal((0, 0), (Dot(RedDotPath.DaceRoleBtn), Dot(RedDotPath.Of(DynamicBtn.CityIllustrateItem))));

        static int Dot(string path)
        {
            // The value is worked out anew first, or it could date from before the change.
            RedDotSystem.I.RefreshNodeTriggerCondition(path);
            return RedDotSystem.I.GetValue(path);
        }
    }

    [Fact]
    public void Tap_pays_the_coins_for_one_drink()
    {
        while (CharacterInfoControl.I.ChaLevel < 4)
            CharacterInfoControl.I.UpGrade(100);
        var drinks = DrinkGroup.OfCities().SelectMany(static city => city.Drinks).Where(static drink => Book.IsUnlockMilkTeaById(drink.id)).ToList();
        // Read after the level-ups, so that only the tap can change the amount.
        var before = Coins;
        var album = GameFrameEntry.GetModule<UIModule>().Show<NewMilkTeaIllustrateUI>();
        // The screen and its list items appear some frames after Show, and Get is of use only once
        // the instance exists.
        RunUntil(() => album.isInstance && album.Get<DynamicList>("dynamicList").GetItem(1) != null);
        album.Get<DynamicList>("dynamicList").GetItem(1)!.Get<Button>("Bg").Click();
        Assert.Equal(before + drinks[1].illustrateReward, Coins);
        // Exactly the tapped drink is claimed. Item 1 of the list matches the second unlocked
        // drink, so a shifted index would fail here.
        Assert.Equal([drinks[1].id], drinks.Select(static drink => drink.id).Where(Book.IsClaimMilkTeaRewardById));
        album.CloseSelf();
        // Work that is still running when the screen closes gets a second to finish or to leave an
        // error.
        for (var frame = 0; frame < 60; frame++)
            RunFrame();
        Assert.Empty(Errors);
    }

    [Fact]
    public void Card_of_a_fair_shows_its_drinks_on_the_back()
    {
        CityEventControl.I.Unlock_GM();
        var fair = AlbumFair.All()[0];
        var menu = DrinkGroup.OfFair(fair.Fair!.Id).Drinks;
        var album = GameFrameEntry.GetModule<UIModule>().Show<NewCitysIllustrateUI>();
        RunUntil(() => album.isInstance);
        album.Get<Button>("ActivityBtn").Click();
        RunUntil(() => album.Get<DynamicList>("dynamicList").GetItem(0) != null);
        // The counts seen before each turn: a menu of six drinks gives 0 on the front, 6 on the
        // back and 0 on the front again.
        foreach (var shown in (int[])[0, menu.Count, 0])
        {
            // Fetched anew in each round instead of being kept across a turn.
            var card = album.Get<DynamicList>("dynamicList").GetItem(0)!;
            Assert.Equal(shown, card.Get("objItems").GetComponentsInChildren<MilkTeaLoopItem>().Count());
            card.Get<Button>("turn").Click();
            RunFrame();
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void Album_keeps_entries_when_a_festival_starts_again()
    {
        var (drink, guest) = (Tables.dicMidAutumnMilkTea.Keys.First(), Tables.settingConfig.christmasCharacters[0]);
        var typed = ConfigMgr.GetIDWithType(MilkType.MidAutumn, drink);
        // A named function, so that Remove below is given a delegate equal to the added one. Two
        // separate lambdas would not be equal.
        IEnumerable<int> Guests() => [guest];
        Tables.Modes[MilkType.MidAutumn] = new Mode(drink);
        LevelControl.I.EventCharacters.Add(Guests);
        StartUICtrl.I.Show(StartOpenReason.LevelBack);
        // The mode and the guests may go only after the album has recorded them. From then on the
        // record alone has to answer.
        RunUntil(() => Record.metMilkTeaIdList.Contains(typed));

        Tables.Modes.Remove(MilkType.MidAutumn);
        LevelControl.I.EventCharacters.Remove(Guests);
        Assert.True(Book.IsUnlockMilkTeaById(typed) && GuestBook.IsKnown(guest));
        // The reward can still be claimed after the festival has gone.
        Assert.True(Book.ClaimMilkTeaRewardById(typed));

        Assert.Empty(Errors);
    }
}
