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
}
