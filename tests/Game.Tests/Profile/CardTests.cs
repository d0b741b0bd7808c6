/*
 * Tests the player's personal card: name, portrait, frame, title, background and favourite drinks.
 * Each test starts in an open level and works through the controls, which keep the choices and
 * take payment from the stock. Close followed by OpenLevel stands for a restart, so what is read
 * afterwards has been saved and loaded. The record is edited directly only to imitate older data.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;
using Zoqa.Profile;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Profile;

public sealed class CardTests : GameRun
{
    const int Bow = 210001, Sprout = 300000;

    /// <summary>
    /// Field initializers run before the base constructor, so this holds the calendar from before
    /// the game starts. Dispose puts it back, because the static Platform.Calendar would otherwise
    /// carry a test's date into later tests.
    /// </summary>
    readonly Func<DateTime>? calendar = Platform.Calendar;

    public CardTests() => OpenLevel();

    /// <summary>
    /// The controls are looked up on each use, so a test that restarts the game does not hold on to
    /// an earlier instance.
    /// </summary>
    static PersonalInfoControl Card => PersonalInfoControl.I;

    static ItemhControl Stock => ItemhControl.I;

    static PersonalInfoData Record => DataManagerPool.Instance.GetModel<PersonalInfoDataManager>()!.data;

    public override void Dispose()
    {
        Platform.Calendar = calendar;
        base.Dispose();
    }

    [Fact]
    public void New_players_have_a_name_and_a_portrait()
    {
        Assert.EndsWith(AppInfoManager.GetDeviceId()[^6..], Card.PlayerNameId);
        Assert.True(GuestBook.IsKnown(Card.AvatarId));
        Assert.Equal(0, Card.AvatarFrameId);
        Assert.True(CardChoice.Place.All().Contains(Card.CityBgId) && CardChoice.Place.IsOwned(Card.CityBgId));

        // Angle brackets, the line break and the outer spaces are removed, which leaves
        // "size=900Boba".
        Card.PlayerNameId = " <size=900>Boba\n ";
        Card.SetAvatarId(1005);
        Stock.AddItem(Sprout, 1);
        CardChoice.Title.Choose(Sprout);
        // Nothing visible remains of this name or the next one, so both are rejected and the
        // earlier name stays.
        Card.PlayerNameId = "<>";
        Card.PlayerNameId = "\u200B\u200B\u200B";
        Close();
        OpenLevel();
        Assert.Equal(("size=900Boba", 1005, Sprout), (Card.PlayerNameId, Card.AvatarId, Card.TitleNameId));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Random_names_cost_coins_and_are_limited_per_day()
    {
        var (limit, price) = (ConfigMgr.Instance.settingConfig.randomNameLimt, ConfigMgr.Instance.settingConfig.randomNameCoin);
        Stock.CostItem(ItemHConst.ItemId_Gold, Stock.GetItemCount(ItemHConst.ItemId_Gold));
        var name = Card.PlayerNameId;
        Card.RandNewPlayerNameId();
        // An attempt without coins changes nothing and does not use up one of the day's renames.
        Assert.Equal((name, limit), (Card.PlayerNameId, Card.RenamesLeft));

        // The coins would pay for one more rename than is tried, so only the daily limit can stop
        // the last one. With a limit of 3, there are coins for 5, 4 attempts and 3 payments, and 2
        // prices remain.
        Stock.AddItem(ItemHConst.ItemId_Gold, (limit + 2) * price);
        for (var i = 0; i < limit + 1; i++, name = Card.PlayerNameId)
        {
            Card.RandNewPlayerNameId();
            Assert.Equal(i < limit, Card.PlayerNameId != name);
        }
        Assert.Equal(2 * price, Stock.GetItemCount(ItemHConst.ItemId_Gold));

        Platform.Calendar = static () => DateTime.UtcNow.AddDays(1);
        // The new day must restore the renames while the game is running, without a restart.
        RunUntil(() => Card.RenamesLeft == limit);
        Card.RandNewPlayerNameId();
        Assert.Equal(limit - 1, Card.RenamesLeft);
    }

    [Fact]
    public void Frames_and_titles_from_older_versions_move_to_the_stock()
    {
        // Old numbers are shifted into the item ranges: 10001 becomes 210001, 0 becomes 300000 and
        // 600002 becomes 300002. Those already in range stay as they are, and 7 must cause no
        // error.
        Record.getAvatarFrameIdList.AddRange([Bow - 200_000, Bow + 1, 7]);
        Record.getTileNameIdList.AddRange([Sprout - 300_000, Sprout + 1, Sprout + 300_002]);
        // Four places are one more than the card has; after loading, three empty ones are expected
        // and 10010 is not kept.
        Record.preferMilkTeaIds = [10010, 0, 0, 0];
        DataManagerPool.Instance.GetModel<PersonalInfoDataManager>()!.Save();
        Close();
        OpenLevel();
        Assert.All((int[])[Bow, Bow + 1, Sprout, Sprout + 1, Sprout + 2], static good => Assert.Equal(1, Stock.GetItemCount(good)));
        Assert.Equal([0, 0, 0], Card.PreferMilkTeaIds);
        Assert.Empty(Record.getAvatarFrameIdList);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_option_of_the_card_has_a_name_and_a_hint()
    {
        // The winter places are added by hand, so their texts are checked even if All leaves them
        // out.
        var winter = ConfigMgr.Instance.bgDic_Christmas.Select(static place => ConfigMgr.GetIDWithType(MilkType.Christmas, place)).ToList();
        Assert.NotEmpty(winter);
        foreach (var language in (ELangType[])[ELangType.EN, ELangType.ZH_CN])
        {
            GameFrameEntry.GetModule<LangModule>().LangType = language;
            foreach (var choice in (CardChoice[])[CardChoice.Guest, CardChoice.Place, CardChoice.Frame, CardChoice.Title])
                foreach (var id in choice == CardChoice.Place ? choice.All().Union(winter) : choice.All())
                    foreach (var text in (string[])[choice.NameOf(id), choice.HowToGet(id)])
                        Assert.False(text == "" || text.Contains('_') || text.Contains('{'), $"{id}: '{text}'");
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void Favourite_drinks_go_to_the_chosen_place_first()
    {
        var screen = GameFrameEntry.GetModule<UIModule>().Show<PreferInfoSetting_BgUI>(PreferInfoTab.MilkTea);
        RunUntil(() => screen.isInstance);
        var drinks = screen.Get<PersonalMilkTeaScrollView>("MilkTeaScrollView");
        var (first, second) = (10010, 10020);
        drinks.ChoosePlace(1);
        drinks.Pick(first);
        drinks.Use();
        drinks.Pick(second);
        drinks.Use();
        // Places count from 0. The first drink lands in the chosen place 1, then the choice moves
        // to a free one, so the second drink lands in place 0.
        Assert.Equal([second, first, 0], Card.PreferMilkTeaIds);
        drinks.Clear(1);
        // Clearing a place also makes it the chosen one.
        Assert.Equal((second, 0, 1), (Card.PreferMilkTeaIds[0], Card.PreferMilkTeaIds[1], drinks.Place));
    }
}
