namespace Zoqa.Profile;

/// <summary>What the developer panel may do to the shop.</summary>
public sealed partial class CustomizationControl
{
    /// <summary>Everything that is had for breaks.</summary>
    public void UnlockAllVideo_GM()
    {
        if (!IsOpenModel)
            return;
        foreach (var look in Tables.dicPersonalize.Values.Where(static look => look.unlockType == (int)UnlockType.VideoUnlock))
            while (!IsUnlocked(look))
                RecordVideoShow(look);
        foreach (var type in Enum.GetValues<CustomizationType>())
            MsgDispatcher.SendMessage(MessageOf(type));
    }
}
