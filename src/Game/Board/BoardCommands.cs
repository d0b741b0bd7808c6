/*
 * Lets developers change the board while a level runs. Most commands first ask Board, or a refusal
 * method that asks it, and stop if the level is closed or cards are moving. Commands with a text
 * result return null on success and otherwise the reason for refusing. Slots below
 * FirstcommitBoxIndex are trays, and the seats of the guests are converted to and from slots by
 * BoxControl. Board and Level are read anew at each use, so they follow the level that is current
 * at that moment.
 */
namespace Zoqa.Board;

/// <summary>Developer commands for the board of the current level.</summary>
static class BoardCommands
{
    /// <summary>
    /// Highest slot number that a command accepts.
    /// </summary>
    const int LastBox = 17;

    static LevelModel Level => LevelModelChangeCtrl.I.Current;

    static bool IsInLevel => MainLevelPlayUICtrl.I.IsOpen && Level.Boxes.Length > 0;

    /// <summary>The board; null while no level is open or cards are still moving.</summary>
    static GameControl? Board => IsInLevel && GameControl.I is { } board && board.CheckCanUseProp() ? board : null;

    /// <summary>The numbers of the open trays.</summary>
    static IEnumerable<int> OpenPlayBoxes => Enumerable.Range(0, Math.Min(BoxControl.FirstcommitBoxIndex, Level.Boxes.Length))
        .Where(static box => Level.Boxes[box].IsUnlock);

    /// <summary>Tells the developer why <see cref="Board"/> is null.</summary>
    static string NoBoard => ToolText.Translate(IsInLevel ? "Wait until the cards have stopped moving" : "Only in a level");

    /// <summary>
    /// Fills the open trays with cards that no order needs. Only the first tray keeps free places:
    /// with a maximum of 10 and one free place, it gets 9 cards and the others get 10. Afterwards,
    /// each open seat without a card gets one too.
    /// </summary>
    [Command(CommandGroup.Board, "Make the board nearly lost (free places)", ShowsGame = true)]
    static string? NearlyLose(int free = 1)
    {
        if (Board is not { } board)
            return NoBoard;
        var most = Settings.putMaxNum;
        // A negative number counts as 0, and a number above the maximum leaves the first tray
        // empty.
        free = Math.Clamp(free, 0, most);
        Level.DealsFirst = false;
        GuideControl.I.ForceComGuide_GM();
        int[] useless = [.. Tables.dicFormulation.Keys.Where(static card => !Level.IsNeeded(card))];
        List<int> open = [.. OpenPlayBoxes];
        for (var i = 0; i < open.Count; i++)
        {
            var cards = Level.Boxes[open[i]].CardIDs;
            cards.Clear();
            // The index moves on with each card and each tray, so neighbouring cards in a tray
            // differ if there are at least two useless ingredients.
            for (var k = most - (i == 0 ? free : 0); k > 0; k--)
                cards.Add(useless[(i + k) % useless.Length]);
            // Adding no cards shows the new pile and saves it.
            board.AddCard_GM(open[i], 0, count: 0);
        }
        // An empty seat still allows a move, because the player can ask its guest for another order. So each guest gets a card.
        foreach (var (seat, order) in Level.Orders.Index())
            if (Level.Boxes[BoxControl.BoxOfOrder(seat)] is { IsUnlock: true, TopCard: 0 })
                board.AddCard_GM(BoxControl.BoxOfOrder(seat), order.IsAny ? useless[^1] : order.Recipe.First(order.Needs), 1);
        return null;
    }

    [Command(CommandGroup.Board, "Finish an order (seat from 0)", ShowsGame = true)]
    static string? ComOneOrder(int seat = 0)
    {
        if (Board is not { } board)
            return NoBoard;
        // ElementAtOrDefault gives null for a seat number outside the list, so the slot is looked
        // up only for a seat that exists.
        if (Level.Orders.ElementAtOrDefault(seat) == null || !Level.Boxes[BoxControl.BoxOfOrder(seat)].IsUnlock)
            return ToolText.Translate("Nobody sits at seat {0}", seat);
        board.ComOneOrder_GM(seat);
        return null;
    }

