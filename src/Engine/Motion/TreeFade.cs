using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Motion;

/// <summary>Fades all sprites, texts and graphics of an object and its children to the same opacity, each from its own.</summary>
sealed class TreeFade(GameObject root, float alpha)
{
    readonly List<(ITinted Tinted, float Alpha)> parts = [];

    /// <summary>Notes the current opacities. Returns 0, the progress from which the tween starts.</summary>
    public float Begin()
    {
        foreach (var tinted in root.GetComponentsInChildren<ITinted>())
            parts.Add((tinted, tinted.Color.A));
        return 0;
    }

    public void Show(float progress)
    {
        foreach (var (tinted, from) in parts)
            tinted.Color = tinted.Color.WithAlpha(float.Lerp(from, alpha, progress));
    }
}
