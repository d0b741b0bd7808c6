using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Flow;

/// <summary>
/// Legal notice for players in China. It scrolls along an edge of the screen, at most once per run of the program.
/// </summary>
public sealed class AntiAddiction : Component
{
    const float ScrollTime = 20;

    /// <summary>Visible height of the strip at the lower edge of the screen.</summary>
    const float StripHeight = 50;

    /// <summary>Result of "getAppInfoPageVersion" on devices that show the notice on a separate page.</summary>
    const int PageVersion = 2;

    static bool isShown, isClosed;

    public Text AntiAddictionTxt { get; set; } = null!;

    RectTransform Strip => GameObject.RectTransform;

    /// <summary>Places the strip at the upper or lower edge of its parent, as wide as a given rectangle.</summary>
    public void InitAntiAddiction(Transform parent, RectTransform rect, bool atTop, float offset)
    {
        if (isShown)
            return;
        Strip.SetParent(parent, keepWorldPlace: false);
        Strip.LocalScale = Vector3.One;
        Strip.SetSize(Axis.Horizontal, rect.Size.X + (AppSetting.IsBangs && !AppSetting.IsPortrait ? 2 * AppSetting.BangsPixel : 0));
        Strip.AnchoredPosition = new(0, atTop ? offset : -(rect.Size.Y - StripHeight + offset));
    }

    /// <param name="colorHtml">Colour of the text in HTML notation; white if it is empty.</param>
    /// <param name="text">Text to show instead of the usual notice.</param>
    public void ShowAntiAddiction(string? colorHtml = null, string? text = null)
    {
        if (isShown)
        {
            CLog.Log("已经显示过防沉迷提示了");
            return;
        }
        isShown = true;
        if (!LangModule.CheckIsChinaPhone())
            return;
        if (SdkBridge.Call<int>("getAppInfoPageVersion") == PageVersion)
        {
            CLog.Log("显示防沉迷失败----启用公共信息页");
            return;
        }
        AntiAddictionTxt.Color = string.IsNullOrEmpty(colorHtml) ? Color.White : ColorHelp.ToColor(colorHtml);
        AntiAddictionTxt.Value = text ?? Notice();
        GameObject.SetActive(true);
        StartRoutine(Scroll());
    }

    /// <summary>Hides the notice for the rest of the run.</summary>
    public void CloseAntiAddiction()
    {
        if (!isShown || isClosed)
            return;
        if (!this.Exists())
        {
            CLog.Warning("CloseAntiAddiction, this = null");
            return;
        }
        isClosed = true;
        GameObject.SetActive(false);
        Tween.KillAll(AntiAddictionTxt.RectTransform);
    }

    static string Notice() => GameFrameLang.Get(GameFrameLangKey.AntiAddictionTips)
        + (SdkBridge.Call<int>("getUnderAgeLimitLevelStatic") == 0 ? GameFrameLang.Get("AntiAddictionAge") : "");

    /// <summary>
    /// Moves the text from right to left in a loop. Starts one frame later, when the width of the text is known.
    /// </summary>
    IEnumerator Scroll()
    {
        yield return null;
        var line = AntiAddictionTxt.RectTransform;
        line.AnchoredPosition = new(Strip.Size.X, 0);
        line.AnchoredMoveXTo(-AntiAddictionTxt.PreferredWidth, ScrollTime).Eased(Ease.Linear).Unscaled().Looped();
    }
}
