namespace Zoqa.Album;

/// <summary>A fair in the album, with its stops.</summary>
/// <param name="Fair">Null for a placeholder, in which the stops are null, too.</param>
public sealed record AlbumFair(Fair? Fair, params CityConfig?[] Places)
{
    /// <summary>A placeholder at the end of the list, which tells the player to expect more fairs.</summary>
    static readonly AlbumFair placeholder = new(null, null, null, null);

    public bool IsOpen => Fair is { IsOpen: true };

    /// <summary>Whether the card shows the drinks of the fair instead of its stops.</summary>
    public bool ShowsDrinks { get; set; }

    public static List<AlbumFair> All() =>
        [.. CityEventControl.I.Fairs.Select(static fair => new AlbumFair(fair, [.. Album.Places.OfFair(fair.Id)])), placeholder, placeholder];
}
