namespace Zoqa.Festivals;

/// <summary>A conversation of a festival.</summary>
/// <param name="Lines">In their order; at least one.</param>
/// <param name="MinHeight">Room for the words of a short line.</param>
/// <param name="OnRead">Called once when it is over, however it ended.</param>
public sealed record Story(IReadOnlyList<ChatConfig> Lines, float MinHeight, Action OnRead)
{
    /// <summary>Plays a conversation, line by line. Another one that is still told ends first. Without lines it is over at once.</summary>
    public static void Tell(IReadOnlyList<ChatConfig> lines, float minHeight, Action onRead)
    {
        if (lines.Count == 0)
        {
            onRead();
            return;
        }
        var screens = GameFrameEntry.GetModule<UIModule>();
        screens.Close<CityEventChatUI>();
        screens.Show<CityEventChatUI>(new Story([.. lines.OrderBy(static line => line.chatSort)], minHeight, onRead));
    }
}
