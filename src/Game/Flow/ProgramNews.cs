using Zoqa.Engine;

namespace Zoqa.Flow;

/// <summary>Tells the player on the start screen about a newer version of the program, and opens its download page.</summary>
sealed class ProgramNews
{
    const string Told = "told-of-program";

    bool isTold;

    /// <summary>
    /// Tells the player if there is a newer version: once a day, or at every start if the server asks for it. If another question
    /// is open, waits for the next visit to the start screen.
    /// </summary>
    public void OfferUpdate()
    {
        if (isTold || ConfirmTips.IsAsking)
            return;
        if (PatchManager.Latest is not { AppDownloadURL: { Length: > 0 } page } latest || !IsNewer(latest.AppVersion))
            return;
        if (!latest.IsForcedUpdate && PerDay.IsToday(Prefs.Get(Told).ToInt()))
            return;
        isTold = true;
        Prefs.Set(Told, $"{TimeUtil.Today}");
        ConfirmTips.ShowConfirm(Lang.Text("ProgramNews_text"), () => SDKToolManager.OpenUrl(page), "ProgramNews_get", "ProgramNews_later");
    }

    static bool IsNewer(string? version) =>
        Version.TryParse(version, out var latest) && Version.TryParse(AppInfoManager.GetVersionName(), out var own) && latest > own;
}
