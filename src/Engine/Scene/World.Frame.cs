using Zoqa.Engine.UI;

namespace Zoqa.Engine;

// Defines what happens in a frame, and in which order.
public sealed partial class World
{
    readonly CallList starts = new(static c => { if (!c.Started) { c.Started = true; c.Start(); } });
    readonly CallList fixedUpdates = new(static c => c.FixedUpdate());
    readonly CallList updates = new(static c => c.Update());
    readonly CallList animations = new(static c => { if (!c.GameObject.AnimationsPaused) c.Animate(); });
    readonly CallList lateUpdates = new(static c => c.LateUpdate());

    /// <summary>Runs a frame up to the point at which it can be drawn. Call <see cref="EndFrame"/> after drawing it.</summary>
    public void Step(double elapsed)
    {
        Input.BeginFrame();
        EventSystem.Update();
        Time.Advance(elapsed);
        MainThread.RunWaiting();
        while (Time.TakeFixedStep())
            Run(fixedUpdates);
        Run(updates);
        Tweens.RunFrame();
        Run(animations);
        Routines.RunFrame();
        Run(lateUpdates);
        Canvas.FitAll(this);
        Layout.Run();
        Voices.RunFrame();
    }

    public void EndFrame()
    {
        Routines.RunEndOfFrame();
        RemoveDestroyed();
    }

    internal void Register(Component component)
    {
        if (!component.Started)
        {
            if (component.Callbacks.Start)
                starts.Add(component);
            else
                component.Started = true;
        }
        if (component.Callbacks.FixedUpdate)
            fixedUpdates.Add(component);
        if (component.Callbacks.Update)
            updates.Add(component);
        if (component.Callbacks.Animate)
            animations.Add(component);
        if (component.Callbacks.LateUpdate)
            lateUpdates.Add(component);
    }

    /// <summary>Calls a life-cycle method on all components that override it. New components are started first.</summary>
    void Run(CallList calls)
    {
        while (starts.Count > 0)
        {
            starts.Run();
            starts.RemoveStarted();
        }
        calls.Run();
    }
}
