namespace Zoqa.Profile;

/// <summary>What developers may do to the player's card.</summary>
public sealed partial class PersonalInfoControl
{
    [Command(CommandGroup.Goods, "All titles")]
    static void UnlockAllTitle_GM() => BringToStock(CardChoice.Title.All());

    [Command(CommandGroup.Goods, "All frames")]
    static void UnlockAllFrame_GM() => BringToStock(CardChoice.Frame.All());
}
