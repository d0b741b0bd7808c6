namespace Zoqa.Ads;

/// <summary>Test group of a player; <see cref="None"/> if the player takes part in no test.</summary>
public enum ChannelID { None = -1, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z }

/// <summary>Moves the players of a group of the previous version to a group of this version.</summary>
public readonly record struct MappingItemData(ChannelID from, ChannelID to);

/// <summary>Test groups of this version, and the rules that move players of the previous version to them.</summary>
/// <param name="currentABelements">Groups of this version.</param>
public sealed record ABMappingData(IReadOnlyList<ChannelID> currentABelements, IReadOnlyList<MappingItemData> mappingItemDatas)
{
    /// <summary>
    /// Adds a rule that moves one group to another. A rule for players without a group applies to everybody, so it replaces the
    /// rules for groups, and vice versa.
    /// </summary>
    public ABMappingData With(ChannelID from, ChannelID to) => new([.. currentABelements.Union([to])],
        [.. mappingItemDatas.Where(other => other.from != from && (other.from == ChannelID.None) == (from == ChannelID.None)), new(from, to)]);

    /// <summary>Removes the rule for a group.</summary>
    public ABMappingData Without(ChannelID from) => this with { mappingItemDatas = [.. mappingItemDatas.Where(other => other.from != from)] };
}
