using Zoqa.Engine;

namespace Zoqa.Flow;

/// <summary>Tells the player on his map that there is a newer program, and leads to the page that has it.</summary>
sealed class ProgramNews
{
    const string Told = "told-of-program";

    bool isTold;

    /// <summary>Once a day; what has to be is told whenever the game begins. It never takes the place of another question: the next visit tells.</summary>
    public void Tell()
    {
        if (isTold || PatchManager.Latest is not { AppDownloadURL: { Length: > 0 } page } latest || ConfirmTips.IsAsking || !IsNewer(latest.AppVersion)
            || (!latest.IsForcedUpdate && PerDay.IsToday(Prefs.Get(Told).ToInt())))
            return;
        isTold = true;
        Prefs.Set(Told, $"{TimeUtil.Today}");
        ConfirmTips.ShowConfirm(Lang.Text("ProgramNews_text"), () => SDKToolManager.OpenUrl(page), "ProgramNews_get", "ProgramNews_later");
    }

    static bool IsNewer(string? version) => Version.TryParse(version, out var latest) && Version.TryParse(AppInfoManager.GetVersionName(), out var own) && latest > own;
}
