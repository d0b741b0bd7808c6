using Zoqa.Engine;

namespace Zoqa.Ads;

/// <summary>Commands for developers that control short breaks, adverts and test groups.</summary>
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

    [Command(CommandGroup.Start, "Adverts: a break, if the clock has one", ShowsGame = true)]
    static string? ShowTimedBreak() => WithAdverts(static () => AdsManager.ShowTimerInterst(nameof(ShowTimedBreak)));

    [Command(CommandGroup.Start, "Adverts: a video to look on", ShowsGame = true)]
    static string? ShowDrawVideo() => WithAdverts(AdsManager.ShowDrawVideo);

    [Command(CommandGroup.Start, "Adverts: a banner (top, bottom or none)", ShowsGame = true)]
    static string? ShowBanner(string place = "top") => WithAdverts(() =>
    {
        if (Enum.TryParse<BannerPos>(place, true, out var edge))
            AdsManager.ShowBanner(edge);
        else
            AdsManager.HideBanner();
    });

    [Command(CommandGroup.Start, "Adverts: a picture in a place of this name", ShowsGame = true)]
    static string? ShowPictureAdvert(string place = "panel") => WithAdverts(() =>
    {
        if (GameObject.Find(place)?.Transform is RectTransform found)
            AdsManager.ShowInformationFlow(found);
    });

    /// <summary>
    /// Applies until the program ends. To make the change permanent, edit "content/data/Config/ABMapping.json".
    /// </summary>
    [Command(CommandGroup.Start, "Test groups: where players of the last version go (from, to; the same for nowhere)")]
    static string? LeadGroup(string from = "A", string to = "B")
    {
        if (!TryParse(from, out var old) || !TryParse(to, out var next))
            return ToolText.Translate("There is no group {0}", $"{from}, {to}");
        ABTestRunTime.mappingData = old == next ? ABTestRunTime.mappingData.Without(old) : ABTestRunTime.mappingData.With(old, next);
        var text = Json.ToJson(ABTestRunTime.mappingData);
        SDKToolManager.CopyMsgToClipboard(text);
        CLog.Log($"ABMapping.json: {text}");
        return null;

        static bool TryParse(string name, out ChannelID group) => Enum.TryParse(name, true, out group) && Enum.IsDefined(group);
    }

    static string? WithAdverts(Action show)
    {
        if (AdsManager.GetBannerSizeScale(BannerPos.Top) == 0)
            return ToolText.Translate("Only with the parameter 'adverts'");
        show();
        return null;
    }
}
