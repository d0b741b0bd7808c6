namespace Zoqa.Ads;

/// <summary>Lets developers have what costs a short break.</summary>
static class AdCommands
{
    [Command(CommandGroup.Start, "Breaks: all for nothing (1 on, 0 off)")]
    static void MakeBreaksFree(int on = 1)
    {
        AdControl.I.isChangeAllVideoBtn = on == 1;
        MsgDispatcher.SendMessage(GlobalEventType.RefreshChangeAllVideoBtn);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow);
        foreach (var prop in PropControl.I.All)
            MsgDispatcher.SendMessage(GlobalEventType.Item_ItemChange, prop.Item);
    }

    [Command(CommandGroup.Start, "Breaks: over at once (1 on, 0 off)")]
    static void JumpVideo(int on = 1) => GlobalData.JumpVideo = on == 1;

    [Command(CommandGroup.Start, "Breaks: one between two levels", ShowsGame = true)]
    static void ShowInterlude() => AdsManager.ShowInterstNew(nameof(ShowInterlude));

    /// <summary>Holds until the program ends. What is to stay belongs into "content/data/Config/ABMapping.json".</summary>
    [Command(CommandGroup.Start, "Test groups: where players of the last version go (from, to; the same for nowhere)")]
    static string? LeadGroup(string from = "A", string to = "B")
    {
        if (!Enum.TryParse<ChannelID>(from, true, out var old) || !Enum.TryParse<ChannelID>(to, true, out var next) || !Enum.IsDefined(old) || !Enum.IsDefined(next))
            return ToolText.Say("There is no group {0}", $"{from}, {to}");
        ABTestRunTime.mappingData = old == next ? ABTestRunTime.mappingData.Without(old) : ABTestRunTime.mappingData.With(old, next);
        var text = Json.ToJson(ABTestRunTime.mappingData);
        SDKToolManager.CopyMsgToClipboard(text);
        CLog.Log($"ABMapping.json: {text}");
        return null;
    }
}
