using Zoqa.Engine;

namespace GameFrame;

/// <summary>Keeps a panel clear of the cut-out that long screens have at one end.</summary>
public sealed class AdaptiveBangs : Component
{
    const int CutOutPixels = 85;

    /// <summary>Whether to move the panel. If not, the cut-out is only measured.</summary>
    public bool IsNeedAdaptiveBangs { get; set; }

    /// <summary>Whether to keep the same distance from the other end.</summary>
    public bool IsDoubleEnded { get; set; }

    /// <summary>Ratio between the long and the short side of the screen.</summary>
    public static float GetScreenRatio() =>
        AppSetting.IsPortrait ? (float)Screen.Height / Screen.Width : (float)Screen.Width / Screen.Height;

    /// <summary>Size of the cut-out in pixels; 0 if there is none.</summary>
    public static int GetBangsHeight() => GetScreenRatio() > 2 ? CutOutPixels : 0;

    public void AdaptBangs(GameObject panel)
    {
        var height = GetBangsHeight();
        AppSetting.BangsPixel = height;
        AppSetting.IsBangs = height != 0;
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
