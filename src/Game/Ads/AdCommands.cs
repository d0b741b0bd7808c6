/*
 * Changes the values that breaks and test groups read, or asks AdsManager to show something at
 * once. Commands that depend on adverts pass their action to WithAdverts, which either runs it or
 * returns the reason for refusing. A null result means only that nothing was refused.
 */
using Zoqa.Engine;

namespace Zoqa.Ads;

/// <summary>Developer commands that control short breaks, adverts and test groups.</summary>
static class AdCommands
{
    [Command(CommandGroup.Start, "Breaks: make all rewards free (1 on, 0 off)")]
    static void MakeBreaksFree(int on = 1)
    {
        AdControl.I.isChangeAllVideoBtn = on == 1;
        // Setting the flag raises no event, so without this message active UIVideoBtn buttons
        // would keep the old price until something else refreshes them.
        MsgDispatcher.SendMessage(GlobalEventType.RefreshChangeAllVideoBtn);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow);
        foreach (var prop in PropControl.I.All)
            MsgDispatcher.SendMessage(GlobalEventType.Item_ItemChange, prop.Item);
    }

    [Command(CommandGroup.Start, "Breaks: skip them (1 on, 0 off)")]
    static void JumpVideo(int on = 1) => GlobalData.JumpVideo = on == 1;

    [Command(CommandGroup.Start, "Breaks: show one without a reward, as between two levels", ShowsGame = true)]
    static void ShowInterlude() => AdsManager.ShowInterstNew(nameof(ShowInterlude));

    [Command(CommandGroup.Start, "Adverts: show a timed break, if one is due", ShowsGame = true)]
    static string? ShowTimedBreak() => WithAdverts(static () => AdsManager.ShowTimerInterst(nameof(ShowTimedBreak)));

    [Command(CommandGroup.Start, "Adverts: show a draw video", ShowsGame = true)]
    static string? ShowDrawVideo() => WithAdverts(AdsManager.ShowDrawVideo);

    [Command(CommandGroup.Start, "Adverts: show a banner (top, bottom or none)", ShowsGame = true)]
    static string? ShowBanner(string place = "top") => WithAdverts(() =>
    {
        // Upper and lower case are equal here. Text that does not parse hides the banner, so a
        // typo does too.
        if (Enum.TryParse<BannerPos>(place, true, out var edge))
            AdsManager.ShowBanner(edge);
        else
            AdsManager.HideBanner();
    });

    [Command(CommandGroup.Start, "Adverts: show a picture in an object (name)", ShowsGame = true)]
    static string? ShowPictureAdvert(string place = "panel") => WithAdverts(() =>
    {
        // Shows nothing if no object has this name or its transform is not a RectTransform.
        if (GameObject.Find(place)?.Transform is RectTransform found)
            AdsManager.ShowInformationFlow(found);
    });

    /// <summary>
    /// Applies until the program ends. To make the change permanent, edit "content/data/Config/ABMapping.json".
    /// </summary>
    [Command(CommandGroup.Start, "Test groups: move players of the last version (from, to; equal to undo)")]
    static string? LeadGroup(string from = "A", string to = "B")
    {
        if (!TryParse(from, out var old) || !TryParse(to, out var next))
            return ToolText.Translate("There is no group {0}", $"{from}, {to}");
        // "A, B" replaces the rule for A, while "A, A" removes it. "None, B" replaces all group
        // rules, because With keeps no mix of the two kinds.
        ABTestRunTime.mappingData = old == next ? ABTestRunTime.mappingData.Without(old) : ABTestRunTime.mappingData.With(old, next);
        var text = Json.ToJson(ABTestRunTime.mappingData);
        SDKToolManager.CopyMsgToClipboard(text);
        CLog.Log($"ABMapping.json: {text}");
        return null;

        // TryParse also accepts numbers: "0" gives A, but "99" parses without naming a group, so
        // only IsDefined rejects it.
        static bool TryParse(string name, out ChannelID group) => Enum.TryParse(name, true, out group) && Enum.IsDefined(group);
    }

    static string? WithAdverts(Action show)
    {
        // A top banner scale of 0 counts as running without adverts; the action is then not
        // called.
        if (AdsManager.GetBannerSizeScale(BannerPos.Top) == 0)
            return ToolText.Translate("Only with the parameter 'adverts'");
        show();
        return null;
    }
}
