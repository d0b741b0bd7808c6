/*
 * Runs the game screen frame by frame and compares the cards it draws with the cards in
 * BoxControl. The model changes as soon as a move is accepted, while the drawn cards still fly, so
 * a test calls WaitForRest before AssertScreenMatchesLevel. EnterLevel opens the level and waits
 * for the first deal; the tests then tap through ClickBox, or press, move and release through
 * Input. Tests that depend on the deal seed RandomHelper before they enter.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Typography;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Board;

/// <summary>Plays on the real screen, with taps that come faster than the cards can fly.</summary>
public sealed class BoardSceneTests : GameRun
{
    const int Seat = BoxControl.FirstcommitBoxIndex;

    static GameControl Shown => GameControl.I!;

    static BoxInfo[] Boxes => BoxControl.I.boxInfos;

    void EnterLevel()
    {
        OpenLevel();
        // The first deal has begun once fewer cards wait than this setting. Without this step, a
        // board that is still empty could pass for one at rest.
        RunUntil(static () => LevelControl.I.WaitCardNum < ConfigMgr.Instance.settingConfig.addFoolTimerOver);
        WaitForRest();
    }

    void WaitForRest()
    {
        RunUntil(static () => Shown.CheckAllBoxCardWaitMove());
        RunFrames(65);
    }

    void RunFrames(int frames)
    {
        for (var frame = 0; frame < frames; frame++)
            RunFrame();
    }

    /// <summary>
    /// Compares the order of the cards in each box, then their positions and sizes. The count at
    /// the end also finds stray cards that belong to no box, such as those left over from a flight.
    /// </summary>
    static void AssertScreenMatchesLevel()
    {
        foreach (var box in Shown.Boxes)
        {
            Assert.Equal(box.boxInfo.CardIDs, box.cards.Select(static card => card.funID));
            Assert.All(box.cards, static card => Assert.Equal((card.Place, Vector3.One), (card.Transform.LocalPosition, card.Transform.LocalScale)));
        }
        var visible = Shown.GameObject.GetComponentsInChildren<Card>().Count;
        Assert.Equal(Boxes.Sum(static box => box.CardIDs.Count), visible);
    }

    /// <summary>
    /// Y grows upwards, so the top of each head must be over 100 units above the chin. A guest with
    /// missing or swapped points would send the hearts to the wrong place.
    /// </summary>
    [Fact]
    public void Hearts_rise_from_the_head_of_every_guest()
    {
        EnterLevel();

        Assert.All(ConfigMgr.Instance.dicCharacterImg.Values, static guest =>
        {
            Assert.True(CharacterInfoSO.I.TryGetLocalPos(guest.Body, CharacterInfoSO.Top, out var top));
            Assert.True(CharacterInfoSO.I.TryGetLocalPos(guest.Body, CharacterInfoSO.Chin, out var chin));
            Assert.True(top.Y > chin.Y + 100, guest.Body);
        });
        Assert.Equal(Shown.customers.At(0)!.PlaceOf(CharacterInfoSO.Top).X, Shown.customers.At(0)!.hearts.Transform.Position.X, 3);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Fast_taps_only_raise_resting_cards_and_lose_none(int seed)
    {
        // Seeded before the level opens, because the deal and the taps draw from the same random
        // numbers. A failing run can then be repeated.
        RandomHelper.Seed(seed);
        EnterLevel();
        AssertScreenMatchesLevel();
        for (var tap = 0; tap < 300; tap++)
        {
            // All of this is read before the tap, since ClickBox changes the raised tray and the
            // card counts at once.
            var (raised, touched) = (Shown.curSelectBoxIndex, RandomHelper.Random(10, 15));
            var (counts, isAtRest) = (Shown.CheckCanOperaCards(), Shown.Boxes[touched].AllCardIsWaitMove());
            var (fits, cards) = (raised >= 0 && LevelModelChangeCtrl.I.Current.CanMove(raised, touched), Boxes[touched].CardIDs.Count);
            Shown.ClickBox(touched);
            // A tap that counts raises a resting tray with cards if nothing was raised. In every
            // other case nothing is raised afterwards: the cards have moved or gone down.
            if (counts)
                Assert.Equal(raised < 0 && isAtRest && touched < Seat && cards > 0 ? touched : -1, Shown.curSelectBoxIndex);
            // The model must hold the moved cards immediately, long before they land.
            if (counts && fits && touched < Seat)
                Assert.True(Boxes[touched].CardIDs.Count > cards);
            // A deal every 40 taps, seven in all, mixes flying new cards with the moves.
            if (tap % 40 == 39)
                Shown.PutCards();
            RunFrames(6);
        }
        // Raised cards are away from their places and would fail the comparison.
        Shown.DownCurUpCard();
        WaitForRest();
        AssertScreenMatchesLevel();
        Assert.Empty(Errors);
    }

    [Fact]
    public void Deal_requested_during_a_move_waits_until_the_cards_have_landed()
    {
        RandomHelper.Seed(1);
        EnterLevel();
        var (from, to) = MoveAdvice.Best()!.Value;
        Shown.ClickBox(from);
        RunFrames(10);
        Shown.ClickBox(to);
        RunFrames(2);
        var waiting = LevelControl.I.WaitCardNum;
        Shown.PutCards();
        // The request must not deal while the moved cards fly, but it is remembered: the number of
        // waiting cards falls later without another call.
        Assert.Equal(waiting, LevelControl.I.WaitCardNum);
        RunUntil(() => LevelControl.I.WaitCardNum < waiting);

        // Now the cards of that deal are in the air. A request made during a deal is dropped and
        // not remembered, so the number stays the same even when all cards rest.
        waiting = LevelControl.I.WaitCardNum;
        Shown.PutCards();
        WaitForRest();
        Assert.Equal(waiting, LevelControl.I.WaitCardNum);
        AssertScreenMatchesLevel();
    }

    [Fact]
    public void Cards_can_be_dragged_to_another_tray()
    {
        RandomHelper.Seed(1);
        EnterLevel();
        var (from, to) = MoveAdvice.Best()!.Value;
        var cards = Boxes[to].CardIDs.Count;
        // Input expects screen positions, but the boxes know their place in the world.
        Vector2 At(int box) => Camera.Main!.WorldToScreen(Shown.Boxes[box].Transform.Position);

        Input.Press(0, At(from));
        RunFrames(2);
        // Pressing already raises the cards; the release over the other tray makes the move.
        Assert.Equal(from, Shown.curSelectBoxIndex);
        Input.Move(0, At(to));
        RunFrames(2);
        Input.Release(0, At(to));
        RunFrames(2);
        Assert.Equal((-1, true), (Shown.curSelectBoxIndex, Boxes[to].CardIDs.Count > cards));
        WaitForRest();
        AssertScreenMatchesLevel();
    }

    [Fact]
    public void Dragged_cards_return_when_the_touch_is_cancelled()
    {
        RandomHelper.Seed(1);
        EnterLevel();
        var (from, to) = MoveAdvice.Best()!.Value;
        var top = Shown.Boxes[from].cards[^1];
        // The drawing layer is noted before the touch, because the card must be back on the same
        // layer once it has returned.
        var (layer, target) = (top.icon.SortingLayer, Shown.Boxes[to].Transform.Position);

        Input.Press(0, Camera.Main!.WorldToScreen(top.Transform.Position));
        RunFrames(2);
        Input.Move(0, Camera.Main.WorldToScreen(target));
        RunFrames(60);
        // After 60 frames the card has caught up with the pointer, except for the distance at
        // which it is held.
        Assert.InRange(Vector3.Distance(target, top.Transform.Position), 0, 2 * Shown.CardUpValue);
        Input.CancelTouches();
        WaitForRest();
        Assert.Equal((-1, layer), (Shown.curSelectBoxIndex, top.icon.SortingLayer));
        Assert.Same(top, Shown.Boxes[from].cards[^1]);
        AssertScreenMatchesLevel();
    }

    /// <summary>
    /// A slot with a price of 0 says "Free". For coins, or for a video slot with another parameter,
    /// the condition label stays empty or hidden.
    /// </summary>
    [Theory]
    [InlineData(BoxUnlockState.VideoUnlock, 0, "Free")]
    [InlineData(BoxUnlockState.VideoUnlock, 3, "")]
    [InlineData(BoxUnlockState.ComOrderUnlock, 3, "Drink 3")]
    [InlineData(BoxUnlockState.MidAutumnGradeUnlock, 3, "Grade 3")]
    [InlineData(BoxUnlockState.CoinUnlock, 3, "")]
    public void Locked_slot_shows_what_opens_it(BoxUnlockState state, long param, string condition)
    {
        EnterLevel();
        Boxes[0] = new(new(), state, param, false);
        // Replacing the slot in the model does not redraw it, so its box is built again.
        Shown.Boxes[0].Build(0);
        var label = Shown.Boxes[0].condition.GetComponent<TextRenderer>()!;
        Assert.Equal(condition, label.GameObject.ActiveInHierarchy ? label.Value : "");
    }

    /// <summary>
    /// The ticks of 0.3 seconds are shorter than the seconds shown. The first two messages are 30
    /// and 29, so a number is not repeated on each tick. The loop runs a little past 30 seconds to
    /// catch the message that hides the bubble.
    /// </summary>
    [Fact]
    public void Declined_offer_stays_in_a_bubble_for_a_while()
    {
        var shown = new List<(bool, int)>();
        void Note(object[] args) => shown.Add(((bool)args[0], (int)args[1]));
        MsgDispatcher.AddEventListener(GlobalEventType.SetClearFW, Note);
        DeleteCarControl.I.StartClearUITimer();
        for (var elapsed = 0f; elapsed < 31; elapsed += 0.3f)
            DeleteCarControl.I.Updata(0.3f, 0.3f);
        MsgDispatcher.RemoveEventListener(GlobalEventType.SetClearFW, Note);

        Assert.Equal([(true, 30), (true, 29)], shown[..2]);
        Assert.Equal([(true, 0), (false, -1)], shown[^2..]);
    }

    [Fact]
    public void Clearing_lowers_raised_cards_first()
    {
        EnterLevel();
        // An ingredient that no order needs and that lies nowhere yet, so the two added cards are
        // all there is of it and are a likely choice for clearing.
        var useless = ConfigMgr.Instance.dicFormulation.Keys
            .First(static card => !LevelModelChangeCtrl.I.Current.IsNeeded(card) && !Array.Exists(Boxes, box => box.CardIDs.Contains(card)));
        Shown.AddCard_GM(10, useless, 2);
        Shown.ClickBox(10);
        DeleteCarControl.I.FindCar();
        WaitForRest();
        Assert.Equal(-1, Shown.curSelectBoxIndex);
        AssertScreenMatchesLevel();

        Shown.ClickBox(10);
        DeleteCarControl.I.RemoveRandomBoxAllCar(BoxControl.FirstcommitBoxIndex);
        WaitForRest();
        // The tray is empty by now, so this tap must not raise anything.
        Shown.ClickBox(10);
        Assert.Equal((-1, 0), (Shown.curSelectBoxIndex, Boxes[10].CardIDs.Count));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Twelve useless cards are enough for the bin. The level is hidden while they fly, and the
    /// frames after that give any forgotten animation time to show up before the comparison.
    /// </summary>
    [Fact]
    public void Leaving_a_level_removes_flying_cards()
    {
        EnterLevel();
        Shown.AddCard_GM(10, ConfigMgr.Instance.dicFormulation.Keys.First(static card => !LevelModelChangeCtrl.I.Current.IsNeeded(card)), 12);
        Shown.ClickBox(10);
        Shown.ClickGarbage();
        RunFrames(5);
        Shown.HideLevel();
        RunFrames(60);
        LevelModelChangeCtrl.I.EnterLevel();
        AssertScreenMatchesLevel();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Guest_shows_surplus_cards_and_puts_them_away(bool isLeft)
    {
        EnterLevel();
        Shown.RemoveAllCards_GM(10);
        // Three cards more than the guest needs for one ingredient, so three are left over after
        // the delivery.
        Shown.AddCard_GM(10, LevelModelChangeCtrl.I.Current.Orders[0].Recipe[0], BoardRules.GroupSize + 3);
        WaitForRest();
        Shown.ClickBox(10);
        Shown.ClickBox(Seat);
        RunUntil(static () => Boxes[Seat].CardIDs.Count == 0 && Shown.CheckAllBoxCardWaitMove());
        RunFrames(20);
        var held = Shown.customers.At(0)!.GameObject.GetComponentsInChildren<Card>();
        // The guest holds up the three surplus cards, and just the last one wears a badge with
        // their number.
        Assert.Equal(["", "", "3"], held.Select(static card => card.badge.GameObject.ActiveSelf ? card.texNum.Value : ""));

        // The cards must go away by themselves after a while, and also at once when the player
        // leaves before that.
        if (isLeft)
        {
            Shown.HideLevel();
            LevelModelChangeCtrl.I.EnterLevel();
        }
        else
            RunFrames(90);
        Assert.Empty(Shown.customers.GameObject.GetComponentsInChildren<Card>());
        AssertScreenMatchesLevel();
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The model already has the moved cards in the new tray while they fly, and this state is what
    /// the save must contain.
    /// </summary>
    [Fact]
    public void After_a_crash_flying_cards_are_at_their_destination()
    {
        RandomHelper.Seed(1);
        EnterLevel();
        var (from, to) = MoveAdvice.Best()!.Value;
        Shown.ClickBox(from);
        Shown.ClickBox(to);
        RunFrames(10);
        Assert.False(Shown.CheckAllBoxCardWaitMove());
        var cards = Boxes.Select(static box => box.CardIDs.ToArray()).ToArray();
        // Writes out the saves that are still queued, so the copy below holds everything up to
        // this moment.
        SaveQueue.Flush();
        var disk = Directory.GetFiles(Platform.UserFolder, "*", SearchOption.AllDirectories).ToDictionary(static file => file, File.ReadAllBytes);

        Close();
        // Closing can save again, which a crash would not do. Putting the copied files back makes
        // the disk look as it did in the middle of the flight.
        foreach (var (file, content) in disk)
            File.WriteAllBytes(file, content);
        EnterLevel();

        Assert.Equal(cards, Boxes.Select(static box => box.CardIDs.ToArray()));
        AssertScreenMatchesLevel();
    }
}
