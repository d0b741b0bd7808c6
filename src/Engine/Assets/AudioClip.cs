namespace Zoqa.Engine.Assets;

public enum SoundKind { Once, Loop, Music }

/// <summary>One sound of the game: its recordings and how they are played.</summary>
public sealed class AudioClip
{
    public required string Name { get; init; }

    public int Id { get; init; }

    public SoundKind Kind { get; init; }

    /// <summary>Ogg Vorbis files, one of which is played at a time; none for silence.</summary>
    public IReadOnlyList<byte[]> Takes { get; init; } = [];

    /// <summary>Takes follow each other instead of being drawn at random.</summary>
    public bool InOrder { get; init; }

    /// <summary>A fanfare: music steps back while it sounds.</summary>
    public bool LowersMusic { get; init; }

    public float Seconds { get; init; }

    /// <summary>Balances the sounds with each other; always applied.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>It was tried and cannot be decoded: from then on it is silent.</summary>
    internal bool IsBroken { get; set; }
}
