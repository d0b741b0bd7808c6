/*
 * Draws a line effect from a marker to the touched point, then moves the marker there for the next
 * touch. Start registers the two effects that touches show by id. A timer, or disabling the
 * component, takes the marker back to where it first stood.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Connects the points that the player touches. Starts again after the last line has disappeared.</summary>
public sealed class Constellation : Component, IPointerDownHandler
{
    const int Thread = 1, Stars = 2;

    Vector3? home;
    Tween end;

    /// <summary>Marks the point where the next line begins.</summary>
    public GameObject From { get; set; } = null!;

    static EffectModule Effects => GameFrameEntry.GetModule<EffectModule>();

    public void OnPointerDown(PointerEvent e)
    {
        var from = From.Transform;
        var to = Transform.TransformPoint(new(Transform.ScreenToLocal(e.Position), 0));
        // Only the first touch stores the place, because later ones find the marker already moved;
        // null means there is nothing to go back to.
        home ??= from.LocalPosition;
        var thread = Effects.Show(Thread, parent: from, target: to);
        Effects.Get(Effects.Show(Stars))!.SetWorldPosition(to);
        from.Position = to;
        // Each touch replaces the pending return: with lines of 5 seconds, touches at 0 and 3 send
        // the marker home at 8, not at 5.
        end.Kill();
        end = Tween.Call((float)Effects.GetEffectDuration(thread), GoHome);
    }

    protected override void Start() => Effects.SetEffectData(new()
    {
        [Thread] = new() { id = Thread, type = (int)EffectType.Line, res = "Thread", duration = 5 },
        [Stars] = new() { id = Stars, type = (int)EffectType.Normal, res = "Stars", duration = 2 },
    });

    protected override void OnDisable()
    {
        Effects.CloseAll();
        end.Kill();
        GoHome();
    }

    void GoHome() => From.Transform.LocalPosition = home ?? From.Transform.LocalPosition;
}
