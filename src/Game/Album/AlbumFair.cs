namespace Zoqa.Album;

/// <summary>A fair in the album.</summary>
/// <param name="Fair">Null for one that nobody has heard of yet, as are its places.</param>
public sealed record AlbumFair(Fair? Fair, params CityConfig?[] Places)
{
    /// <summary>Whoever has seen all fairs can look forward to more.</summary>
    static readonly AlbumFair rumour = new(null, null, null, null);

    public bool IsOpen => Fair is { IsOpen: true };

    /// <summary>Its menu is seen in place of its places.</summary>
    public bool IsTurned { get; set; }

    public static List<AlbumFair> All() =>
        [.. CityEventControl.I.Fairs.Select(static fair => new AlbumFair(fair, [.. Album.Places.OfFair(fair.Id)])), rumour, rumour];
}
