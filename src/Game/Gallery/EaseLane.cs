using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Draws the curve of an ease, and moves two objects with it.</summary>
public sealed class EaseLane : Component, IPointerClickHandler
{
    const int Steps = 40;
    const float Seconds = 1.6f;

    Tween run;
    float progress;

    public Ease Ease { get; set; }

    /// <summary>Object that moves across its parent from left to right.</summary>
    public RectTransform Runner { get; set; } = null!;

    public LineRenderer Curve { get; set; } = null!;

    /// <summary>Object that moves along the curve.</summary>
    public Transform Dot { get; set; } = null!;

    /// <summary>Starts all lanes at the same time.</summary>
    public Button Race { get; set; } = null!;

    float Progress
    {
        get => progress;
        set
        {
            progress = value;
            Dot.LocalPosition = new(PointAt(value), 0);
            Runner.AnchorMin = Runner.AnchorMax = new(Ease.At(value), 0.5f);
        }
    }

    public void OnPointerClick(PointerEvent e) => Run();

    protected override void Awake()
    {
        for (var i = 0; i <= Steps; i++)
            Curve.Add(PointAt((float)i / Steps));
        Race.Clicked += Run;
    }

    protected override void OnEnable() => Run();

    protected override void OnDisable() => run.Kill();

    void Run()
    {
        run.Kill();
        Progress = 0;
        run = Tween.To(this, static lane => lane.Progress, static (lane, v) => lane.Progress = v, 1, Seconds)
            .Eased(Ease.Linear).Delayed(0.3f);
    }

    Vector2 PointAt(float time) => Curve.GameObject.RectTransform.Rect.At(new(time, Ease.At(time)));
}
