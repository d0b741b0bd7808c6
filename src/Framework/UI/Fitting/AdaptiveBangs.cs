using Zoqa.Engine;

namespace GameFrame;

/// <summary>Keeps a panel clear of the cut-out that long screens have at their end.</summary>
public sealed class AdaptiveBangs : Component
{
    const int CutOut = 85;

    /// <summary>Off, the cut-out is only measured.</summary>
    public bool IsNeedAdaptiveBangs { get; set; }

    /// <summary>Keeps the same distance from the other end.</summary>
    public bool IsDoubleEnded { get; set; }

    /// <summary>The long side of the screen to the short one.</summary>
    public static float GetScreenRatio() =>
        AppSetting.IsPortrait ? (float)Screen.Height / Screen.Width : (float)Screen.Width / Screen.Height;

    public static int GetBangsHeight() => GetScreenRatio() > 2 ? CutOut : 0;

    public void AdaptBangs(GameObject panel)
    {
        var height = GetBangsHeight();
        (AppSetting.BangsPixel, AppSetting.IsBangs) = (height, height != 0);
        if (!IsNeedAdaptiveBangs)
            return;
        var rect = panel.RectTransform;
        var inset = AppSetting.IsPortrait ? new System.Numerics.Vector2(0, height) : new(height, 0);
        if (AppSetting.IsPortrait || IsDoubleEnded)
            rect.OffsetMax -= inset;
        if (!AppSetting.IsPortrait || IsDoubleEnded)
            rect.OffsetMin += inset;
    }

    protected override void Start() => AdaptBangs(GameObject);
}
