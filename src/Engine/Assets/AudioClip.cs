namespace Zoqa.Engine.Assets;

public enum SoundKind { Once, Loop, Music }

/// <summary>A sound with one or more takes, and the way in which they are played.</summary>
public sealed class AudioClip
{
    public required string Name { get; init; }

    public int Id { get; init; }

    public SoundKind Kind { get; init; }

    /// <summary>Recordings of the same sound, as Ogg Vorbis files. Each playback uses one of them. Empty for silence.</summary>
    public IReadOnlyList<byte[]> Takes { get; init; } = [];

    /// <summary>Whether the takes are played in order instead of at random.</summary>
    public bool InOrder { get; init; }

    /// <summary>Whether music is quieter while this sound plays, as for a fanfare.</summary>
    public bool LowersMusic { get; init; }

    public float Seconds { get; init; }

    /// <summary>Factor for the volume of every playback, which balances this sound with the others.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>Whether an attempt to play the sound has failed. It stays silent from then on.</summary>
    internal bool IsBroken { get; set; }
}