    [Command(CommandGroup.Board, "Raise the grade", ShowsGame = true)]
    static string? RaiseGrade(int grades = 1)
    {
        if (RefusalOfGrades() is { } refusal)
            return refusal;
        // Each pass counts as one grade, and the loop ends early when the level is ending. The
        // board is fetched once, so moving cards can't make it null between passes. Half of the
        // largest int leaves room to add it to experience that is already there.
        for (var board = Board!; grades > 0 && !Level.IsEnding; grades--)
            board.AddExperience_GM(int.MaxValue / 2);
        return null;
    }

    [Command(CommandGroup.Board, "Experience", ShowsGame = true)]
    static string? AddExp(int experience = 1)
    {
        if (RefusalOfGrades() is { } refusal)
            return refusal;
        if (experience < 1)
            return ToolText.Translate("'{0}' makes no sense here", experience);
        Board!.AddExperience_GM(Math.Min(experience, int.MaxValue / 2));
        return null;
    }

    [Command(CommandGroup.Board, "Cards to deal")]
    static void AddWaitCards(int count = 100) => LevelModelChangeCtrl.I.AddWaitCardNumInGame(count, false);

    [Command(CommandGroup.Board, "Add cards to a slot (slot or -1, ingredient, count)", ShowsGame = true)]
    static string? AddCards(int box = -1, int ingredient = 1001, int count = 9)
    {
        // Without a slot number, takes the first open tray with enough room: with a maximum of 10,
        // 9 new cards fit on 1 present card but not on 2. If no tray fits, the result is -1, which
        // RefusalOf rejects.
        box = Choose(box, present => present + count <= Settings.putMaxNum);
        if (RefusalOf(box) is { } refusal)
            return refusal;
        if (!Tables.dicFormulation.ContainsKey(ingredient))
            return ToolText.Translate("There is no ingredient {0}", ingredient);
        var present = Level.Boxes[box].CardIDs.Count;
        var top = Level.Boxes[box].TopCard;
        var isSeat = BoxControl.IsCommitBox(box);
        // A seat holds one kind of card. If it has cards, the new ones must match the top card,
        // and if it is empty, the order must need them. Trays take any ingredient.
        if (isSeat && (top != 0 ? top != ingredient : !Level.Orders[BoxControl.OrderOfBox(box)].Needs(ingredient)))
            return ToolText.Translate("Slot {0} does not take {1}", box, ingredient);
        // A seat is kept at least one card short of a full group: with a group size of 10, a seat
        // with 4 cards takes at most 5 more.
        var most = isSeat ? BoardRules.GroupSize - 1 : Settings.putMaxNum;
        // Subtracting from the limit can't overflow, even for a huge count, as adding the count
        // could.
        if (count > most - present)
            return ToolText.Translate("Slot {0} takes at most {1} cards, and has {2}", box, most, present);
        // A negative count becomes 0 and adds no cards.
        Board!.AddCard_GM(box, ingredient, Math.Max(0, count));
        return null;
    }

    [Command(CommandGroup.Board, "Empty a slot (slot or -1)", ShowsGame = true)]
    static string? ClearBox(int box = -1)
    {
        // Without a slot number, empties the first open tray that has cards.
        box = Choose(box, static present => present > 0);
        if (RefusalOf(box) is { } refusal)
            return refusal;
        Board!.RemoveAllCards_GM(box);
        return null;
    }

    [Command(CommandGroup.Board, "Set the next guest")]
    static string? SetNextGuest(int guest = 1001)
    {
        if (!Tables.dicCharacterImg.ContainsKey(guest))
            return ToolText.Translate("There is no guest {0}", guest);
        // Only stores the number, so this works without an open board.
        LevelModelChangeCtrl.I.nextCharacterID_GM = guest;
        return null;
    }

