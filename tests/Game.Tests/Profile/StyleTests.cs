/*
 * Tests the choice of styles for the shop front, the trays and the music, and the list of
 * favourite guests. Styles come from the table rows, are unlocked through stock items or recorded
 * videos, and take effect through Select. The tests then compare the sprites on the real screens,
 * the tune that is playing or the entries of the style list. Some of them close and reopen the
 * level to see that choices and video counts are kept.
 */
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.Profile;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Profile;

public sealed class StyleTests : GameRun
{
    /// <summary>
    /// Two number ranges meet here: Woods, Beach, Lanterns, MoonFront and BigCup are keys of the
    /// style table, while BeachItem and BigCupItem are stock items that unlock a style. Party is a
    /// tune.
    /// </summary>
    const int Woods = 1002, Beach = 1005, BeachItem = 6001, Lanterns = 2002, MoonFront = 1010, BigCup = 3003, BigCupItem = 6211, Party = 1044;

    /// <summary>Opens a level in a game without the Moon Fair.</summary>
    public StyleTests()
    {
        // The file is written before OpenLevel, so that the parameters are in place when the game
        // starts.
        File.WriteAllText(Path.Combine(Platform.UserFolder, "parameters.json"), """{"ZoqaMidAutumnParam": "0;1;moon-7;moon-4;moon+6;moon+9"}""");
        OpenLevel();
    }

    static CustomizationControl Shop => CustomizationControl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static PersonalizeConfig Row(int id) => ConfigMgr.Instance.dicPersonalize[id];

    [Fact]
    public void A_chosen_style_is_visible_immediately_and_after_a_restart()
    {
        Check(null, null);
        ItemhControl.I.AddItem(BeachItem, 1);
        // Beach is unlocked by its item, Lanterns by a single video. Select would ignore both if
        // they were still locked.
        Shop.RecordVideoShow(Row(Lanterns));
        Shop.Select(Row(Beach));
        Shop.Select(Row(Lanterns));
        Check("ding_05", "di_06");

        Close();
        OpenLevel();
        Check("ding_05", "di_06");

        Shop.Select(Row(1001));
        // Going back to the first front leaves the tray alone, as each type of style keeps its own
        // choice.
        Check(null, "di_06");
        Assert.Empty(Errors);

        // Visits the transition, the start screen and the level in turn, because each takes its
        // sprites from the choice separately. Null stands for the standard look, in which no
        // sprite is overridden.
        void Check(string? front, string? tray)
        {
            TransitionUI.Show(static () => { });
            var cover = Screens.GetUI<TransitionUI>()!;
            StartUICtrl.I.Show(StartOpenReason.LevelBack);
            RunUntil(() => cover.isInstance && Screens.GetUI<StartUI>() is { isInstance: true });
            Assert.Equal(front != null, cover.Get<Image>("imgIner").Sprite!.Name == "milk");
            // Adding a suffix to null gives just the suffix, and NameOf returns the same suffix
            // when there is no override. So null expects "_1" on both sides, and "ding_05" expects
            // "ding_05_1".
            Assert.Equal(front + "_1", NameOf(Screens.GetUI<StartUI>()!.Get<Image>("awning").OverrideSprite, "_1"));
            Screens.CloseForName(nameof(TransitionUI));
            LevelModelChangeCtrl.I.EnterLevel();
            RunUntil(static () => Screens.GetUI<NewMainLevelPlayUI>() is { isInstance: true });
            Assert.Equal(front + "_1", NameOf(Screens.GetUI<NewMainLevelPlayUI>()!.Get<Image>("bg_up").OverrideSprite, "_1"));
            Assert.Equal(front + "_2", NameOf(MainLevelPlayUIMono.I!.game_img.OverrideSprite, "_2"));
            Assert.Equal(tray + "_1", NameOf(GameControl.I!.Boxes[0].spriteRendererBg.OverrideSprite, "_1"));
            Assert.Equal(tray + "_3", NameOf(GameControl.I!.Boxes[BoxControl.FirstcommitBoxIndex].spriteRendererBg.OverrideSprite, "_3"));
        }

        static string NameOf(Sprite? sprite, string none) => sprite?.Name ?? none;
    }

