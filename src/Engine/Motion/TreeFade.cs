using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Motion;

/// <summary>Brings everything tinted in a tree from its own alpha to a common one.</summary>
sealed class TreeFade(GameObject root, float alpha)
{
    readonly List<(ITinted Tinted, float Alpha)> parts = [];

    public float Begin()
    {
        foreach (var tinted in root.GetComponentsInChildren<ITinted>())
            parts.Add((tinted, tinted.Color.A));
        return 0;
    }

    public void Show(float share)
    {
        foreach (var (tinted, from) in parts)
            tinted.Color = tinted.Color.WithAlpha(float.Lerp(from, alpha, share));
    }
}
