using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Functions that many screens share.</summary>
public static class UIUtils
{
    /// <summary>
    /// Strength of the overshoot when a pop-up appears. With a higher one, a pop-up as wide as the screen would grow beyond its
    /// edges.
    /// </summary>
    const float Overshoot = 1;

    /// <summary>Animates an object that appears or disappears. Ignores the time scale.</summary>
    public static IEnumerator ObjectAnim(GameObject? target, EUIAnim anim, float time)
    {
        if (!target.Exists())
            yield break;
        var tween = anim switch
        {
            EUIAnim.FadeIn => FadeIn(target.GetOrAddComponent<CanvasGroup>(), time),
            EUIAnim.FadeOut => Fade(target.GetOrAddComponent<CanvasGroup>(), 0, time),
            EUIAnim.ScaleIn => ScaleIn(target.Transform, time),
            EUIAnim.ScaleOut => ScaleOut(target, time),
            _ => default,
        };
        if (tween.IsRunning)
            yield return tween;
    }

    /// <summary>
    /// Returns the canvas that determines the sorting order of an object; null if the object is not on a canvas.
    /// </summary>
    public static Canvas? SortingCanvas(GameObject target)
    {
        var canvas = target.GetComponentInParent<Canvas>();
        while (canvas is { IsRoot: false, OverrideSorting: false })
            canvas = canvas.Transform.Parent!.GameObject.GetComponentInParent<Canvas>();
        return canvas;
    }

    /// <summary>
    /// Shows one element of the data in each item, and hides the remaining items. If there are too few items, calls <paramref
    /// name="onCreate"/> for each element that is left.
    /// </summary>
    public static void RefreshList<T, T1>(
        IReadOnlyList<T> items, IReadOnlyList<T1> datas, Action<T, T1>? onRefresh, Action<T1>? onCreate) where T : UIObject
    {
        var count = items.Count;
        for (var i = 0; i < count; i++)
        {
            if (i < datas.Count)
                onRefresh?.Invoke(items[i], datas[i]);
            items[i].gameObject.SetActive(i < datas.Count);
        }
        for (var i = count; i < datas.Count; i++)
            onCreate?.Invoke(datas[i]);
    }

    static Tween FadeIn(CanvasGroup group, float time)
    {
        group.Alpha = 0;
        return Fade(group, 1, time);
    }

    static Tween ScaleIn(Transform target, float time)
    {
        var size = target.LocalScale == Vector3.Zero ? Vector3.One : target.LocalScale;
        target.LocalScale = Vector3.Zero;
        return Scale(target, size, time).Eased(Ease.OutBack, Overshoot);
    }

    static Tween ScaleOut(GameObject target, float time)
    {
        target.GetComponentInChildren<Dim>()?.FadeOut(time);
        return Scale(target.Transform, Vector3.Zero, time).Eased(Ease.InBack, Overshoot);
    }

    /// <summary>Fades from the current transparency. Stops a fade that is still running.</summary>
    static Tween Fade(CanvasGroup group, float alpha, float time)
    {
        Tween.KillAll(group);
        return Tween.To(group, static group => group.Alpha, static (group, alpha) => group.Alpha = alpha, alpha, time).Unscaled();
    }

    static Tween Scale(Transform target, Vector3 size, float time)
    {
        Tween.KillAll(target);
        return target.ScaleTo(size, time).Unscaled();
    }
}
