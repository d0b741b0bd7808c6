namespace Zoqa.Ads;

/// <summary>The group of players that a copy of the game belongs to; none when it takes part in no test.</summary>
public enum ChannelID { None = -1, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z }

/// <summary>Players of an older version's group go on in this one.</summary>
public readonly record struct MappingItemData(ChannelID from, ChannelID to);

/// <summary>A test of several variants, and how the groups of the last version go over into those of this one.</summary>
/// <param name="currentABelements">The groups that this version knows.</param>
public sealed record ABMappingData(IReadOnlyList<ChannelID> currentABelements, IReadOnlyList<MappingItemData> mappingItemDatas)
{
    /// <summary>Leads a group over into another. Who belonged to none takes everybody along, so he and the groups rule each other out.</summary>
    public ABMappingData With(ChannelID from, ChannelID to) => new([.. currentABelements.Union([to])],
        [.. mappingItemDatas.Where(other => other.from != from && (other.from == ChannelID.None) == (from == ChannelID.None)), new(from, to)]);

    /// <summary>Nobody leads a group any more.</summary>
    public ABMappingData Without(ChannelID from) => this with { mappingItemDatas = [.. mappingItemDatas.Where(other => other.from != from)] };
}
