namespace Zoqa.Festivals;

/// <summary>A conversation during a festival or at a fair.</summary>
/// <param name="Lines">At least one, in the order in which they are shown.</param>
/// <param name="MinHeight">The height of the text area for a short line.</param>
/// <param name="OnRead">Called once when the conversation is over, even if the player has skipped it.</param>
public sealed record Story(IReadOnlyList<ChatConfig> Lines, float MinHeight, Action OnRead)
{
    /// <summary>
    /// Shows a conversation, and ends the previous one if it is still open. If there are no lines, it is over immediately.
    /// </summary>
    public static void Show(IReadOnlyList<ChatConfig> lines, float minHeight, Action onRead)
    {
        if (lines.Count == 0)
        {
            onRead();
            return;
        }
        Screens.Close<CityEventChatUI>();
        Screens.Show<CityEventChatUI>(new Story([.. lines.OrderBy(static line => line.chatSort)], minHeight, onRead));
    }
}
