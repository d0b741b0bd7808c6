using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Motion;

/// <summary>The particles of one effect. Creates, moves and removes them, and draws all of them together.</summary>
sealed class Swarm
{
    const float PrewarmStep = 1 / 30f;
    const float RadiansPerDegree = MathF.PI / 180;

    /// <summary>
    /// Degrees between the directions of one particle and the next. With this angle, any number of them is evenly spread.
    /// </summary>
    const float GoldenAngle = 137.508f;

    /// <summary>Largest random angle, in degrees, that is added to the <see cref="GoldenAngle"/>.</summary>
    const float Jitter = 20;

    readonly ParticleEffect effect;
    readonly Random random;

    /// <summary>The existing particles, and after them the free entries for more.</summary>
    readonly Particle[] particles;

    // What to draw for each particle. Filled again for each texture.
    readonly SKRect[] sources;
    readonly SKRotationScaleMatrix[] transforms;
    readonly SKColor[] colors;

    readonly Texture[] textures;
    readonly float maxScale, maxPixelSize;

    /// <summary>Seconds since the effect started, or since its last repetition.</summary>
    float time;

    /// <summary>Degrees by which the last particle was placed around the centre.</summary>
    float direction;

    /// <summary>Number of particles that should have been created by now, but were not yet. Mostly a fraction of one.</summary>
    float due;

