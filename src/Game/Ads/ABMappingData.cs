namespace Zoqa.Ads;

/// <summary>The group of players that a package belongs to; none when it takes part in no test.</summary>
public enum ChannelID { None = -1, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z }

/// <summary>A group as people read it.</summary>
public sealed record AbElement(ChannelID channelID)
{
    public string name => channelID == ChannelID.None ? "" : channelID + "包";
}

/// <summary>Players of an older version's group go on in this one.</summary>
public sealed record MappingItemData(AbElement from, AbElement to);

/// <summary>How the groups of a test go over into those of the next version.</summary>
public sealed class ABMappingData
{
    public List<MappingItemData> mappingItemDatas { get; init; } = [];

    /// <summary>The groups that the current version knows.</summary>
    public List<AbElement> currentABelements { get; init; } = [];
}

/// <summary>All groups that there can be: A to Z, then none.</summary>
public sealed class ABData
{
    public AbElement[] abElements { get; } = [.. Enumerable.Range(0, 26).Append(-1).Select(static channel => new AbElement((ChannelID)channel))];
}

/// <summary>One version of a test.</summary>
public sealed class ABVersionInfo(string versionName)
{
    public string versionName { get; } = versionName;

    public ABData data { get; } = new();
}
