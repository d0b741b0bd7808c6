using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Motion;

/// <summary>Where particles are born: anywhere in a disc or box, or on a ring.</summary>
public enum ParticleShape { Disc, Ring, Box }

/// <summary>
/// How a swarm of small pictures behaves, written in a file: each attribute is a property of this class. Lengths are
/// layout units, times are seconds, angles are degrees, counter-clockwise from the right.
/// </summary>
public sealed class ParticleEffect
{
    Sprite[]? pictures;

    /// <summary>Stands in for an effect that is missing.</summary>
    public static ParticleEffect Placeholder(string name) => new() { Name = name, Rate = 5, Size = new(96, 96), Pictures = [AssetKinds.Placeholder<Sprite>(name)] };

    public string Name { get; init; } = "";

    /// <summary>Each particle takes one of these. Those on one page of an atlas are drawn in a single go.</summary>
    public string[] Sprites { get; set; } = [];

    /// <summary>How often a particle changes its picture, for things that flutter or glitter.</summary>
    public float FramesPerSecond { get; set; }

    /// <summary>How long new particles come; a loop then begins anew.</summary>
    public float Duration { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>Looks at the start as if it had been running for a while.</summary>
    public bool Prewarm { get; set; }

    /// <summary>Particles stay in the world when their source moves on.</summary>
    public bool Trail { get; set; }

    /// <summary>Adds light instead of covering what lies behind.</summary>
    public bool Additive { get; set; }

    /// <summary>New particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>How many come at once, and when: "0: 12; 0.2: 5".</summary>
    public Curve? Bursts { get; set; }

    public ParticleShape Shape { get; set; }

    /// <summary>From the middle of the shape to its edges.</summary>
    public Vector2 Extent { get; set; }

    public Spread Life { get; set; } = new(1, 1);

    public Spread Speed { get; set; }

    /// <summary>The way they fly; without it, away from the middle.</summary>
    public Spread? Angle { get; set; }

    public Vector2 Gravity { get; set; }

    /// <summary>The share of its speed that a particle loses in a second.</summary>
    public float Drag { get; set; }

    /// <summary>The longer side of the picture.</summary>
    public Spread Size { get; set; } = new(40, 40);

    public Spread Turn { get; set; }

    /// <summary>Degrees a second.</summary>
    public Spread Spin { get; set; }

    /// <summary>Each particle is born in one of these.</summary>
    public Color[] Colors { get; set; } = [Engine.Color.White];

    /// <summary>Multiplies the size in the course of a life from 0 to 1.</summary>
    public Curve? Scale { get; set; }

    /// <summary>Multiplies the colour in the course of a life from 0 to 1.</summary>
    public Curve? Color { get; set; }

    /// <summary>The pictures themselves.</summary>
    public Sprite[] Pictures
    {
        get => pictures ??= Array.ConvertAll(Sprites, static name => BundleStore.Content.Sprite(name));
        init => pictures = value;
    }

    /// <summary>Every picture that it shows.</summary>
    public IEnumerable<AssetName> Assets => Sprites.Select(name => new AssetName(typeof(Sprite), name));

    /// <summary>More can never be there at once.</summary>
    internal int Most
    {
        get
        {
            var bursts = Bursts?.Keys.Sum(key => (int)key.Value.X) ?? 0;
            var rounds = Loop ? (int)(Life.To / Duration) + 2 : 1;
            return (int)(Rate * Life.To) + 1 + bursts * rounds;
        }
    }
}

/// <summary>Any value between two.</summary>
public readonly record struct Spread(float From, float To)
{
    public float Pick(Random random) => From + (To - From) * random.NextSingle();
}
