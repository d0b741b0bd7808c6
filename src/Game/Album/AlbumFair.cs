namespace Zoqa.Album;

/// <summary>A fair in the album.</summary>
/// <param name="Places">Null for those that nobody has heard of yet.</param>
public sealed record AlbumFair(string Name, params CityConfig?[] Places)
{
    /// <summary>Whoever has seen all fairs can look forward to more.</summary>
    static readonly AlbumFair rumour = new("", null, null, null);

    public static List<AlbumFair> All() =>
        [.. ConfigMgr.Instance.dicCityEvent.Values.Select(static fair => new AlbumFair(Lang.Text(fair.ActivityName), [.. Album.Places.OfFair(fair.EventID.ToInt())])), rumour, rumour];
}