    [Command(CommandGroup.Board, "Set an order (seat, guest, ingredients or their number)", ShowsGame = true)]
    static string? SetOrder(int seat = 0, int guest = 1001, string ingredients = "1001/1002", string picture = "strawberry-cloud")
    {
        if (Board == null || Level != LevelControl.I.Main)
            return NoBoard;
        if (seat < 0 || seat >= Level.Orders.Count)
            return ToolText.Translate("There are seats from 0 to {0}", Level.Orders.Count - 1);
        if (!Tables.dicCharacterImg.ContainsKey(guest))
            return ToolText.Translate("There is no guest {0}", guest);
        var numbers = ingredients.ToInts('/');
        // Numbers that are no ingredients are dropped. "1001/1002" orders these two, while a
        // single "3" matches no ingredient and orders any 3. "5/6" and "0" are refused, because
        // they give neither an ingredient nor one positive number.
        int[] cards = [.. numbers.Where(Tables.dicFormulation.ContainsKey)];
        if (cards.Length == 0 && (numbers.Length != 1 || numbers[0] < 1))
            return ToolText.Translate("'{0}' makes no sense here", ingredients);
        LevelControl.I.RandomOrderInfo_GM(seat, guest, picture, cards.Length == 0 ? numbers[0] : 0, cards);
        // The cards on the seat belong to the old order, so they go before the board and the
        // screen are drawn again from the changed level.
        Level.Boxes[BoxControl.BoxOfOrder(seat)].CardIDs.Clear();
        GameControl.I!.Build(Level);
        ILevelScreen.Current.ShowLevel(Level);
        return null;
    }

    [Command(CommandGroup.Board, "Offer to clear cards", ShowsGame = true)]
    static string? OpenClearPopUp()
    {
        if (Board == null)
            return NoBoard;
        ILevelScreen.Current.ShowClearRemind();
        return null;
    }

    [Command(CommandGroup.Board, "Show that the board is lost", ShowsGame = true)]
    static string? OpenFailPopUp()
    {
        if (Board == null)
            return NoBoard;
        ILevelScreen.Current.ShowFailRemind();
        return null;
    }

    /// <summary>
    /// Without a slot number (-1), chooses the first open slot whose number of cards is suitable; -1 if there is none.
    /// </summary>
    static int Choose(int box, Func<int, bool> isSuitable) =>
        box == -1 ? OpenPlayBoxes.FirstOrDefault(open => isSuitable(Level.Boxes[open].CardIDs.Count), -1) : box;

    /// <summary>
    /// The order of the checks matters: the slot is read only when a board exists and the number is
    /// in range. A -1 from Choose therefore ends in the message about the valid range.
    /// </summary>
    static string? RefusalOf(int box) => Board == null ? NoBoard
        : box is < 0 or > LastBox ? ToolText.Translate("There are slots from 0 to {0}", LastBox)
        : Level.Boxes[box].IsUnlock ? null : ToolText.Translate("Slot {0} is locked", box);

    /// <summary>
    /// Gives the reason why grades can't rise now, or null if they can. The main level and event
    /// levels keep their progress in different places, so each has its own test.
    /// </summary>
    static string? RefusalOfGrades()
    {
        if (Board == null)
            return NoBoard;
        if (!GuideControl.I.GuideIsOver)
            return ToolText.Translate("Finish the tutorial first");
        var isInCity = Level == LevelControl.I.Main;
        if (isInCity && LevelControl.I.isReplayLevel)
            return ToolText.Translate("A city that is visited again has no grades");
        // A level that is neither the main one nor a graded event never counts as complete, so it
        // is not refused here.
        var isComplete = isInCity ? LevelControl.I.IsPassAllLevel : Level is GradedEventLevel { IsComplete: true };
        return isComplete ? ToolText.Translate("There is no higher grade") : null;
    }
}
