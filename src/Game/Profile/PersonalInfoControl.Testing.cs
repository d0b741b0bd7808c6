namespace Zoqa.Profile;

/// <summary>What the developer panel may do to the card.</summary>
public sealed partial class PersonalInfoControl
{
    public static void UnlockAllTitle_GM() => BringToStock(CardChoice.Title.All());

    public static void UnlockAllFrame_GM() => BringToStock(CardChoice.Frame.All());
}
