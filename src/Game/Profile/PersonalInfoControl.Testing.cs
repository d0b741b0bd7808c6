/*
 * Adds developer commands that give the player listed titles or frames; AddMissing skips ids
 * without an item or already in stock.
 */
namespace Zoqa.Profile;

// Developer commands for the player's card.
public sealed partial class PersonalInfoControl
{
    [Command(CommandGroup.Goods, "All titles")]
    static void UnlockAllTitle_GM() => AddMissing(CardChoice.Title.All());

    [Command(CommandGroup.Goods, "All frames")]
    static void UnlockAllFrame_GM() => AddMissing(CardChoice.Frame.All());
}
