using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Flow;

/// <summary>A notice for players in China that scrolls along an edge of the screen, at most once in a run of the program.</summary>
public sealed class AntiAddiction : Component
{
    const float ScrollTime = 20;

    /// <summary>How much of the strip there is to see at the lower edge.</summary>
    const float StripHeight = 50;

    /// <summary>On such a device the notice has a page of its own.</summary>
    const int PageVersion = 2;

    static bool isShown, isClosed;

    public Text AntiAddictionTxt { get; set; } = null!;

    RectTransform Strip => GameObject.RectTransform;

    /// <summary>Lays the strip along an edge of the parent, as wide as a rectangle.</summary>
    public void InitAntiAddiction(Transform parent, RectTransform rect, bool atTop, float offset)
    {
        if (isShown)
            return;
        Strip.SetParent(parent, keepWorldPlace: false);
        Strip.LocalScale = Vector3.One;
        Strip.SetSize(Axis.Horizontal, rect.Size.X + (AppSetting.IsBangs && !AppSetting.IsPortrait ? 2 * AppSetting.BangsPixel : 0));
        Strip.AnchoredPosition = new(0, atTop ? offset : -(rect.Size.Y - StripHeight + offset));
    }

    /// <param name="colorHtml">White unless it says something else.</param>
    /// <param name="text">In place of the usual notice.</param>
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

    /// <summary>Ends it for good.</summary>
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

    /// <summary>From right to left through the whole strip, again and again. The text has its width one frame later.</summary>
    IEnumerator Scroll()
    {
        yield return null;
        var line = AntiAddictionTxt.RectTransform;
        line.AnchoredPosition = new(Strip.Size.X, 0);
        line.AnchoredMoveXTo(-AntiAddictionTxt.PreferredWidth, ScrollTime).Eased(Ease.Linear).Unscaled().Looped();
    }
}
