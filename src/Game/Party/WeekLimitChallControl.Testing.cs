/*
 * Lets a developer reach the party without waiting for the weekend or the unlock level, and fill
 * its cup without playing. Both pouring commands go through Pour, which returns null on success
 * and a message if the cup cannot take cards now.
 */
namespace Zoqa.Party;

// Developer commands for the party.
public sealed partial class WeekLimitChallControl
{
    [Command(CommandGroup.Party, "Go to the weekend's party", ShowsGame = true)]
    static void GoToParty()
    {
        var now = TimeUtil.LocalNow;
        // The remainder keeps the jump between 0 and 6 days: from Wednesday, (6 - 3 + 7) % 7 = 3
        // days lead to Saturday noon.
        if (!I.timeModule.IsInChalling)
            TimeCommands.GoTo(now.Date.AddDays((DayOfWeek.Saturday - now.DayOfWeek + 7) % 7).AddHours(12));
        I.Unlock_GM();
        LevelModel.Leave(StartOpenReason.LevelBack);
        Home.Open<WeekChallStartUI>();
    }

    [Command(CommandGroup.Party, "Open the party for this player")]
    static void UnlockParty() => I.Unlock_GM();

    [Command(CommandGroup.Party, "Pour one ingredient", ShowsGame = true)]
    static string? CommitOneFormulation_GM() => Pour(1);

    [Command(CommandGroup.Party, "Finish the drink", ShowsGame = true)]
    static string? ComOneChallLevel_GM() => Pour(int.MaxValue);

    public void Unlock_GM()
    {
        manager.Save(ref Data.isCanShowEntry, 1);
        manager.Save(ref Data.isAlreadyUnlock, 1);
    }

    static string? Pour(int most)
    {
        if (GameControl.I is not { } board || LevelModelChangeCtrl.I.Current != I.Level || !board.CheckCanOperaCards())
            return ToolText.Translate("Only at the party's cup");
        // ToList fixes the choice before the first card is put, since putting cards can change
        // what IsNeeded answers.
        foreach (var card in I.Level.Drink.formulationIDs.Where(I.Level.IsNeeded).Take(most).ToList())
            board.Put_GM(card, PartyLevel.Cup);
        return null;
    }
}
