using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Motion;

/// <summary>The area in which particles appear: anywhere in a disc or a box, or on a ring.</summary>
public enum ParticleShape { Disc, Ring, Box }

/// <summary>
/// Describes how a group of small pictures appears, moves and disappears. Loaded from a file, in which each attribute is a
/// property of this class. Lengths are in layout units, times in seconds, and angles in degrees, counterclockwise from the
/// right.
/// </summary>
public sealed class ParticleEffect
{
    Sprite[]? pictures;

    /// <summary>Replaces an effect that is missing.</summary>
    public static ParticleEffect Placeholder(string name) =>
        new() { Name = name, Rate = 5, Size = new(96, 96), Pictures = [AssetKinds.Placeholder<Sprite>(name)] };

    public string Name { get; init; } = "";

    /// <summary>
    /// Names of the sprites, of which each particle takes one. Sprites on the same page of an atlas are drawn together, which is
    /// faster.
    /// </summary>
    public string[] Sprites { get; set; } = [];

    /// <summary>How often per second a particle changes its sprite, for example to flutter or glitter; 0 to keep it.</summary>
    public float FramesPerSecond { get; set; }

    /// <summary>Seconds during which new particles appear. A loop then starts again.</summary>
    public float Duration { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>Whether the effect looks from the start as if it had been running for a while.</summary>
    public bool Prewarm { get; set; }

    /// <summary>Whether particles stay behind when the object moves. Otherwise they move with it.</summary>
    public bool Trail { get; set; }

    /// <summary>Whether particles brighten what is behind them instead of covering it.</summary>
    public bool Additive { get; set; }

    /// <summary>Number of new particles per second.</summary>
    public float Rate { get; set; }

    /// <summary>
    /// Particles that appear all at once, by time: "0: 12; 0.2: 5" are 12 at the start, and 5 after 0.2 seconds.
    /// </summary>
    public Curve? Bursts { get; set; }

    public ParticleShape Shape { get; set; }

    /// <summary>Distance from the centre of the shape to its edges.</summary>
    public Vector2 Extent { get; set; }

    /// <summary>Seconds until a particle disappears.</summary>
    public Spread Life { get; set; } = new(1, 1);

    /// <summary>Layout units per second with which a particle starts.</summary>
    public Spread Speed { get; set; }

    /// <summary>Direction in which particles start to move; without one, they move away from the centre.</summary>
    public Spread? Angle { get; set; }

    /// <summary>Change of the velocity per second, to the right and up.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>Part of its speed that a particle loses per second, from 0 to 1.</summary>
    public float Drag { get; set; }

    /// <summary>Length of the sprite's longer side.</summary>
    public Spread Size { get; set; } = new(40, 40);

    /// <summary>Rotation with which a particle appears.</summary>
    public Spread Turn { get; set; }

    /// <summary>Rotation in degrees per second.</summary>
    public Spread Spin { get; set; }

    /// <summary>Each particle is tinted with one of these colours.</summary>
    public Color[] Colors { get; set; } = [Engine.Color.White];

    /// <summary>Factor for the size, depending on the age of the particle: from 0 (new) to 1 (about to disappear).</summary>
    public Curve? Scale { get; set; }

    /// <summary>Factor for the colour, depending on the age of the particle: from 0 (new) to 1 (about to disappear).</summary>
    public Curve? Color { get; set; }

    /// <summary>The sprites that <see cref="Sprites"/> names.</summary>
    public Sprite[] Pictures
    {
        get => pictures ??= Array.ConvertAll(Sprites, static name => BundleStore.Content.Sprite(name));
        init => pictures = value;
    }

    /// <summary>All sprites that the effect shows.</summary>
    public IEnumerable<AssetName> Assets => Sprites.Select(name => new AssetName(typeof(Sprite), name));

    /// <summary>Upper limit for the number of particles at one time.</summary>
    internal int MaxParticles
    {
        get
        {
            var bursts = Bursts?.Keys.Sum(key => (int)key.Value.X) ?? 0;
            var overlappingLoops = Loop ? (int)(Life.To / Duration) + 2 : 1;
            return (int)(Rate * Life.To) + 1 + bursts * overlappingLoops;
        }
    }
}

/// <summary>A range from which random values are taken.</summary>
public readonly record struct Spread(float From, float To)
{
    public float Pick(Random random) => From + (To - From) * random.NextSingle();
}