    /// <summary>Index of the particle that was last replaced by a new one, because no entry was free.</summary>
    int lastReplaced;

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
        this.effect = effect;
        random = new(seed);
        var count = effect.MaxParticles;
        particles = new Particle[count];
        sources = new SKRect[count];
        transforms = new SKRotationScaleMatrix[count];
        colors = new SKColor[count];
        maxScale = effect.Scale?.Keys.Max(static key => key.Value.X) ?? 1;
        maxPixelSize = effect.Size.To * maxScale * effect.Pictures.Select(PixelSizeOf).DefaultIfEmpty().Max();
        textures = [.. effect.Pictures.Select(picture => picture.Texture).Distinct()];
    }

    public int Count { get; private set; }

    public bool IsAlive => Count > 0 || !isEnding;

    /// <summary>Rectangle around all particles.</summary>
    public Rect Bounds { get; private set; }

    /// <summary>Starts the effect from its beginning. Particles that still exist stay.</summary>
    public void Restart()
    {
        time = 0;
        due = 0;
        isEnding = false;
        if (effect.Prewarm && Count == 0)
            for (var warmed = 0f; warmed < effect.Life.To; warmed += PrewarmStep)
                Step(PrewarmStep);
    }

    public void Clear()
    {
        Count = 0;
        isEnding = true;
        Bounds = default;
    }

    /// <summary>Stops creating particles. Those that exist stay until their life is over.</summary>
    public void End() => isEnding = true;

    public void Shift(Vector2 by)
    {
        for (var i = 0; i < Count; i++)
            particles[i].Position += by;
    }

    public void Step(float seconds)
    {
        Move(seconds);
        if (!isEnding)
            Emit(seconds);
        Bounds = Measure();
    }

    /// <summary>Adds the areas that the particles cover, as small squares.</summary>
    /// <param name="unit">Length of a layout unit in the coordinates of the squares.</param>
    public void AddSpots(List<Rect> spots, float unit)
    {
        const float Diagonal = 1.42f;
        for (var i = 0; i < Count; i++)
            spots.Add(Rect.Around(particles[i].Position * unit, new(Diagonal * unit * maxScale * particles[i].Size), new(0.5f)));
    }

    public void Draw(Painter painter, Color tint)
    {
        foreach (var texture in textures)
        {
            var level = painter.LevelOf(texture, maxPixelSize);
            for (var i = 0; i < particles.Length; i++)
                transforms[i] = i < Count ? Prepare(i, texture, level, tint) : default;
            painter.Draw(level, sources, transforms, colors, effect.Additive);
        }
    }

    Rect Measure()
    {
        if (Count == 0)
            return default;
        var (min, max) = (particles[0].Position, particles[0].Position);
        for (var i = 1; i < Count; i++)
            (min, max) = (Vector2.Min(min, particles[i].Position), Vector2.Max(max, particles[i].Position));
        return Rect.FromMinMax(min, max).Grow(effect.Size.To * maxScale);
    }

    void Move(float seconds)
    {
        var remainingSpeed = MathF.Max(1 - effect.Drag * seconds, 0);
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
            particle.Velocity = particle.Velocity * remainingSpeed + effect.Gravity * seconds;
            particle.Position += particle.Velocity * seconds;
            particle.Turn += particle.Spin * seconds;
        }
    }

    void Emit(float seconds)
    {
        var before = time;
        time += seconds;
        EmitBursts(before, time);
        due += effect.Rate * (effect.Loop ? seconds : MathF.Min(seconds, effect.Duration - before));
        for (; due >= 1; due--)
            Create();
        if (time < effect.Duration)
            return;
        if (effect.Loop)
        {
            time %= effect.Duration;
            EmitBursts(0, time);
        }
        else
            isEnding = true;
    }

    void EmitBursts(float from, float to)
    {
        foreach (var burst in effect.Bursts?.Keys ?? [])
            if (burst.Time >= from && burst.Time < to)
                for (var i = 0; i < burst.Value.X; i++)
                    Create();
    }

    void Create()
    {
        if (effect.Pictures.Length == 0)
            return;
        var position = effect.Shape == ParticleShape.Box
            ? new Vector2(random.NextSingle(), random.NextSingle()) * 2 - Vector2.One
            : NextDirection();
        if (effect.Shape == ParticleShape.Disc)
            position *= MathF.Sqrt(1 - random.NextSingle());
        var movement = effect.Angle is { } angle ? ToVector(angle.Pick(random)) : Vector2.Normalize(position);
        var index = Count;
        if (Count < particles.Length)
            Count++;
        else
        {
            lastReplaced = (lastReplaced + 1) % Count;
            index = lastReplaced;
        }
        particles[index] = new()
        {
            Position = position * effect.Extent,
            Velocity = movement * effect.Speed.Pick(random),
            Turn = effect.Turn.Pick(random),
            Spin = effect.Spin.Pick(random),
            Size = effect.Size.Pick(random),
            Life = effect.Life.Pick(random),
            Picture = random.Next(effect.Pictures.Length),
            Color = effect.Colors[random.Next(effect.Colors.Length)],
        };
    }

    /// <summary>Direction in which the next particle is placed, seen from the centre.</summary>
    Vector2 NextDirection()
    {
        direction += GoldenAngle + Jitter * random.NextSingle();
        return ToVector(direction);
    }

    static Vector2 ToVector(float degrees) => new(MathF.Cos(degrees * RadiansPerDegree), MathF.Sin(degrees * RadiansPerDegree));

    /// <summary>Size of one pixel of the sprite when its longer side is one unit long.</summary>
    static float PixelSizeOf(Sprite sprite) => sprite.Content.Width / sprite.Source.Width / MathF.Max(sprite.Size.X, sprite.Size.Y);

    /// <summary>
    /// Sets the source and colour of a particle, and returns where to draw it. Returns the default value, which draws nothing, if
    /// its sprite lies on another texture.
    /// </summary>
    SKRotationScaleMatrix Prepare(int i, Texture texture, TextureLevel level, Color tint)
    {
        ref var particle = ref particles[i];
        var picture = effect.Pictures[(particle.Picture + (int)(particle.Age * effect.FramesPerSecond)) % effect.Pictures.Length];
        if (picture.Texture != texture)
            return default;
        var progress = particle.Age / particle.Life;
        var color = particle.Color * tint;
        if (effect.Color?.At(progress) is { } factor)
            color *= new Color(factor.X, factor.Y, factor.Z, factor.W);
        sources[i] = level.PartOf(picture.Source);
        colors[i] = color;

        var pixelsPerUnit = level.Scale * picture.Source.Width / picture.Content.Width;
        var middle = new Vector2(picture.Size.X / 2 - picture.Content.X, picture.Content.Top - picture.Size.Y / 2) * pixelsPerUnit;
        var size = particle.Size * (effect.Scale?.At(progress).X ?? 1) * PixelSizeOf(picture) / level.Scale;
        return SKRotationScaleMatrix.Create(size, -particle.Turn * RadiansPerDegree, particle.Position.X, -particle.Position.Y, middle.X, middle.Y);
    }
}
