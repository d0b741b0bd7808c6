/*
 * Gives a developer every style that is earned with short breaks, by counting breaks until each
 * one unlocks, then sends the refresh message of each kind, because RecordVideoShow sends none.
 */
namespace Zoqa.Profile;

// Developer commands for the style of the shop.
public sealed partial class CustomizationControl
{
    [Command(CommandGroup.Goods, "All looks of the shop that are had for breaks")]
    static void UnlockAllVideo_GM()
    {
        if (!IsOpenModel)
            return;
        // With unlockParam 3 and no breaks counted, the third pass unlocks the style and ends the
        // inner loop.
        foreach (var look in Tables.dicPersonalize.Values.Where(static look => look.unlockType == (int)UnlockType.VideoUnlock))
            while (!I.IsUnlocked(look))
                I.RecordVideoShow(look);
        foreach (var type in Enum.GetValues<CustomizationType>())
            MsgDispatcher.SendMessage(MessageOf(type));
    }
}
