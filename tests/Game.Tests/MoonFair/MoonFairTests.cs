using Zoqa.Album;
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;
using Zoqa.MoonFair;
using Zoqa.Play;
using Zoqa.Play.People;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.MoonFair;

/// <summary>A guest at the real fair, who does everything by taps.</summary>
public sealed class MoonFairTests : GameRun
{
    static readonly DateTime fullMoon = new(2027, 9, 15, 12, 0, 0);

    Player player;

    public MoonFairTests() => player = Come(fullMoon);

    static MidAutumnActControl Fair => MidAutumnActControl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static long Cakes => ItemhControl.I.GetItemCount(ItemHConst.Item_MoonCake);

    static long Stickers => ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi);

    FestivalGuest Guest => new(player, Fair.Level, "MidAutumnMilkTeaEntry", isHasty: true);

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_level_pays_its_grades_once_and_leads_back_to_the_lake()
    {
        Assert.Null(Guest.PlayLevel());
        Assert.NotNull(Screens.GetUI<MidAutumnActivityUI>());
        Assert.Null(player.Expect("texLevelPro", "Level 2"));
        Assert.Equal((2, 3 + 3 + 5 + 9L), (Fair.Level.Standing.Level, Cakes));
        Assert.Null(player.Expect("MoonCakeText", "20"));
        Assert.True(IllustrateControl.I.IsUnlockMilkTeaById(ConfigMgr.GetIDWithType(MilkType.MidAutumn, 10011004)));
    }

    [Fact]
    public void When_the_fair_ends_during_a_level_the_player_plays_it_to_its_end()
    {
        Assert.Null(Guest.Play(3));
        player.GoTo(new(2027, 9, 21));
        Assert.Null(Guest.Play(3000));
        player.Live(3);
        Assert.Equal((2, 3 + 3 + 5 + 9L), (Fair.Level.Standing.Level, Cakes));
        Assert.Null(player.Expect("texMilkTeaGray", "See you next year!"));

        Assert.Null(player.Tap("MoonCakeShopBtn"));
        player.Live(2);
        player.GoTo(new(2027, 9, 24));
        player.Live(3);
        Assert.Null(Screens.GetUI<MidAutumnStoreUI>());
        Assert.Null(Screens.GetUI<MidAutumnActivityUI>());
        Assert.NotNull(Screens.GetUI<StartUI>());
    }

    /// <summary>No lantern takes them any more.</summary>
    [Fact]
    public void When_the_fair_ends_the_open_stall_sells_no_more_coins_for_lanterns()
    {
        player.GoTo(new(2027, 9, 20, 23, 59, 50));
        Assert.Null(player.Tap("MoonCakeShopBtn"));
        player.Live(2);
        var before = Goods();
        player.Live(10);
        Assert.Equal(before - 1, Goods());

        static int Goods() => Screens.GetUI<MidAutumnStoreUI>()!.Get("content").GetComponentsInChildren<StateComponent>().Count();
    }

    [Fact]
    public void A_riddle_closes_with_the_fair_and_is_paid_as_it_stands()
    {
        player.GoTo(new(2027, 9, 20, 23, 59, 50));
        Assert.True(Fair.ReceivedLanternCoin() && Fair.BeginAnswerLanternRiddle(4));
        var reward = Fair.RiddleReward;
        Screens.Show<MidAutumnLanternUI>();
        Screens.Show<MidAutumnAnswerUI>();
        player.Live(15);
        Assert.Equal((null, null, reward), (Screens.GetUI<MidAutumnAnswerUI>(), Screens.GetUI<MidAutumnLanternUI>(), (int)Cakes));
    }

    /// <summary>It was saved when the tables had another answer.</summary>
    [Fact]
    public void A_riddle_that_nobody_can_guess_is_paid_too()
    {
        Assert.True(Fair.ReceivedLanternCoin() && Fair.BeginAnswerLanternRiddle(4));
        Fair.CurLanternRiddle!.answer = new();
        Screens.Show<MidAutumnAnswerUI>();
        player.Live(1);
        Assert.Null(player.Tap("optionA") ?? player.Tap("btn_commit") ?? player.Live(1) ?? player.Tap("btn_getReward") ?? player.Live(3));
        Assert.Equal((null, null, true), (Screens.GetUI<MidAutumnAnswerUI>(), Fair.CurLanternRiddle, Cakes > 0));
    }

    [Fact]
    public void The_story_of_the_lake_ends_when_that_closes()
    {
        player.GoTo(new(2027, 9, 23, 23, 59, 50));
        DataManagerPool.Instance.GetModel<MidAutumnActManager>()!.data.isComActivityMilkChat = 0;
        Fair.Level.CheckChat();
        player.Live(15);
        Assert.Equal((null, null), (Screens.GetUI<MidAutumnActivityUI>(), Screens.GetUI<CityEventChatUI>()));
    }

    /// <summary>The stick was drawn and the riddle begun, but the player never came back for them.</summary>
    [Fact]
    public void What_was_left_is_paid_once_and_the_next_fair_is_a_new_one()
    {
        Fair.Sign.OpenDay();
        Assert.True(Fair.Sign.SelectSignMilk(Fair.Sign.CurDayMilkList[0], useBest: true));
        Assert.True(Fair.ReceivedLanternCoin() && Fair.BeginAnswerLanternRiddle(4));
        DataManagerPool.Instance.GetModel<MidAutumnActManager>()!.data.curLevelIndex = 3;
        player.Live(1);

        var stickers = Stickers;

        // The stall has gone, too, and takes no cakes any more: a sticker costs twelve there.
        ComeAgain(new(2027, 10, 5));
        Assert.Equal((0, stickers + 2), (Cakes, Stickers));
        ComeAgain(new(2028, 10, 3));
        Assert.Equal((0, 1, 0L, true, null), (Cakes, Fair.Level.Standing.Level, Fair.LanternCoin, Fair.Sign.HasNews, Fair.CurLanternRiddle));
    }

    [Fact]
    public void Who_gets_far_enough_while_the_fair_is_on_is_invited_the_same_day()
    {
        Assert.Null(player.Tap("BackBtn"));
        player.Live(1);
        Assert.Null(player.Visit());
        var record = DataManagerPool.Instance.GetModel<MidAutumnActManager>()!.data;
        (record.isUnlockAct, record.popBegin) = (false, false);
        while (CharacterInfoControl.I.ChaLevel < 2)
            CharacterInfoControl.I.UpGrade(1000);
        player.Live(2);
        StartUICtrl.I.StartCheckPopUI();
        player.Live(1);
        // Other things have opened with the new city, too.
        for (var others = 0; others < 2 && Screens.GetUI<MidAutumnLaunchUI>() == null; others++, player.Live(1))
            player.Press(Key.Escape);
        Assert.NotNull(Screens.GetUI<MidAutumnLaunchUI>());
    }

    [Fact]
    public void A_clock_that_is_turned_brings_nothing_twice()
    {
        Fair.Sign.OpenDay();
        Fair.Sign.SelectSignMilk(Fair.Sign.CurDayMilkList[0], useBest: false);
        Fair.Sign.Collect();
        Assert.True(Fair.ReceivedLanternCoin());
        var cakes = Cakes;
        foreach (var hours in (int[])[-24, 24, 1, -1])
        {
            player.Sleep(hours / 24.0);
            player.Live(2);
            Fair.Sign.OpenDay();
            Assert.False(Fair.Sign.HasNews || Fair.ReceivedLanternCoin());
        }
        Assert.Equal((cakes, 1), (Cakes, Fair.LanternCoin));
    }

    [Fact]
    public void Yesterdays_stick_is_collected_before_a_new_one_is_drawn()
    {
        Fair.Sign.OpenDay();
        Fair.Sign.SelectSignMilk(Fair.Sign.CurDayMilkList[0], useBest: true);
        player.GoTo(fullMoon.AddDays(1));
        player.Live(2);
        Assert.Null(player.Tap("LuckyDrawEntry"));
        player.Live(2);
        Assert.Null(player.Tap("getBtn"));
        player.Live(3);
        Assert.Equal((20, false), (Cakes, Fair.Sign.IsHaveGetSign_curDay));
        Assert.Null(player.Expect("texTip", "Which one smiles at you today?"));
    }

    [Fact]
    public void Grades_of_the_shop_bring_some_coins_a_day_and_the_player_sees_them()
    {
        RaiseGrades();
        Assert.Equal(3, Fair.LanternCoin);
        Assert.Null(player.Tap("BackBtn"));
        player.Live(3);
        Assert.True(ItemhControl.IsShowing);

        // For a moment the clock is years ahead.
        player.GoTo(new(2030, 1, 1));
        player.Live(2);
        player.GoTo(fullMoon);
        player.Live(2);
        RaiseGrades();
        Assert.Equal(3 + 3, Fair.LanternCoin);
    }

    static void RaiseGrades()
    {
        for (var grade = 0; grade < 40; grade++)
            MsgDispatcher.SendMessage(GlobalEventType.GradeRaised);
    }

    Player Come(DateTime moment)
    {
        var guest = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = 3 });
        guest.GoTo(moment);
        Assert.Null(guest.Enter());
        Fair.Unlock_GM();
        guest.Live(2);
        if (Fair.IsActive)
            Assert.Null(guest.VisitMoonFair() ?? guest.Tap("texSkipBtn") ?? guest.Live(1));
        return guest;
    }

    void ComeAgain(DateTime moment)
    {
        player.Dispose();
        Close();
        player = Come(moment);
    }
}
