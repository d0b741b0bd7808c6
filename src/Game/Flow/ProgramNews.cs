using Zoqa.Engine;
using Zoqa.MainMenu;

namespace Zoqa.Flow;

/// <summary>Tells the player on his map that there is a newer program, and leads to the page that has it.</summary>
public sealed class ProgramNews : ControlBase<ProgramNews>
{
    const string Told = "told-of-program";

    bool isTold;

    public override void Updata(float elapsed, float realElapsed)
    {
        if (isTold || PatchManager.Latest is not { AppDownloadURL: not "" } latest || WXStartUI.instance != null || !StartUICtrl.I.CheckComPop || ConfirmTips.IsAsking)
            return;
        isTold = true;
        if (!IsNewer(latest.AppVersion) || (!latest.IsForcedUpdate && PerDay.IsToday(Prefs.Get(Told).ToInt())))
            return;
        Prefs.Set(Told, $"{TimeUtil.Today}");
        ConfirmTips.ShowConfirm(Lang.Text("ProgramNews_text"), () => SDKToolManager.OpenUrl(latest.AppDownloadURL), "ProgramNews_get", "ProgramNews_later");
    }

    static bool IsNewer(string version) => Version.TryParse(version, out var latest) && Version.TryParse(AppInfoManager.GetVersionName(), out var own) && latest > own;
}
