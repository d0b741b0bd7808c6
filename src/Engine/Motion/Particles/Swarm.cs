using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Motion;

/// <summary>The particles of one effect: lets them be born, fly and die, and draws all of them at once.</summary>
sealed class Swarm
{
    const float PrewarmStep = 1 / 30f;
    const float Radians = MathF.PI / 180;

    /// <summary>Turned on by this each time, any number of directions spreads evenly.</summary>
    const float GoldenAngle = 137.508f;
    const float Jitter = 20;

    readonly ParticleEffect effect;
    readonly Random random;
    readonly Particle[] particles;
    readonly SKRect[] sources;
    readonly SKRotationScaleMatrix[] places;
    readonly SKColor[] colors;
    readonly Texture[] textures;
    readonly float growth, largest;
    float time, owed, around;
    int replaced;
    bool isEnding;

    struct Particle
    {
        public Vector2 Position, Velocity;
        public float Turn, Spin, Size, Age, Life;
        public int Picture;
        public Color Color;
    }

    public Swarm(ParticleEffect effect, int seed)
    {
        (this.effect, random) = (effect, new(seed));
        var most = effect.Most;
        (particles, sources, places, colors) = (new Particle[most], new SKRect[most], new SKRotationScaleMatrix[most], new SKColor[most]);
        growth = effect.Scale?.Keys.Max(static key => key.Value.X) ?? 1;
        largest = effect.Size.To * growth * effect.Pictures.Select(ScaleOf).DefaultIfEmpty().Max();
        textures = [.. effect.Pictures.Select(picture => picture.Texture).Distinct()];
    }

    public int Count { get; private set; }

    public bool IsAlive => Count > 0 || !isEnding;

    /// <summary>What the particles cover.</summary>
    public Rect Bounds { get; private set; }

    /// <summary>New ones come from now on; those that still fly are left in peace.</summary>
    public void Restart()
    {
        (time, owed, isEnding) = (0, 0, false);
        if (effect.Prewarm && Count == 0)
            for (var warmed = 0f; warmed < effect.Life.To; warmed += PrewarmStep)
                Step(PrewarmStep);
    }

    public void Clear() => (Count, isEnding, Bounds) = (0, true, default);

    /// <summary>No new ones come; those that are there live on.</summary>
    public void End() => isEnding = true;

    /// <summary>Moves all of them, so that they stay where they are while their source goes on.</summary>
    public void Shift(Vector2 by)
    {
        for (var i = 0; i < Count; i++)
            particles[i].Position += by;
    }

    public void Step(float seconds)
    {
        Fly(seconds);
        if (!isEnding)
            Emit(seconds);
        Bounds = Measure();
    }

    /// <summary>Where the particles are.</summary>
    /// <param name="unit">What one of their units is for whoever asks.</param>
    public void AddSpots(List<Rect> spots, float unit)
    {
        const float Diagonal = 1.42f;
        for (var i = 0; i < Count; i++)
            spots.Add(Rect.Around(particles[i].Position * unit, new(Diagonal * unit * growth * particles[i].Size), new(0.5f)));
    }

    Rect Measure()
    {
        if (Count == 0)
            return default;
        var (min, max) = (particles[0].Position, particles[0].Position);
        for (var i = 1; i < Count; i++)
            (min, max) = (Vector2.Min(min, particles[i].Position), Vector2.Max(max, particles[i].Position));
        return Rect.FromMinMax(min, max).Grow(effect.Size.To * growth);
    }

    void Fly(float seconds)
    {
        var keep = MathF.Max(1 - effect.Drag * seconds, 0);
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
            {
                particle = particles[--Count];
                i--;
                continue;
            }
            particle.Velocity = particle.Velocity * keep + effect.Gravity * seconds;
            particle.Position += particle.Velocity * seconds;
            particle.Turn += particle.Spin * seconds;
        }
    }

    void Emit(float seconds)
    {
        var before = time;
        time += seconds;
        EmitBursts(before, time);
        owed += effect.Rate * (effect.Loop ? seconds : MathF.Min(seconds, effect.Duration - before));
        for (; owed >= 1; owed--)
            Bear();
        if (time < effect.Duration)
            return;
        if (effect.Loop)
            EmitBursts(0, time %= effect.Duration);
        else
            isEnding = true;
    }

    void EmitBursts(float from, float to)
    {
        foreach (var burst in effect.Bursts?.Keys ?? [])
            if (burst.Time >= from && burst.Time < to)
                for (var i = 0; i < burst.Value.X; i++)
                    Bear();
    }

    void Bear()
    {
        if (effect.Pictures.Length == 0)
            return;
        var place = effect.Shape == ParticleShape.Box
            ? new Vector2(random.NextSingle(), random.NextSingle()) * 2 - Vector2.One
            : Direction(around += GoldenAngle + Jitter * random.NextSingle());
        if (effect.Shape == ParticleShape.Disc)
            place *= MathF.Sqrt(1 - random.NextSingle());
        var way = effect.Angle is { } angle ? Direction(angle.Pick(random)) : Vector2.Normalize(place);
        var slot = Count < particles.Length ? Count++ : replaced = (replaced + 1) % Count;
        particles[slot] = new()
        {
            Position = place * effect.Extent,
            Velocity = way * effect.Speed.Pick(random),
            Turn = effect.Turn.Pick(random),
            Spin = effect.Spin.Pick(random),
            Size = effect.Size.Pick(random),
            Life = effect.Life.Pick(random),
            Picture = random.Next(effect.Pictures.Length),
            Color = effect.Colors[random.Next(effect.Colors.Length)],
        };
    }

    static Vector2 Direction(float degrees) => new(MathF.Cos(degrees * Radians), MathF.Sin(degrees * Radians));

    public void Draw(Painter painter, Color tint)
    {
        foreach (var texture in textures)
        {
            var level = painter.LevelOf(texture, largest);
            for (var i = 0; i < particles.Length; i++)
                places[i] = i < Count ? Place(i, texture, level, tint) : default;
            painter.Draw(level, sources, places, colors, effect.Additive);
        }
    }

    /// <summary>How large a pixel of a picture is on a particle of one unit.</summary>
    static float ScaleOf(Sprite picture) => picture.Content.Width / picture.Source.Width / MathF.Max(picture.Size.X, picture.Size.Y);

    /// <summary>Nothing when its picture lies on another texture.</summary>
    SKRotationScaleMatrix Place(int i, Texture texture, TextureLevel level, Color tint)
    {
        ref var particle = ref particles[i];
        var picture = effect.Pictures[(particle.Picture + (int)(particle.Age * effect.FramesPerSecond)) % effect.Pictures.Length];
        if (picture.Texture != texture)
            return default;
        var share = particle.Age / particle.Life;
        var color = particle.Color * tint;
        if (effect.Color?.At(share) is { } shade)
            color *= new Color(shade.X, shade.Y, shade.Z, shade.W);
        (sources[i], colors[i]) = (level.PartOf(picture.Source), color);

        var pixels = level.Scale * picture.Source.Width / picture.Content.Width;
        var middle = new Vector2(picture.Size.X / 2 - picture.Content.X, picture.Content.Top - picture.Size.Y / 2) * pixels;
        var size = particle.Size * (effect.Scale?.At(share).X ?? 1) * ScaleOf(picture) / level.Scale;
        return SKRotationScaleMatrix.Create(size, -particle.Turn * Radians, particle.Position.X, -particle.Position.Y, middle.X, middle.Y);
    }
}
