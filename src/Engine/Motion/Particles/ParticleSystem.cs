using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Motion;

/// <summary>
/// Lets an effect play where its object is. It takes a place of its own between the things of the world and the
/// canvases, unless a <see cref="ParticleGraphic"/> shows it as a part of its canvas.
/// </summary>
public sealed class ParticleSystem : Renderer, ITinted
{
    ParticleEffect? effect;
    Swarm? swarm;
    Canvas? canvas;
    int seen = -1;
    Color color = Color.White;
    Vector3 lastPlace;

    public ParticleEffect? Effect
    {
        get => effect;
        set
        {
            if (!Set(ref effect, value))
                return;
            swarm = null;
            if (IsActiveAndEnabled && PlayOnEnable)
                Play();
        }
    }

    /// <summary>Multiplies all particles, also those that fly already.</summary>
    public Color Color { get => color; set => Change(ref color, value); }

    /// <summary>Begins anew whenever its object is switched on.</summary>
    public bool PlayOnEnable { get; set; } = true;

    /// <summary>Blind to the time scale: goes on while the game is paused.</summary>
    public bool Unscaled { get; set; }

    /// <summary>As long as particles fly or may still come.</summary>
    public bool IsPlaying => swarm is { IsAlive: true };

    public override Rect Bounds => swarm is { Bounds: var b } ? new(b.X * Unit, b.Y * Unit, b.Width * Unit, b.Height * Unit) : default;

    internal override bool HasOwnPlace => GetComponent<ParticleGraphic>() is not { Enabled: true };

    /// <summary>It may be put on a canvas after it began to play.</summary>
    Canvas? Canvas
    {
        get
        {
            if (seen != GameObject.World.HierarchyVersion)
                (seen, canvas) = (GameObject.World.HierarchyVersion, GameObject.GetComponentInParent<Canvas>());
            return canvas;
        }
    }

    internal override bool IsOverlay => Canvas is { IsOverlay: true };

    internal override void AddSpots(List<Rect> spots) => swarm?.AddSpots(spots, Unit);

    /// <summary>Effects count in layout units, like everything on a canvas.</summary>
    float Unit => Canvas != null ? 1 : 1 / Sprite.PixelsPerUnit;

    public void Play()
    {
        if (effect == null)
            return;
        swarm ??= new(effect, GameObject.Id);
        swarm.Restart();
        lastPlace = Transform.Position;
        Redraw();
    }

    /// <summary>Lets the last particles fly on; nothing new comes.</summary>
    public void Stop() => swarm?.End();

    protected internal override void OnEnable()
    {
        if (PlayOnEnable)
            Play();
    }

    protected internal override void OnDisable() => swarm?.Clear();

    internal override void Animate()
    {
        if (swarm is not { IsAlive: true })
            return;
        if (effect!.Trail)
            LeaveBehind(swarm);
        lastPlace = Transform.Position;
        var before = swarm.Count;
        swarm.Step(Unscaled ? Time.UnscaledDeltaTime : Time.DeltaTime);
        if (before + swarm.Count > 0)
            Redraw();
    }

    protected internal override void Draw(Painter painter) => Draw(painter, Color.White);

    internal void Draw(Painter painter, Color tint)
    {
        if (swarm is not { Count: > 0 })
            return;
        painter.Scale(Unit, Unit);
        swarm.Draw(painter, color * tint);
    }

    void LeaveBehind(Swarm swarm)
    {
        if (lastPlace == Transform.Position)
            return;
        var left = Transform.InverseTransformPoint(lastPlace) / Unit;
        swarm.Shift(new(left.X, left.Y));
    }
}