    [Fact]
    public void Styles_are_unlocked_by_breaks_or_items()
    {
        // Neither style is unlocked yet, so both calls leave the first topic selected.
        Shop.Select(Row(Woods));
        Shop.Select(Row(Beach));
        Assert.Equal(1001, Shop.Topic.id);

        Shop.RecordVideoShow(Row(Woods));
        Assert.False(Shop.IsUnlocked(Row(Woods)));
        Close();
        OpenLevel();
        // Woods needs two videos. The first is still counted after the restart, and the count is
        // back at 0 once the second has unlocked the style.
        Assert.Equal(1, Shop.GetHaveComVideoNum(Woods));
        Shop.RecordVideoShow(Row(Woods));
        Shop.Select(Row(Woods));
        Assert.Equal((Woods, 0), (Shop.Topic.id, Shop.GetHaveComVideoNum(Woods)));

        // This front is not even listed until its item is in stock, unlike Woods, which is listed
        // in the table but refused while locked.
        Assert.DoesNotContain(Row(MoonFront), Shop.GetAll(CustomizationType.Topic));
        ItemhControl.I.AddItem(6005, 1);
        Assert.Contains(Row(MoonFront), Shop.GetAll(CustomizationType.Topic));
        Assert.Equal((4, 2), (Shop.GetHaveUnlockTopicNum(), Shop.GetHaveUnlockMusicNum()));
    }

    [Fact]
    public void Styles_can_disappear_while_their_list_is_open()
    {
        const int moonFront = 6005;
        ItemhControl.I.AddItem(moonFront, 1);
        var screen = Screens.Show<PersonalizeSettingUI>();
        RunUntil(() => screen.isInstance);
        var list = screen.Get("TopicScroll").GetComponentInChildren<DynamicList>()!;
        RunUntil(() => list.ShowMaxIdx > 0);
        // The entry vanishes while the list still shows it. The click and the scrolling that
        // follow must cope with the shorter list, whose last index is now one lower.
        ItemhControl.I.CostItem(moonFront, 1);
        list.GetItem(0)!.gameObject.GetComponent<Button>()!.Click();
        list.CenteredWithIndex(Shop.GetAll(CustomizationType.Topic).Count - 1);
        RunUntil(() => list.ShowMaxIdx == Shop.GetAll(CustomizationType.Topic).Count - 1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Music_that_the_player_has_chosen_replaces_that_of_the_place()
    {
        Shop.PlayGameBGM(Party);
        AssertPlays(Party);
        ItemhControl.I.AddItem(BigCupItem, 1);
        Shop.Select(Row(BigCup));
        // Select changes the tune at once, and the next PlayGameBGM cannot replace the chosen
        // music with Party.
        AssertPlays(Row(BigCup).resID);
        Shop.PlayGameBGM(Party);
        AssertPlays(Row(BigCup).resID);
        Shop.PlayMapBGM();
        // The map keeps its own tune despite the choice, and ResumeBGM returns to it after the
        // album. Here 1001 is a tune, not a style.
        AssertPlays(1001);
        Shop.PlayAlbumBGM();
        AssertPlays(AudioDefine.bgm_album);
        Shop.ResumeBGM();
        AssertPlays(1001);

        void AssertPlays(int tune)
        {
            Assert.Equal(tune, AudioMonoCtl.I.Playing);
            // The tune is compared right after the call; the frames then let playback go on before
            // the next change.
            for (var frame = 0; frame < 5; frame++)
                RunFrame();
        }
    }

    [Fact]
    public void The_number_of_favourite_guests_is_limited()
    {
        // A guest who is no longer in the tables does not count.
        DataManagerPool.Instance.GetModel<CustomizationManager>()!.data.vipCharacterID.Add(99_999);
        Assert.All((int[])[1001, 1002, 1003], static guest => Assert.True(Shop.AddVIPCharacter(guest)));
        // Three guests are the limit, and the unknown one in the list took none of the places. The
        // refusal also shows a tip.
        Assert.False(Shop.AddVIPCharacter(1004));
        RunUntil(static () => Screens.GetUI<TipUI>() is { isInstance: true });
        Shop.RemoveVIPCharacter(1002);
        Assert.Equal([1001, 1003], LevelControl.I.FavouriteCharacters());
    }
}
