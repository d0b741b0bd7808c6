using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Motion;

/// <summary>
/// Plays a particle effect at the position of its object. The particles have their own sorting layer and order. With a <see
/// cref="ParticleGraphic"/> on the same object, they are drawn as a part of its canvas instead.
/// </summary>
public sealed class ParticleSystem : Renderer, ITinted
{
    ParticleEffect? effect;
    Swarm? swarm;
    Canvas? canvas;
    int canvasVersion = -1;
    Color color = Color.White;
    Vector3 lastPosition;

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

    /// <summary>Colour by which all particles are multiplied, including those that already exist.</summary>
    public Color Color { get => color; set => Change(ref color, value); }

    /// <summary>Whether the effect starts by itself, each time the object is activated.</summary>
    public bool PlayOnEnable { get; set; } = true;

    /// <summary>Whether to ignore the time scale. An unscaled effect continues while the game is paused.</summary>
    public bool Unscaled { get; set; }

    /// <summary>Whether there are particles, or more of them will appear.</summary>
    public bool IsPlaying => swarm is { IsAlive: true };

    public override Rect Bounds => swarm is { Bounds: var b } ? new(b.X * Unit, b.Y * Unit, b.Width * Unit, b.Height * Unit) : default;

    internal override bool HasOwnPlace => GetComponent<ParticleGraphic>() is not { Enabled: true };

    /// <summary>
    /// The canvas around the object, if any. Looked up again whenever the tree has changed, because the object may have been
    /// moved.
    /// </summary>
    Canvas? Canvas
    {
        get
        {
            if (canvasVersion != GameObject.World.HierarchyVersion)
            {
                canvasVersion = GameObject.World.HierarchyVersion;
                canvas = GameObject.GetComponentInParent<Canvas>();
            }
            return canvas;
        }
    }

    internal override bool IsOverlay => Canvas is { IsOverlay: true };

    internal override void AddSpots(List<Rect> spots) => swarm?.AddSpots(spots, Unit);

    /// <summary>Local units per layout unit, in which the lengths of effects are given.</summary>
    float Unit => Canvas != null ? 1 : 1 / Sprite.PixelsPerUnit;

    public void Play()
    {
        if (effect == null)
            return;
        swarm ??= new(effect, GameObject.Id);
        swarm.Restart();
        lastPosition = Transform.Position;
        Redraw();
    }

    /// <summary>Stops creating particles. Those that exist stay until their life is over.</summary>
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
            KeepInPlace(swarm);
        lastPosition = Transform.Position;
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

    /// <summary>
    /// Moves the particles back by the distance that the object has moved, so that they stay where they are in the world.
    /// </summary>
    void KeepInPlace(Swarm swarm)
    {
        if (lastPosition == Transform.Position)
            return;
        var shift = Transform.InverseTransformPoint(lastPosition) / Unit;
        swarm.Shift(new(shift.X, shift.Y));
    }
}
