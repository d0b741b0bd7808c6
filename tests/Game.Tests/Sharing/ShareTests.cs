/*
 * Plays the game through a simulated player to check when sharing a picture is offered and what it
 * pays. The tests call Start first, because it writes the parameters file and creates the player
 * that Tap and the test bodies use. Dispose closes the player before the base class cleans up, and
 * fails the test if errors were collected on the way.
 */
using SkiaSharp;
using Zoqa.Engine;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Sharing;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Sharing;

public sealed class ShareTests : GameRun
{
    Player? player;

    public override void Dispose()
    {
        player?.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_pop_up_that_was_closed_twice_offers_sharing()
    {
        Start("""{"ZoqaShareControl": "1_0_0_1_0"}""");
        // The first two showings must hide the button and end in a close. The third shows it and
        // stays open for the taps below.
        foreach (var isOffered in (bool[])[false, false, true])
        {
            Screens.Show<NewFailRemindUI>();
            player!.RunFor(1);
            Assert.Equal(isOffered, Screens.GetUI<NewFailRemindUI>()!.Get("shareBtn").ActiveInHierarchy);
            if (!isOffered)
                Screens.Close<NewFailRemindUI>();
            player.RunFor(1);
        }
        var cards = Cards;
        Tap("shareBtn");
        using (var postcard = SKBitmap.Decode(Directory.GetFiles(Platform.PicturesFolder, "*.png").Single()))
            Assert.Equal((1680, 1140), (postcard.Width, postcard.Height));
        // Making the picture costs nothing yet; the cards go down after "ok".
        Assert.Equal(cards, Cards);

        Tap("ok");
        Assert.Null(Screens.GetUI<NewFailRemindUI>());
        Assert.True(Cards < cards);
        Assert.False(ShareControl.I.GetShowShare(nameof(NewFailRemindUI)));
    }

    [Fact]
    public void Cards_for_shared_pictures_are_limited_per_day()
    {
        Start("""{"ZoqaShareControl": "1_0_1_0_0"}""");
        for (var left = 1; left >= 0; left--)
        {
            LevelControl.I.WaitCardNum = 0;
            Tap("btnAddWaitCard");
            // The player's Tap returns null on success, so the button must work in the first pass
            // (left is 1) and be out of reach in the second (left is 0).
            Assert.Equal(left > 0, player!.Tap("AddFoodShareBtn") == null);
            player.RunFor(1);
            Tap(left > 0 ? "ok" : "reject");
            Assert.Equal(left > 0 ? ConfigMgr.Instance.settingConfig.ShareAddFoodCount : 0, LevelControl.I.WaitCardNum);
        }
    }

    [Fact]
    public void A_shared_picture_pays_even_if_free_cards_have_arrived()
    {
        Start("""{"ZoqaShareControl": "1_0_1_0_0"}""");
        LevelControl.I.WaitCardNum = 0;
        Tap("btnAddWaitCard");
        Tap("AddFoodShareBtn");
        // The free card closes the pop-up while the share is pending. The reward must still be
        // added to it.
        LevelModelChangeCtrl.I.AddWaitCardNumInGame(1, true);
        player!.RunFor(1);
        Assert.Null(Screens.GetUI<foodRemindUI>());

        Tap("ok");
        Assert.Equal(1 + ConfigMgr.Instance.settingConfig.ShareAddFoodCount, LevelControl.I.WaitCardNum);
    }

    static int Cards => BoxControl.I.boxInfos.Sum(static box => box.CardIDs.Count);

    void Start(string parameters)
    {
        File.WriteAllText(Path.Combine(Platform.UserFolder, "parameters.json"), parameters);
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.WatchSaves();
        player.RunFor(3);
    }

    void Tap(string name)
    {
        Assert.Null(player!.Tap(name));
        player.RunFor(1.5f);
    }
}
