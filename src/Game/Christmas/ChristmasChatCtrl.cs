namespace Zoqa.Christmas;

/// <summary>The story of the village: short conversations before and after some levels. Each is told once per festival.</summary>
public sealed class ChristmasChatCtrl(ChristmasActControl festival)
{
    /// <summary>Whether the player has heard the whole story. If so, there is a chair for them by the fire.</summary>
    public bool IsOver => Data.waitComEndLevelChat > Levels(isEnd: true).DefaultIfEmpty(int.MaxValue).Max();

    ChristmasActData Data => festival.Data;

    /// <summary>Called when the player comes to the village square. Tells the next conversation, if one is due.</summary>
    public void CheckStartChat()
    {
        if (!festival.IsActive)
            return;
        var level = Data.curLevelIndex;
        var untold = Levels(isEnd: true).Where(passed => passed >= Data.waitComEndLevelChat && passed < level);
        if (untold.Order().Cast<int?>().FirstOrDefault() is { } passed)
            ShowChat(passed, isEnd: true, () => Data.waitComEndLevelChat = passed + 1);
        else if (level >= Data.waitComStartLevelChat && Levels(isEnd: false).Contains(level))
            ShowChat(level, isEnd: false, () => Data.waitComStartLevelChat = level + 1);
    }

    void ShowChat(int level, bool isEnd, Action mark) =>
        Story.Show([.. Lines(isEnd).Where(line => line.paramInt1 == level)], (float)Settings.cityEventChatRectH, () =>
        {
            mark();
            festival.Save();
        });

    static IEnumerable<int> Levels(bool isEnd) => Lines(isEnd).Select(static line => line.paramInt1);

    static IEnumerable<ChatConfig> Lines(bool isEnd) =>
        Tables.chatConfigDic.GetValueOrDefault(ChatBelongType.ChristmasAct, []).Where(line => line.chatType != 0 == isEnd);
}
